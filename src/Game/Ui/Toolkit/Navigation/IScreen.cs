namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary><see cref="Show"/> is visible but not yet focused; <see cref="Blur"/> is visible under another screen.</summary>
public enum ScreenState { None, Show, Hide, Focus, Blur }

/// <summary>The id and type are those of the view, also for a screen with a controller.</summary>
public readonly record struct ScreenEventData(string ScreenId, Type ScreenType, ScreenState ScreenState);

/// <summary>A screen of the navigation stack: a view, or a controller that wraps its view.</summary>
public interface IScreen
{
    event Action<ScreenEventData>? StateChanged;

    string Id { get; }
    Type Type => GetType();
    IScreen? Parent { get; }
    ScreenState State { get; }
    Transform Transform { get; }

    /// <summary>The parent of child screens. If null, they go on the navigation's canvas.</summary>
    Transform? Container { get; }

    INavigation Navigation { get; }
    ControlGroup? CanvasGroup { get; }

    void SetId(string id);
    void SetParent(IScreen? parent);

    /// <summary>Raises no event; see <see cref="StateChangedInvoke"/>.</summary>
    void SetState(ScreenState state);

    void SetNavigation(INavigation navigation);
    void OnStateChanged(ScreenEventData eventData);

    void OnCreate();
    void OnShow();
    void OnHide();
    void OnFocus();
    void OnBlur();
    void OnRemove();

    void StateChangedInvoke() => OnStateChanged(new ScreenEventData(Id, Type, State));
}
