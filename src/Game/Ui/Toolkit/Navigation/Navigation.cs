/*
 * Keeps the stack of open screens and moves between them, while a NavigationManager holds the
 * templates, instances and controllers behind it. A push or replace gets its screen from the
 * manager, interrupts running animations, updates the history, hands over the data and then shows
 * the screen. Screens that leave the history are blurred and then hidden. Initialize has to
 * complete before a screen is requested, because the manager throws until then.
 */
using System.Reactive.Disposables;

namespace Skirmish.Ui.Toolkit.Navigation;

/// <inheritdoc cref="INavigation"/>
public sealed partial class Navigation : INavigation
{
    private readonly NavigationManager manager;
    /// <summary>
    /// Null until the first Initialize and again after Dispose, so a repeated Initialize does not
    /// subscribe twice.
    /// </summary>
    private IDisposable? backKey;
    /// <summary>
    /// Set by a key press only if a screen is open at that moment, and consumed by HandleBackKey.
    /// </summary>
    private bool isBackPressed;

    public Navigation(INavigationConfig config, CanvasRoot canvas, INavigationScreenFactory factory) =>
        manager = new NavigationManager(this, factory, config, canvas);

    public event Action? Initialized;

    public event Action<ScreenEventData>? ScreenStateChanged
    {
        add => manager.ScreenStateChanged += value;
        remove => manager.ScreenStateChanged -= value;
    }

    public event Action<IScreenConfig>? ScreenWarmedUp
    {
        add => manager.ScreenWarmedUp += value;
        remove => manager.ScreenWarmedUp -= value;
    }

    public event Action<IScreenConfig>? ScreenReleased
    {
        add => manager.ScreenReleased += value;
        remove => manager.ScreenReleased -= value;
    }

    public ScreenHistory<IScreen> History { get; } = new();
    public IScreen? CurrentScreen => History.Current();
    public IReadOnlyDictionary<Type, IScreen> ScreensInstances => manager.ScreensInstances;
    public IReadOnlyDictionary<Type, IScreenConfig> ScreenConfigs => manager.ScreensConfigs;
    public CanvasRoot Canvas => manager.Canvas;
    public INavigationConfig Config => manager.Config;

    public Task Initialize(CanvasRoot rootCanvas)
    {
        manager.Canvas = rootCanvas;
        return Initialize();
    }

    /// <summary>
    /// Initialized fires after the manager has loaded the templates that are not lazy. If that load
    /// fails, neither the back key subscription nor the event follows.
    /// </summary>
    public async Task Initialize()
    {
        await manager.Initialize();
        // The pop waits for the update phase, so that other Escape handlers still see that a screen is open here.
        backKey ??= new CompositeDisposable(
            Host.Current.Keys.Back.Subscribe(_ => isBackPressed = CurrentScreen != null),
            Frames.Every.Subscribe(_ => HandleBackKey()));
        Initialized?.Invoke();
    }

    public void RegisterScreenController(IScreenController controller) => manager.RegisterScreenController(controller);
    public void UnregisterScreenController(IScreenController controller) => manager.UnregisterScreenController(controller);
    public Task WarmupScreen(Type type) => manager.WarmupScreen(type);
    public void ReleaseScreen(Type type) => manager.ReleaseScreen(type);
    public bool IsScreenWarmedUp(Type type) => manager.IsScreenWarmedUp(type);
    public IScreen GetScreen(Type screenType) => manager.GetScreen(screenType);
    public IScreen GetScreen(string screenId) => manager.GetScreen(screenId);
    public IScreenConfig? GetScreenConfig(Type type) => manager.GetScreenConfig(type);

    public IScreen Push(Type type) => Push<object>(type, null);

    public IScreen Push<TData>(Type type, TData? data) => PushScreen(GetScreen(type), data, makeAsLastSibling: true);

    public IScreen Replace(Type type) => Replace<object>(type, null);

