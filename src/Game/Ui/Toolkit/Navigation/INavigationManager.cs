namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>Loads, creates and releases screens. The tables are keyed by the configured view class.</summary>
public interface IScreenRegistry
{
    event Action<ScreenEventData>? ScreenStateChanged;
    event Action<IScreenConfig>? ScreenWarmedUp, ScreenReleased;

    IReadOnlyDictionary<Type, IScreen> ScreensInstances { get; }
    INavigationConfig Config { get; }

    /// <summary>Reads the configuration and loads every screen that is not lazy.</summary>
    Task Initialize();

    void RegisterScreenController(IScreenController screenController);
    void UnregisterScreenController(IScreenController screenController);

    Task WarmupScreen(Type type);

    /// <summary>Destroys the instance and unloads the template. Refused while the screen is shown or in the history.</summary>
    void ReleaseScreen(Type type);

    bool IsScreenWarmedUp(Type type);

    /// <summary>Returns the screen's controller if it has one. Creates the view on first use; it must be warmed up.</summary>
    IScreen GetScreen(Type screenType);
    IScreen GetScreen(string screenId);

    IScreenConfig? GetScreenConfig(Type type);
}

public interface INavigationManager : IScreenRegistry, IDisposable
{
    IReadOnlyDictionary<Type, IScreenConfig> ScreensConfigs { get; }
    CanvasRoot Canvas { get; set; }

    Task Initialize(CanvasRoot rootCanvas);

    /// <summary>Throws if the type is a view that has a controller.</summary>
    void VerifyScreen(Type? type);
}
