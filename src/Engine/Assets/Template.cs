using System.Reflection;

namespace Skirmish.Engine.Assets;

/// <summary>Builds instances of an object tree by running a <see cref="TemplateAttribute"/> method.</summary>
public sealed class Template
{
    private readonly AssetCatalog catalog;
    private readonly Action<object> build;
    private SceneObject? prototype;
    private bool isBuilding;

    internal Template(AssetCatalog catalog, string key, MethodInfo method)
    {
        this.catalog = catalog;
        Key = key;
        RootType = method.GetParameters() is [var root] && IsValidRootType(root.ParameterType)
            ? root.ParameterType
            : throw new AssetException($"The template \"{key}\" must take one parameter: a component, SceneObject or Scene.");
        build = argument => method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [argument], null);
    }

    public string Key { get; }

    /// <summary>The type of the root component, or <see cref="SceneObject"/> or <see cref="Scene"/>.</summary>
    public Type RootType { get; }

    /// <summary>
    /// A shared tree for reading the template's flags and components. It is never added to a scene and gets no callbacks.
    /// </summary>
    public SceneObject Prototype => prototype ??= Build();

    /// <summary>
    /// Builds the template with this key for use as a child inside another template:
    /// <c>screen.Has(screen.card = Template.Nest&lt;Card&gt;("Card.prefab"))</c>. Its links are resolved within its own tree.
    /// </summary>
    /// <typeparam name="T">A component of the nested template's root, or <see cref="SceneObject"/>.</typeparam>
    public static T Nest<T>(string key) where T : class =>
        (T)AssetCatalog.GetRootAs(typeof(T), key, Host.Current.Assets.GetTemplate(key).Build());

    /// <summary>
    /// Builds an instance under the parent, or in the active scene. It starts inactive if the prototype's root is.
    /// </summary>
    public SceneObject Instantiate(SceneObject? parent = null)
    {
        var root = Build();
        if (prototype is { IsActiveSelf: false }) root.SetActive(false);
        catalog.RaiseInstantiating(root);
        if (parent == null) Host.Current.Scenes.Active.Add(root);
        else root.SetParent(parent, keepWorld: false);
        return root;
    }

    internal Scene BuildScene()
    {
        if (RootType != typeof(Scene)) throw new AssetException($"\"{Key}\" is not a scene.");
        var scene = RunBuilder(() => new Scene(Key) { IsBuilding = true });
        foreach (var root in scene.Roots) TemplateLinks.Resolve(Key, root);
        return scene;
    }

    internal bool IsPrototype(SceneObject root) => root == prototype;

    private SceneObject Build()
    {
        if (RootType == typeof(Scene)) throw new AssetException($"\"{Key}\" is a scene; use Scenes.Load.");
        var built = RunBuilder(CreateRoot);
        var root = built as SceneObject ?? ((Component)built).Object;
        root.Template = this;
        TemplateLinks.Resolve(Key, root);
        return root;
    }

    private object CreateRoot()
    {
        var name = Path.GetFileNameWithoutExtension(Key);
        if (RootType == typeof(SceneObject)) return new SceneObject(name);
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var component = (Component)Activator.CreateInstance(RootType, any | BindingFlags.DoNotWrapExceptions, null, null, null)!;
        return component.Named(name);
    }

    private T RunBuilder<T>(Func<T> createRoot) where T : notnull
    {
        if (isBuilding) throw new AssetException($"Template \"{Key}\" contains itself.");
        isBuilding = true;
        try
        {
            var root = createRoot();
            build(root);
            return root;
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw new AssetException($"Template \"{Key}\" cannot be built: {error.Message}", error);
        }
        finally { isBuilding = false; }
    }

    private static bool IsValidRootType(Type type) =>
        type == typeof(SceneObject) || type == typeof(Scene) || type.IsSubclassOf(typeof(Component));
}
