namespace Skirmish.Engine.Scenes;

/// <summary>A named set of root objects that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => RootList;
    public bool IsLoaded { get; internal set; } = true;

    /// <summary>True while a template fills the scene; objects added meanwhile get no callbacks yet.</summary>
    internal bool IsBuilding { get; set; }

    public SceneObject Add(SceneObject root, bool keepWorld = false)
    {
        root.Reparent(null, this, keepWorld);
        return root;
    }

    public T Add<T>(T root) where T : Component
    {
        Add(root.EnsureObject());
        return root;
    }

    public Scene Has(params ReadOnlySpan<Component> roots)
    {
        foreach (var root in roots) Add(root);
        return this;
    }

    public IReadOnlyList<T> FindAll<T>(bool includeInactive = false) where T : class =>
        [.. RootList.SelectMany(root => root.FindAllInChildren<T>(includeInactive))];

    public T? Find<T>(bool includeInactive = false) where T : class =>
        RootList.Select(root => root.FindInChildren<T>(includeInactive)).FirstOrDefault(found => found != null);
}
