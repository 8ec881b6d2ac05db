/*
 * Turns screen types and ids into live screens, from configs, loaded templates and registered
 * controllers that are all looked up by type. Initialize indexes the configs by view type and
 * loads the templates that are not lazy. The first GetScreen for a type creates the instance from
 * its template, and later calls reuse it until it is released. A controller has to be registered
 * before that first call, because CreateScreen is where it is joined to its view.
 */
using Skirmish.Framework.Logging;

namespace Skirmish.Ui.Toolkit.Navigation;

/// <inheritdoc cref="IScreenRegistry"/>
public sealed class NavigationManager(
    INavigation navigation, INavigationScreenFactory factory, INavigationConfig config, CanvasRoot canvas) : INavigationManager
{
    /// <summary>
    /// Both tables hold the same controllers: the first is keyed by the controller's own type, the
    /// second by the view type it handles.
    /// </summary>
    private readonly Dictionary<Type, IScreenController> controllers = [], screensControllers = [];
    private readonly Dictionary<Type, IScreenConfig> screensConfigs = [];
    /// <summary>
    /// Both are keyed by view type. An instance is the controller if the view has one, otherwise
    /// the view itself; the warmed-up entries are templates to copy.
    /// </summary>
    private readonly Dictionary<Type, IScreen> screensInstances = [], screensWarmedUp = [];
    private bool isInitialized;

    public event Action<ScreenEventData>? ScreenStateChanged;
    public event Action<IScreenConfig>? ScreenWarmedUp, ScreenReleased;

    public IReadOnlyDictionary<Type, IScreenConfig> ScreensConfigs => screensConfigs;
    public IReadOnlyDictionary<Type, IScreen> ScreensInstances => screensInstances;
    public CanvasRoot Canvas { get; set; } = canvas;
    public INavigationConfig Config => config;

    public Task Initialize(CanvasRoot rootCanvas)
    {
        Canvas = rootCanvas;
        return Initialize();
    }

    public async Task Initialize()
    {
        // Cleared so that a repeated Initialize can add the same configs again. Two configs with
        // one view type make Add throw.
        screensConfigs.Clear();
        foreach (var screen in config.Screens) screensConfigs.Add(GetViewType(screen), screen);
        await Task.WhenAll(config.Screens.Where(screen => !screen.LazyLoad).Select(WarmupScreen));
        // Reached only when every load has succeeded; until then GetScreen throws.
        isInitialized = true;
    }

    public void RegisterScreenController(IScreenController screenController)
    {
        Add(controllers, screenController.GetType());
        Add(screensControllers, screenController.ScreenType);

        void Add(Dictionary<Type, IScreenController> table, Type key)
        {
            if (!table.TryAdd(key, screenController))
                throw new InvalidOperationException($"Screen controller with type '{key}' already registered.");
        }
    }

    public void UnregisterScreenController(IScreenController screenController)
    {
        controllers.Remove(screenController.GetType());
        screensControllers.Remove(screenController.ScreenType);
    }

    /// <summary>
    /// The instance table and the history hold the controller in place of its view, so navigating
    /// by the view type is refused. A null type passes.
    /// </summary>
    public void VerifyScreen(Type? type)
    {
        if (type != null && screensControllers.TryGetValueAssignable(type, out var controller))
            throw new InvalidOperationException(
                $"ATTENTION!!! Do not use screen '{type}' for navigation. Use screen controller {controller.GetType()} instead.");
    }

    public IScreen GetScreen(string screenId) => GetScreen(GetViewType(config.GetScreen(screenId)
        ?? throw new KeyNotFoundException($"Screen config with id: '{screenId}' not found.")));

    public IScreen GetScreen(Type screenType)
    {
        if (!isInitialized)
            throw new InvalidOperationException("Navigation not initialized! Call Initialize method before creating screens.");
        var screen = GetScreenConfig(screenType)
            ?? throw new KeyNotFoundException($"Screen config for '{screenType}' screen type not found.");
        // An existing instance is returned before the template is looked up.
        if (screensInstances.TryGetValue(GetViewType(screen), out var instance)) return instance;
        return screensWarmedUp.TryGetValue(GetViewType(screen), out var template)
            ? CreateScreen(screen, template)
            : throw new InvalidOperationException($"Screen instance '{screenType}' is NOT warmed up! "
                + "Load the screen's asset through the asset loader before its template is created.");
    }

    /// <summary>
    /// Accepts a controller type as well as a view type: a controller is first mapped to the view
    /// it handles. An exact match goes before an assignable one, so a related view's config cannot
    /// take its place.
    /// </summary>
    public IScreenConfig? GetScreenConfig(Type type)
    {
        var viewType = controllers.TryGetValueAssignable(type, out var controller) ? controller.ScreenType : type;
        if (screensConfigs.TryGetValue(viewType, out var exact)) return exact;
        return screensConfigs.TryGetValueAssignable(viewType, out var screen) ? screen : null;
    }

    public bool IsScreenWarmedUp(Type type) =>
        GetScreenConfig(type) is { } screen && screensWarmedUp.ContainsKey(GetViewType(screen));

    /// <summary>
    /// Completes at once if the template is loaded, and also for an unknown type, which is logged
    /// and not thrown.
    /// </summary>
    public Task WarmupScreen(Type type) =>
        !IsScreenWarmedUp(type) && GetConfigOrLog(type) is { } screen ? WarmupScreen(screen) : Task.CompletedTask;

    public void ReleaseScreen(Type type)
    {
        if (GetConfigOrLog(type) is not { } screen) return;
        if (screensInstances.TryGetValue(GetViewType(screen), out var instance) && IsInUse(instance))
            DevLog.LogWarning(INavigation.TAG, $"Screen '{screen.Id}' is in use and is not released.");
        else Release(screen);
    }

    public void Dispose()
    {
        // Skips the in-use check of ReleaseScreen, so open screens are removed as well. The
        // configs are cleared only afterwards, because they drive this loop.
        foreach (var screen in screensConfigs.Values.ToList()) Release(screen);
        controllers.Clear();
        screensControllers.Clear();
        screensConfigs.Clear();
        if (Canvas.IsAlive()) Canvas.Object.Destroy();
    }

    private static Type GetViewType(IScreenConfig screen) => screen.SerializedType.Value
        ?? throw new InvalidOperationException($"Screen config with id: '{screen.Id}' does not contain 'SerializedType' values.");

    private IScreenConfig? GetConfigOrLog(Type type)
    {
        var screen = GetScreenConfig(type);
        if (screen == null) DevLog.LogError(INavigation.TAG, $"{type} doesn't contains in _screensConfigs dictionary.");
        return screen;
    }

    // A second request during a load waits for that load.
    private async Task WarmupScreen(IScreenConfig screen)
    {
        if (screen.Reference.IsValid) DevLog.LogWarning(INavigation.TAG, $"Screen asset '{screen.Id}' already warmed up.");
        var template = await screen.Reference.TryToLoadAssetAsync()
            ?? throw new AssetException($"Screen asset '{screen.Id}' has no {nameof(IScreen)} component.");
        // Overlapping requests can all arrive here, but only the one that adds the template raises
        // the event.
        if (screensWarmedUp.TryAdd(GetViewType(screen), template)) ScreenWarmedUp?.Invoke(screen);
    }

    private IScreen CreateScreen(IScreenConfig screen, IScreen template)
    {
        var viewType = GetViewType(screen);
        // A controller for exactly this view type is preferred; otherwise the first one whose
        // screen type is a base of it is taken.
        var controller = screensControllers.GetValueOrDefault(viewType)
            ?? screensControllers.Values.FirstOrDefault(candidate => viewType.IsAssignableTo(candidate.ScreenType));
        // Creates the parent first if it does not exist yet, recursively up to a root screen,
        // which goes under the canvas. The parent's template must therefore be warmed up too, or
        // GetScreen throws.
        var parent = config.GetScreenParent(screen.Id) is { } parentConfig ? GetScreen(GetViewType(parentConfig)) : null;
        var view = factory.CreateScreen(template, parent?.Container ?? Canvas.Transform);

        // Id, navigation and parent are set before either OnCreate runs, and the view's runs
        // before the controller's.
        controller?.SetScreen(view);
        view.SetId(screen.Id);
        view.SetNavigation(navigation);
        view.SetParent(parent);
        view.OnCreate();
        controller?.OnCreate();

        var instance = controller ?? view;
        instance.StateChanged += OnScreenStateChanged;
        // Stored last, so OnCreate must not request its own screen or a child of it through
        // GetScreen: the lookup would miss and create the screen again.
        return screensInstances[viewType] = instance;
    }

    /// <summary>
    /// A screen also counts as in use while one of its descendants is in the history, because
    /// removing it would destroy that open screen too.
    /// </summary>
    private bool IsInUse(IScreen screen) => screen.State is not (ScreenState.None or ScreenState.Hide)
        || navigation.History.Any(open => open == screen || open.GetParents().Contains(screen));

    private void Release(IScreenConfig screen)
    {
        screensWarmedUp.Remove(GetViewType(screen));
        // The instances go before the asset they were made from is released. A reference that is
        // not valid ends the release here, without an event.
        RemoveInstance(GetViewType(screen));
        if (!screen.Reference.IsValid) return;
        screen.Reference.ReleaseAsset();
        ScreenReleased?.Invoke(screen);
    }

    // Child screens are removed too, because they are destroyed with the object of their parent.
    private void RemoveInstance(Type viewType)
    {
        if (!screensInstances.Remove(viewType, out var instance)) return;
        // Copied to a list because the recursion removes entries from the dictionary being
        // searched.
        foreach (var child in screensInstances.Where(entry => entry.Value.Parent == instance).ToList()) RemoveInstance(child.Key);
        instance.StateChanged -= OnScreenStateChanged;
        (instance as IScreenController)?.OnRemove();
        // Runs after the controller's own OnRemove. For a screen without a controller, GetView
        // returns the instance itself.
        instance.GetView().OnRemove();
        if (instance.Transform.Object.IsAlive()) instance.Transform.Object.Destroy();
    }

    private void OnScreenStateChanged(ScreenEventData data) => ScreenStateChanged?.Invoke(data);
}
