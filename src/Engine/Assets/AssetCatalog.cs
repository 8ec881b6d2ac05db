using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Skirmish.Engine.Assets;

/// <summary>Loads assets by key: templates, assets generated in code, and files in the content folder.</summary>
public sealed class AssetCatalog
{
    /// <summary>The labels of every template and generated asset, by key.</summary>
    private readonly Dictionary<string, string[]> labels = [];
    private readonly Dictionary<string, Template> templates = [];
    private readonly Dictionary<string, GeneratedAsset> generated = [];
    private readonly Dictionary<(string Key, Type Type), CacheEntry> cache = [];
    private readonly ContentFiles files;

    internal AssetCatalog(HostOptions options)
    {
        files = new ContentFiles(options.ContentFolder);
        foreach (var assembly in options.Assemblies.Prepend(typeof(Host).Assembly).Distinct()) Register(assembly);
    }

    /// <summary>Raised for each template instance before its components get their first callback.</summary>
    public event Action<SceneObject>? Instantiating;

    /// <summary>The keys of templates and generated assets, then those of files; each group in ordinal order.</summary>
    public IEnumerable<string> Keys => labels.Keys.Order(StringComparer.Ordinal).Concat(files.Keys);

    public IEnumerable<Template> Templates => templates.Values.OrderBy(template => template.Key, StringComparer.Ordinal);

    /// <summary>Returns the keys that have the label. A file's label is its folder.</summary>
    public IEnumerable<string> KeysWithLabel(string label) =>
        labels.Keys.Where(key => labels[key].Contains(label)).Order(StringComparer.Ordinal)
            .Concat(files.Keys.Where(key => key.StartsWith(label + "/", StringComparison.Ordinal)));

    /// <summary>
    /// Loads an asset and returns a handle to it. For a template, <typeparamref name="T"/> is a component of its root, or
    /// <see cref="SceneObject"/>.
    /// </summary>
    public Task<AssetHandle<T>> Load<T>(string key) where T : class
    {
        try
        {
            var value = (T)Acquire(key, typeof(T)).Value;
            return Task.FromResult(new AssetHandle<T>(key, value, () => Release(key, typeof(T))));
        }
        catch (AssetException error) { return Task.FromException<AssetHandle<T>>(error); }
    }

    public async Task<IReadOnlyList<AssetHandle<T>>> LoadAll<T>(string label) where T : class
    {
        var loaded = new List<AssetHandle<T>>();
        foreach (var key in KeysWithLabel(label)) loaded.Add(await Load<T>(key));
        return loaded;
    }

    /// <summary>
    /// Loads an asset synchronously and keeps it until the host ends. Throws <see cref="AssetException"/> on failure.
    /// </summary>
    public T Get<T>(string key) where T : class => (T)Acquire(key, typeof(T)).Value;

    /// <summary>
    /// Like <see cref="Get"/>, but returns false if the key is unknown or the asset cannot be loaded as this type.
    /// </summary>
    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? asset) where T : class
    {
        asset = null;
        if (!Contains(key)) return false;
        try { asset = Get<T>(key); }
        catch (AssetException) { }
        return asset != null;
    }

    public bool Contains(string key) => labels.ContainsKey(key) || files.Contains(key);

    /// <summary>Registers a file reader for a type. Strings and byte arrays are built in; other types are read as JSON.</summary>
    public void RegisterReader<T>(Func<byte[], T> read) where T : class => files.RegisterReader(read);

    /// <summary>Instantiates a template under the parent, or as a root of the active scene.</summary>
    public T Instantiate<T>(string key, SceneObject? parent = null) where T : class =>
        (T)GetRootAs(typeof(T), key, GetTemplate(key).Instantiate(parent));

    public Template GetTemplate(string key) =>
        templates.TryGetValue(key, out var template) ? template : throw UnknownKey(key, "template");

    internal Scene BuildScene(string name) => GetTemplate(name).BuildScene();

    internal void RaiseInstantiating(SceneObject copy) => Instantiating?.Invoke(copy);

    /// <summary>Returns the root itself or its first component of the requested type.</summary>
    internal static object GetRootAs(Type type, string key, SceneObject root) =>
        type.IsInstanceOfType(root) ? root
            : root.Components.FirstOrDefault(type.IsInstanceOfType)
                ?? throw TypeMismatch(key, type, string.Join(", ", root.Components.Select(TypeName)));

    private static string TypeName(object value) => value.GetType().Name;

    private static AssetException TypeMismatch(string key, Type expected, string found) =>
        new($"\"{key}\" is no {expected.Name}: it has {found}.");

    private AssetException UnknownKey(string key, string kind)
    {
        var name = key[(key.LastIndexOf('/') + 1)..];
        var similar = Keys.FirstOrDefault(candidate => candidate.EndsWith(name, StringComparison.OrdinalIgnoreCase));
        return new AssetException($"There is no {kind} \"{key}\"." + (similar == null ? "" : $" Did you mean \"{similar}\"?"));
    }

    private CacheEntry Acquire(string key, Type type)
    {
        if (!cache.TryGetValue((key, type), out var asset)) cache[(key, type)] = asset = new CacheEntry(Create(key, type));
        asset.ReferenceCount++;
        return asset;
    }

    private void Release(string key, Type type)
    {
        if (!cache.TryGetValue((key, type), out var asset) || --asset.ReferenceCount > 0) return;
        cache.Remove((key, type));
        if (!labels.ContainsKey(key)) (asset.Value as IDisposable)?.Dispose();
    }

    private object Create(string key, Type type)
    {
        if (templates.TryGetValue(key, out var template)) return GetRootAs(type, key, template.Prototype);
        if (generated.TryGetValue(key, out var asset))
            return type.IsInstanceOfType(asset.Value) ? asset.Value : throw TypeMismatch(key, type, TypeName(asset.Value));
        return files.Read(key, type) ?? throw UnknownKey(key, "asset");
    }

    private void Register(Assembly assembly)
    {
        const BindingFlags anyStatic =
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in assembly.GetTypes())
        {
            // Only static classes are scanned, which keeps start-up fast.
            if (!type.IsAbstract || !type.IsSealed) continue;
            foreach (var method in type.GetMethods(anyStatic))
                if (method.GetCustomAttribute<AssetAttribute>() is { } asset) Register(asset, method);
        }
    }

    private void Register(AssetAttribute asset, MethodInfo method)
    {
        if (!labels.TryAdd(asset.Key, asset.Labels)) throw new AssetException($"Duplicate asset key \"{asset.Key}\".");
        if (asset is TemplateAttribute) templates.Add(asset.Key, new Template(this, asset.Key, method));
        else generated.Add(asset.Key, new GeneratedAsset(asset.Key, method.CreateDelegate<Func<object>>()));
    }

    private sealed class CacheEntry(object value)
    {
        public readonly object Value = value;
        public int ReferenceCount;
    }

    private sealed class GeneratedAsset(string key, Func<object> factory)
    {
        public object Value => field ??= Create();

        private object Create()
        {
            try { return factory(); }
            catch (Exception error) when (error is not AssetException)
            {
                throw new AssetException($"\"{key}\" cannot be created: {error.Message}", error);
            }
        }
    }
}
