using System.Reflection;

namespace Skirmish.Engine.Assets;

/// A tree of objects that can be built again and again.
public sealed class Template
{
    private readonly AssetCatalogue catalogue;
    private readonly Action<object> build;
    private SceneObject? copy;

    internal Template(AssetCatalogue catalogue, string key, MethodInfo method)
    {
        this.catalogue = catalogue;
        Key = key;
        RootType = method.GetParameters() is [var root] && Fits(root.ParameterType)
            ? root.ParameterType
            : throw new AssetException($"The template \"{key}\" has to take one component, SceneObject or Scene.");
        build = argument => method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [argument], null);
    }

    public string Key { get; }

    /// The root component's type, `SceneObject` or `Scene`.
    public Type RootType { get; }

    /// The one that answers for all: its flags and components can be read, and it never lives.
    public SceneObject Copy => copy ??= Build();

    public SceneObject Instantiate(SceneObject? parent = null) => Place(Build(), parent);

    /// A tree in which nothing lives yet.
    internal SceneObject Build()
    {
        if (RootType == typeof(Scene)) throw new AssetException($"\"{Key}\" is a scene: load it as one.");
        var filled = Fill(MakeRoot);
        var root = filled as SceneObject ?? ((Component)filled).Object;
        Finish(root);
        return root;
    }

    internal Scene BuildScene()
    {
        if (RootType != typeof(Scene)) throw new AssetException($"\"{Key}\" is no scene.");
        var scene = Fill(() => new Scene(Key) { IsBuilding = true });
        foreach (var root in scene.Roots) Finish(root);
        return scene;
    }

    /// The same part of a new tree, living under the parent.
    internal SceneObject Instantiate(int part, SceneObject? parent)
    {
        var found = Build().Tree().ElementAt(part);
        if (found.Parent != null) found.MoveTo(null, null, keepWorld: false);
        return Place(found, parent);
    }

    internal bool IsCopy(SceneObject root) => root == copy;

    private object MakeRoot()
    {
        var name = Path.GetFileNameWithoutExtension(Key);
        if (RootType == typeof(SceneObject)) return new SceneObject(name);
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var component = (Component)Activator.CreateInstance(RootType, any | BindingFlags.DoNotWrapExceptions, null, null, null)!;
        return component.Named(name);
    }

    private T Fill<T>(Func<T> makeRoot) where T : notnull
    {
        try
        {
            var root = makeRoot();
            build(root);
            return root;
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw new AssetException($"Template \"{Key}\" cannot be built: {error.Message}", error);
        }
    }

    private SceneObject Place(SceneObject root, SceneObject? parent)
    {
        catalogue.Announce(root);
        if (parent == null) Host.Current.Scenes.Active.Add(root);
        else root.SetParent(parent, keepWorld: false);
        return root;
    }

    private void Finish(SceneObject root)
    {
        var part = 0;
        foreach (var sceneObject in root.Tree()) sceneObject.Origin ??= new TemplateOrigin(this, part++);
        Links.Resolve(Key, root);
    }

    private static bool Fits(Type type) =>
        type == typeof(SceneObject) || type == typeof(Scene) || type.IsSubclassOf(typeof(Component));
}

/// Where an object came from: the template, and its number in the tree.
internal sealed record TemplateOrigin(Template Template, int Part);
