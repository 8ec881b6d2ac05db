using System.Reflection;

namespace Skirmish.Engine.Assets;

/// A tree of objects that can be built again and again.
public sealed class Template
{
    private readonly AssetCatalogue catalogue;
    private readonly Action<object> build;
    private SceneObject? copy;
    private bool isBuilding;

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

    /// <summary>
    /// Builds the template with this key for use as a child inside another template:
    /// <c>screen.Has(screen.card = Template.Nest&lt;Card&gt;("Card.prefab"))</c>. Its links are resolved within its own tree.
    /// </summary>
    /// <typeparam name="T">A component of the nested template's root, or <see cref="SceneObject"/>.</typeparam>
    public static T Nest<T>(string key) where T : class =>
        (T)AssetCatalogue.Wanted(typeof(T), key, Host.Current.Assets.Template(key).Build());

    /// <summary>Builds an instance under the parent, or in the active scene. It starts inactive if the copy's root is.</summary>
    public SceneObject Instantiate(SceneObject? parent = null)
    {
        var root = Build();
        if (copy is { IsActiveItself: false }) root.SetActive(false);
        catalogue.Announce(root);
        if (parent == null) Host.Current.Scenes.Active.Add(root);
        else root.SetParent(parent, keepWorld: false);
        return root;
    }

    internal Scene BuildScene()
    {
        if (RootType != typeof(Scene)) throw new AssetException($"\"{Key}\" is no scene.");
        var scene = Fill(() => new Scene(Key) { IsBuilding = true });
        foreach (var root in scene.Roots) Links.Resolve(Key, root);
        return scene;
    }

    internal bool IsCopy(SceneObject root) => root == copy;

    private SceneObject Build()
    {
        if (RootType == typeof(Scene)) throw new AssetException($"\"{Key}\" is a scene: load it as one.");
        var filled = Fill(MakeRoot);
        var root = filled as SceneObject ?? ((Component)filled).Object;
        root.Template = this;
        Links.Resolve(Key, root);
        return root;
    }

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
        if (isBuilding) throw new AssetException($"Template \"{Key}\" contains itself.");
        isBuilding = true;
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
        finally { isBuilding = false; }
    }

    private static bool Fits(Type type) =>
        type == typeof(SceneObject) || type == typeof(Scene) || type.IsSubclassOf(typeof(Component));
}
