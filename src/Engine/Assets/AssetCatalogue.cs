using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Skirmish.Engine.Assets;

/// Everything that is loaded by key: templates and other things made in code, and the data files of the content folder.
public sealed class AssetCatalogue
{
    /// All keys of what is made in code, with the labels that each bears.
    private readonly Dictionary<string, string[]> labels = [];
    private readonly Dictionary<string, Template> templates = [];
    private readonly Dictionary<string, Made> made = [];
    private readonly Dictionary<(string Key, Type Type), Held> held = [];
    private readonly ContentFiles files;

    internal AssetCatalogue(HostOptions options)
    {
        files = new ContentFiles(options.ContentFolder);
        foreach (var assembly in options.Assemblies.Prepend(typeof(Host).Assembly).Distinct()) Register(assembly);
    }

    /// Sees each new tree that a template built, before anything in it lives.
    public event Action<SceneObject>? Copied;

    /// All keys, those made in code first, each kind in alphabetical order.
    public IEnumerable<string> Keys => labels.Keys.Order(StringComparer.Ordinal).Concat(files.Keys);

    public IEnumerable<Template> Templates => templates.Values.OrderBy(template => template.Key, StringComparer.Ordinal);

    /// The keys that bear a label. A data file bears the name of its folder.
    public IEnumerable<string> Labelled(string label) =>
        labels.Keys.Where(key => labels[key].Contains(label)).Order(StringComparer.Ordinal)
            .Concat(files.Keys.Where(key => key.StartsWith(label + "/", StringComparison.Ordinal)));

    /// Loads and holds. Of a template, `T` is a component of its root, or `SceneObject`.
    public Task<Asset<T>> Load<T>(string key) where T : class
    {
        try
        {
            var value = (T)Hold(key, typeof(T)).Value;
            return Task.FromResult(new Asset<T>(key, value, () => Release(key, typeof(T))));
        }
        catch (AssetException error) { return Task.FromException<Asset<T>>(error); }
    }

    public async Task<IReadOnlyList<Asset<T>>> LoadAll<T>(string label) where T : class
    {
        var loaded = new List<Asset<T>>();
        foreach (var key in Labelled(label)) loaded.Add(await Load<T>(key));
        return loaded;
    }

    /// The thing at once, or an error that names the key. It stays until the host ends.
    public T Get<T>(string key) where T : class => (T)Hold(key, typeof(T)).Value;

    /// The thing at once if there is one of that type under that key.
    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? asset) where T : class
    {
        asset = null;
        if (!Has(key)) return false;
        try { asset = Get<T>(key); }
        catch (AssetException) { }
        return asset != null;
    }

    public bool Has(string key) => labels.ContainsKey(key) || files.Has(key);

    /// Teaches the catalogue to read files into things of a type; text, bytes and JSON records it knows.
    public void ReadFilesAs<T>(Func<byte[], T> read) where T : class => files.ReadAs(read);

    /// A new living tree under a parent, or at the top of the running scene.
    public T Instantiate<T>(string key, SceneObject? parent = null) where T : class =>
        (T)Wanted(typeof(T), key, Template(key).Instantiate(parent));

    public Template Template(string key) =>
        templates.TryGetValue(key, out var template) ? template : throw Unknown(key, "template");

    internal Scene BuildScene(string name) => Template(name).BuildScene();

    internal void Announce(SceneObject copy) => Copied?.Invoke(copy);

    /// Of a template's tree, what was asked for: the root itself, or a component of it.
    internal static object Wanted(Type type, string key, SceneObject root) =>
        type.IsInstanceOfType(root) ? root
            : root.Components.FirstOrDefault(type.IsInstanceOfType)
                ?? throw Mismatch(key, type, string.Join(", ", root.Components.Select(Name)));

    private static string Name(object thing) => thing.GetType().Name;

    private static AssetException Mismatch(string key, Type wanted, string found) =>
        new($"\"{key}\" is no {wanted.Name}: it has {found}.");

    private AssetException Unknown(string key, string kind)
    {
        var name = key[(key.LastIndexOf('/') + 1)..];
        var similar = Keys.FirstOrDefault(known => known.EndsWith(name, StringComparison.OrdinalIgnoreCase));
        return new AssetException($"There is no {kind} \"{key}\"." + (similar == null ? "" : $" Is \"{similar}\" meant?"));
    }

    private Held Hold(string key, Type type)
    {
        if (!held.TryGetValue((key, type), out var asset)) held[(key, type)] = asset = new Held(Make(key, type));
        asset.Holders++;
        return asset;
    }

    private void Release(string key, Type type)
    {
        if (!held.TryGetValue((key, type), out var asset) || --asset.Holders > 0) return;
        held.Remove((key, type));
        if (!labels.ContainsKey(key)) (asset.Value as IDisposable)?.Dispose();
    }

    private object Make(string key, Type type)
    {
        if (templates.TryGetValue(key, out var template)) return Wanted(type, key, template.Copy);
        if (made.TryGetValue(key, out var asset))
            return type.IsInstanceOfType(asset.Value) ? asset.Value : throw Mismatch(key, type, Name(asset.Value));
        return files.Read(key, type) ?? throw Unknown(key, "asset");
    }

    private void Register(Assembly assembly)
    {
        const BindingFlags anyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in assembly.GetTypes())
        {
            // Only static classes hold templates, which keeps this search short.
            if (!type.IsAbstract || !type.IsSealed) continue;
            foreach (var method in type.GetMethods(anyStatic))
                if (method.GetCustomAttribute<AssetAttribute>() is { } asset) Register(asset, method);
        }
    }

    private void Register(AssetAttribute asset, MethodInfo method)
    {
        if (!labels.TryAdd(asset.Key, asset.Labels)) throw new AssetException($"Two things have the key \"{asset.Key}\".");
        if (asset is TemplateAttribute) templates.Add(asset.Key, new Template(this, asset.Key, method));
        else made.Add(asset.Key, new Made(asset.Key, method.CreateDelegate<Func<object>>()));
    }

    private sealed class Held(object value)
    {
        public readonly object Value = value;
        public int Holders;
    }

    private sealed class Made(string key, Func<object> make)
    {
        public object Value => field ??= Make();

        private object Make()
        {
            try { return make(); }
            catch (Exception error) when (error is not AssetException)
            {
                throw new AssetException($"\"{key}\" cannot be made: {error.Message}", error);
            }
        }
    }
}
