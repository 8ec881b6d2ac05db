/*
 * Loads screen templates, creates instances from them and keeps at most one hidden spare per
 * screen class. Initialize reads the configured versions; the GetLayout without a path turns a
 * class into a template path and calls the other one, which loads the template once and gets an
 * instance from CreateOrGet. Release keeps a lone instance as the spare or destroys it. Loaded
 * templates stay in memory until Dispose.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Configs;

namespace Skirmish.Ui.Screens.Loading;

public sealed class LayoutsManager(UiSceneParameters scene, IConfigDataService configDataService, ILayoutFactory layoutFactory)
    : ILayoutsManager, IInitializable, IDisposable
{
    public const string UI_VERSION_KEY = "ui_versions";

    private readonly Dictionary<string, AssetHandle<BaseLayout>> loadedAssets = [];
    /// <summary>
    /// Keyed by class, so all template versions of a class share one list and one spare.
    /// </summary>
    private readonly Dictionary<Type, InstantiatedLayouts> instantiatedLayouts = [];
    private readonly Dictionary<string, int> layoutVersions = [];

    public void Initialize()
    {
        var log = Host.Current.Log;
        try
        {
            foreach (var (id, version) in configDataService.Get<List<LayoutVersion>>(UI_VERSION_KEY) ?? [])
            {
                if (layoutVersions.TryAdd(id, version)) continue;
                log.Error($"\"{UI_VERSION_KEY}\" lists {id} twice; version 0 is used.");
                // Overrides the first value too: an id listed with 2 and then with 1 ends at 0.
                layoutVersions[id] = 0;
            }
        }
        catch (Exception error)
        {
            log.Exception(error, $"\"{UI_VERSION_KEY}\" cannot be read; version 0 is used");
            // Reading may fail halfway, so the entries added before that are dropped as well.
            layoutVersions.Clear();
        }
    }

    public async Task<T> GetLayout<T>(CancellationToken token) where T : BaseLayout
    {
        var (type, versions) = scene.LayoutsWrapper.ReferenceWrappers.FirstOrDefault(entry => entry.Type == typeof(T).FullName)
            ?? throw new AssetException($"There is no template for the screen {typeof(T).FullName}.");
        // A class that the configuration does not list gets 0.
        var index = layoutVersions.GetValueOrDefault(type);
        if (index < 0 || index >= versions.Count)
        {
            Host.Current.Log.Error($"\"{UI_VERSION_KEY}\": {type} has no version {index}; version 0 is used.");
            // Stored, so that later requests for this class do not log the error again. With two
            // versions, a configured 2 ends up here.
            index = layoutVersions[type] = 0;
        }
        return (await GetLayout<T>(versions[index].Path, token))!;
    }

    public async Task<T?> GetLayout<T>(string path, CancellationToken token) where T : BaseLayout
    {
        token.ThrowIfCancellationRequested();
        // Throws for a path outside the catalog, before anything is loaded.
        var key = scene.LayoutsWrapper.GetByPath(path).Path;
        // Templates load synchronously, so two loads never overlap. A failed load is not stored and can be retried.
        if (!loadedAssets.TryGetValue(key, out var template))
            loadedAssets[key] = template = await Host.Current.Assets.Load<BaseLayout>(key);
        var layout = CreateOrGet(template.Value);
        // Set on every request, so a reused instance also gets the current inset.
        layout.SafeArea = new Vector2(0, scene.BottomInset);
        return layout as T;
    }

    public void Release(BaseLayout layout, bool isFullRelease)
    {
        if (!instantiatedLayouts.TryGetValue(layout.GetType(), out var instances)) return;
        // Iterates over a copy, because Destroy removes from the list. The list is empty
        // afterwards, so the layout cannot become the spare below.
        if (isFullRelease) instances.Current.ToList().ForEach(Destroy);
        // A spare exists only while no instance is in use: CreateOrGet takes it, and the branch
        // below empties the list when it stores one. A release that finds a spare destroys it.
        if (instances.Cache is { } spare) Destroy(spare);
        else if (instances.Current is [var only] && only == layout)
        {
            instances.Current.Clear();
            instances.Cache = layout;
            layout.Object.SetActive(false);
        }
        else Destroy(layout);
    }

    public void Destroy(BaseLayout layout)
    {
        if (instantiatedLayouts.TryGetValue(layout.GetType(), out var instances))
        {
            instances.Current.Remove(layout);
            if (instances.Cache == layout) instances.Cache = null;
        }
        // The check makes a second call for the same instance harmless, as happens after a full
        // release.
        if (layout.IsAlive()) layout.Object.Destroy();
    }

    public void Dispose()
    {
        foreach (var template in loadedAssets.Values) template.Dispose();
        loadedAssets.Clear();
    }

    private BaseLayout CreateOrGet(BaseLayout template)
    {
        if (!instantiatedLayouts.TryGetValue(template.GetType(), out var instances))
            instantiatedLayouts[template.GetType()] = instances = new InstantiatedLayouts();
        // Instances destroyed elsewhere must go first, or the next line could return a dead one.
        instances.Current.RemoveAll(instance => !instance.IsAlive());
        // An individual screen that is in use is handed out again instead of getting a second
        // instance.
        if (template.IsIndividual && instances.Current is [.., var current]) return current;

        // Instances copy the template's active flag, and must stay invisible until they are shown.
        template.Object.SetActive(false);
        var layout = instances.Cache.IsAlive() ? instances.Cache : layoutFactory.CreateScreen(template, scene.UIParent);
        instances.Cache = null;
        instances.Current.Add(layout);
        return layout;
    }

    private sealed class InstantiatedLayouts
    {
        /// <summary>A hidden spare instance.</summary>
        public BaseLayout? Cache { get; set; }

        /// <summary>The instances in use, the most recent last.</summary>
        public List<BaseLayout> Current { get; } = [];
    }
}