    public IScreen Replace<TData>(Type type, TData? data)
    {
        // Rejects a view type that a controller handles before GetScreen can create an instance
        // for it.
        manager.VerifyScreen(type);
        var screen = GetScreen(type);
        if (History.Count == 0) return PushScreen(screen, data, makeAsLastSibling: false);
        if (screen == CurrentScreen) return screen;
        InterruptAnimations();
        // The history is swapped before Close runs, so CurrentScreen is already the new screen
        // while the old one blurs and hides. The new one is shown without waiting for that hide,
        // unlike in Pop.
        Close(History.Replace(screen), screen);
        PassData(screen, data);
        Show(screen, Focus);
        return screen;
    }

    public T ReplaceTo<T>() where T : IScreen => (T)ReplaceTo<object>(typeof(T), null);

    /// <summary>
    /// With A, B, C open and C on top, going to B closes C and leaves A, B, while going to an
    /// unopened D closes all three and leaves only D. If the target is already on top, nothing
    /// closes, but it still gets the data and is shown again.
    /// </summary>
    public IScreen ReplaceTo<TData>(Type type, TData? data)
    {
        manager.VerifyScreen(type);
        var screen = GetScreen(type);
        InterruptAnimations();
        if (!History.Contains(screen))
        {
            while (History.TryPop(out var popped)) Close(popped, screen);
            return PushScreen(screen, data, makeAsLastSibling: false);
        }
        while (History.TryPeek(out var top) && top != screen)
        {
            Close(top, screen);
            History.TryPop(out _);
        }
        PassData(screen, data);
        Show(screen, Focus);
        return screen;
    }

    /// <summary>
    /// The callback reads CurrentScreen when the hide is done, so it shows whatever is on top by
    /// then. An empty history only has its animations interrupted.
    /// </summary>
    public void Pop()
    {
        InterruptAnimations();
        if (History.TryPop(out var popped)) Close(popped, CurrentScreen, _ => Show(CurrentScreen, Focus));
    }

    public void PopAll()
    {
        InterruptAnimations();
        while (History.TryPop(out var popped)) Close(popped, null);
    }

    public void Dispose()
    {
        manager.Dispose();
        backKey?.Dispose();
        backKey = null;
    }

    private static void PassData<TData>(IScreen screen, TData? data)
    {
        // Null data is skipped, and a screen without a matching IScreenData is ignored silently.
        // The match is contravariant: a screen that takes IScreenData of object also receives a
        // string.
        if (data != null) (screen as IScreenData<TData>)?.SetData(data);
    }

    /// <summary>
    /// A screen already on top is returned without receiving the data. One deeper in the stack is
    /// logged and returned with the history unchanged, so a push cannot add a screen twice.
    /// </summary>
    private IScreen PushScreen<TData>(IScreen screen, TData? data, bool makeAsLastSibling)
    {
        manager.VerifyScreen(screen.GetType());
        if (screen == CurrentScreen) return screen;
        if (History.Contains(screen))
        {
            Host.Current.Log.Exception(
                new InvalidOperationException($"Something went wrong. Screen {screen.Id} is already in the stack"));
            return screen;
        }
        InterruptAnimations();
        Blur(CurrentScreen, screen);
        PassData(screen, data);
        History.TryPush(screen);
        if (makeAsLastSibling) screen.Transform.Object.SiblingIndex = int.MaxValue;
        Show(screen, Focus);
        return screen;
    }

    private void Close(IScreen screen, IScreen? next, Action<IScreen?>? onHidden = null)
    {
        Blur(screen, next);
        Hide(screen, next, onHidden);
    }

    private void HandleBackKey()
    {
        if (!isBackPressed) return;
        isBackPressed = false;
        // A screen without IScreenBackListener yields null, which counts as consent, so only an
        // explicit false keeps it open.
        if (CurrentScreen is { } top && (top as IScreenBackListener)?.BackHandler() != false) Pop();
    }
}
