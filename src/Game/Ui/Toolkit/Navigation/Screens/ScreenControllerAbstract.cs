/*
 * Puts a controller in front of a view and forwards identity, state and navigation to it, so the
 * view keeps the only copy. SetScreen must therefore run before any forwarding member is used. The
 * show, hide, focus and blur hooks are empty for subclasses, while removal disposes the
 * controller, which unhooks it from the view.
 */
namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>Base of screen controllers. <see cref="Screen"/> is set when the navigation creates the view.</summary>
public abstract class ScreenControllerAbstract<TScreen> : IScreenController<TScreen>, IScreenBackListener, IDisposable
    where TScreen : Component, IScreen
{
    public event Action<ScreenEventData>? StateChanged;

    public TScreen Screen { get; private set; } = null!;

    public string Id => Screen.Id;
    public IScreen? Parent => Screen.Parent;
    public ScreenState State => Screen.State;
    public Transform Transform => Screen.Transform;
    public Transform? Container => Screen.Container;
    public INavigation Navigation => Screen.Navigation;
    public ControlGroup? CanvasGroup => Screen.CanvasGroup;

    public virtual void SetId(string id) => Screen.SetId(id);
    public void SetParent(IScreen? parent) => Screen.SetParent(parent);
    public virtual void SetState(ScreenState state) => Screen.SetState(state);
    public virtual void SetNavigation(INavigation navigation) => Screen.SetNavigation(navigation);
    /// <summary>
    /// The event travels through the view: its StateChanged calls RaiseStateChanged, which raises
    /// this controller's own event.
    /// </summary>
    public virtual void OnStateChanged(ScreenEventData eventData) => Screen.OnStateChanged(eventData);

    /// <summary>
    /// Call it once per controller, because Dispose unsubscribes only from the current screen.
    /// </summary>
    public virtual void SetScreen(TScreen screen)
    {
        Screen = screen;
        screen.StateChanged += RaiseStateChanged;
    }

    public virtual void OnCreate() { }
    public virtual void OnShow() { }
    public virtual void OnHide() { }
    public virtual void OnFocus() { }
    public virtual void OnBlur() { }
    public virtual void OnRemove() => Dispose();

    public virtual bool BackHandler() => State == ScreenState.Focus;

    public void Dispose()
    {
        // Touches the view only while it is alive. A repeated call has no further effect, as
        // removing an absent handler does nothing.
        if (Screen.IsAlive()) Screen.StateChanged -= RaiseStateChanged;
    }

    private void RaiseStateChanged(ScreenEventData data) => StateChanged?.Invoke(data);
}
