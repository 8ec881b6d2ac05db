/*
 * Holds the identity, parent, state and navigation that are pushed in through the setters, and
 * maps the life cycle to object activity and pointer input. Showing activates the object but
 * leaves input off, focus turns input on, blur turns it off, and hiding also deactivates the
 * object.
 */
namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>
/// Base of navigation views. With a <see cref="ControlGroup"/> on its object, it takes input only while focused. Overrides call
/// the base method first.
/// </summary>
public abstract class ScreenAbstract : Control, IScreen, IScreenBackListener
{
    public event Action<ScreenEventData>? StateChanged;

    public string Id { get; private set; } = "";
    public IScreen? Parent { get; private set; }
    public ScreenState State { get; private set; }
    public INavigation Navigation { get; private set; } = null!;
    public Transform? Container { get; set; }
    /// <summary>
    /// A group that was found is cached; while there is none, each read searches again.
    /// </summary>
    public ControlGroup? CanvasGroup => field ??= GetComponent<ControlGroup>();

    Transform IScreen.Transform => Transform;

    public virtual void SetId(string id) => Id = id;
    public virtual void SetParent(IScreen? parent) => Parent = parent;
    public virtual void SetState(ScreenState state) => State = state;
    public virtual void SetNavigation(INavigation navigation) => Navigation = navigation;
    /// <summary>
    /// Only relays the event. State changes through SetState alone.
    /// </summary>
    public virtual void OnStateChanged(ScreenEventData eventData) => StateChanged?.Invoke(eventData);

    /// <summary>True enables clicks on the screen, despite the name.</summary>
    public virtual void SetBlockRaycast(bool isEnabled) => CanvasGroup?.ReceivesPointer = isEnabled;

    public virtual void OnCreate() { }

    public virtual void OnShow()
    {
        Object.SetActive(true);
        SetBlockRaycast(false);
    }

    public virtual void OnHide()
    {
        SetBlockRaycast(false);
        Object.SetActive(false);
    }

    public virtual void OnFocus() => SetBlockRaycast(true);
    public virtual void OnBlur() => SetBlockRaycast(false);
    public virtual void OnRemove() { }

    /// <summary>
    /// Agrees to go back only in the Focus state, so a covered or hidden screen refuses.
    /// </summary>
    public virtual bool BackHandler() => State == ScreenState.Focus;

    /// <summary>
    /// Anchors at opposite corners with no extra size make the view fill its parent.
    /// </summary>
    protected override Transform CreateTransform() =>
        new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
}
