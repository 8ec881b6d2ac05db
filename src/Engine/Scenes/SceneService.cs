namespace Skirmish.Engine.Scenes;

/// <summary>Loads and unloads scenes, and searches across them.</summary>
public sealed class SceneService
{
    private readonly List<Scene> loaded = [];

    internal SceneService()
    {
        Active = new Scene("Start");
        loaded.Add(Active);
    }

    /// <summary>The scene that receives objects instantiated without a parent.</summary>
    public Scene Active { get; set; }

    /// <summary>Objects in this scene survive scene loads, but not a restart.</summary>
    public Scene Persistent { get; } = new("Kept");

    public IReadOnlyList<Scene> Loaded => loaded;

    private IEnumerable<Scene> All => loaded.Append(Persistent);

    /// <summary>
    /// Builds a scene from its template, either replacing all loaded scenes or in addition to them. Replaced scenes are destroyed
    /// at the end of the frame, so the caller may be part of one.
    /// </summary>
    public Task<Scene> Load(string name, bool additive = false)
    {
        Scene scene;
        try { scene = Host.Current.Assets.BuildScene(name); }
        catch (Exception error) { return Task.FromException<Scene>(error); }

        var replaced = additive ? [] : loaded.ToArray();
        foreach (var old in replaced) Unload(old);
        loaded.Add(scene);
        if (!additive) Active = scene;
        scene.IsBuilding = false;
        // A root's callbacks may reparent or destroy other roots, so the list is searched again each time.
        while (scene.RootList.Find(static root => !root.IsInitialized) is { } next) next.Initialize();
        return Task.FromResult(scene);
    }

    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene)) return;
        scene.IsLoaded = false;
        foreach (var root in scene.RootList.ToArray()) root.Destroy();
        if (Active == scene) Active = loaded.LastOrDefault() ?? Persistent;
    }

    public Scene? FindScene(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>Searches the loaded scenes in load order, then the persistent scene.</summary>
    public IReadOnlyList<T> FindAll<T>(bool includeInactive = false) where T : class =>
        [.. All.SelectMany(scene => scene.FindAll<T>(includeInactive))];

    public T? Find<T>(bool includeInactive = false) where T : class =>
        All.Select(scene => scene.Find<T>(includeInactive)).FirstOrDefault(found => found != null);

    public IEnumerable<SceneObject> FindObjectsWithTag(string tag) => Objects().Where(found => found.Tag == tag);

    public SceneObject? FindObject(string name, bool includeInactive = false) =>
        Objects(includeInactive).FirstOrDefault(found => found.Name == name);

    internal void DestroyAll()
    {
        foreach (var scene in All.ToArray())
            foreach (var root in scene.RootList.ToArray()) root.DestroyNow();
    }

    private IEnumerable<SceneObject> Objects(bool includeInactive = false) =>
        All.SelectMany(scene => scene.RootList.ToArray()).SelectMany(root => root.SelfAndDescendants(includeInactive));
}
