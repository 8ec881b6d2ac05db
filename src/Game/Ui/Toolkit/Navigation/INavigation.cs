namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>
/// The stack of account, payment and debug screens, drawn above the game's own screens. A screen type may be a view class, a
/// controller class or an interface of either. <see cref="NavigationExtension"/> has the typed operations.
/// </summary>
public interface INavigation : IScreenRegistry, IDisposable
{
    const string TAG = "Navigation";

    event Action? Initialized;

    IReadOnlyDictionary<Type, IScreenConfig> ScreenConfigs { get; }
    ScreenHistory<IScreen> History { get; }
    IScreen? CurrentScreen { get; }
    CanvasRoot Canvas { get; }

    /// <summary>Opens a screen over the current one, which stays visible.</summary>
    IScreen Push(Type type);
    IScreen Push<TData>(Type type, TData? data);

    /// <summary>Opens a screen in place of the current one.</summary>
    IScreen Replace(Type type);
    IScreen Replace<TData>(Type type, TData? data);

    /// <summary>Closes all screens above the given one, or all screens if it is not in the history.</summary>
    T ReplaceTo<T>() where T : IScreen;
    IScreen ReplaceTo<TData>(Type type, TData? data);

    void Pop();
    void PopAll();
}

/// <summary>Changes the state of a screen and its parents without changing the history.</summary>
public interface INavigationApi
{
    void Focus<T>(T? screen) where T : class, IScreen;

    /// <summary>Leaves the parents of <paramref name="nextScreen"/> as they are, as does <see cref="Hide"/>.</summary>
    void Blur<T>(T? screen, IScreen? nextScreen) where T : class, IScreen;

    void Show<T>(T? screen, Action<T?>? callback = null) where T : class, IScreen;
    void Hide<T>(T? screen, IScreen? screenNext, Action<T?>? callback = null) where T : class, IScreen;
}
