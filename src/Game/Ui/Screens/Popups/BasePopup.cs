namespace Skirmish.Ui.Screens.Popups;

/// <summary>A tooltip that points at a control. Each type has one instance, which is reused.</summary>
public abstract class BasePopup<T> : Control where T : BasePopup<T>
{
    private const float SideMarginPerWidth = 0.55f, Gap = 10;

    private static readonly HostLocal<T?> template = new(() => null), instance = new(() => null);

    public Control popup = null!, arrow = null!;

    /// <summary>Covers the panel, for Escape. A press anywhere closes the tooltip and also reaches what is there.</summary>
    public Button closeButton = null!;

    private RectTransform? target;
    private InteractiveControl? focusedControl;
    private bool isPreferredUp;
    private double? closingPressTime;

    protected static void LoadTemplate(string key) => template.Value = Host.Current.Assets.Get<T>(key);

    protected static void Show(RectTransform targetRect, bool isPreferredUp, Action<T> render)
    {
        var root = targetRect.Object.FindInParents<CanvasRoot>()!.Object;
        var view = instance.Value.IsAlive() ? instance.Value : instance.Value = template.Value!.Instantiate(root);
        // The second click on a help button only closes its tooltip.
        if (view.target == targetRect && view.closingPressTime == Host.Current.Pointers.LastPressTime) return;
        view.Object.SetParent(root, keepWorld: false);
        view.Object.SetActive(true);
        (view.target, view.isPreferredUp) = (targetRect, isPreferredUp);
        view.focusedControl = Host.Current.KeyboardFocus.Control;
        render(view);
        view.popup.Transform.RebuildLayoutNow();
        view.SetPosition(targetRect);
    }

    protected override void OnCreated()
    {
        closeButton.OnClick.Subscribe(_ => Object.SetActive(false)).UntilDestroyed(this);
        Host.Current.Pointers.Down.Where(_ => IsActive).Subscribe(_ => CloseByPress()).UntilDestroyed(this);
    }

    // The target moves when the window is resized, and disappears when its screen closes.
    protected override void OnLateUpdate()
    {
        if (target == null) return;
        var hasFocusMoved = Host.Current.KeyboardFocus.Control is { } control && control != focusedControl;
        if (target.Object.IsAlive() && target.Object.IsActive && !hasFocusMoved) SetPosition(target);
        else Object.SetActive(false);
    }

    private void CloseByPress()
    {
        closingPressTime = closeButton.ReceivesPointer ? Host.Current.Pointers.LastPressTime : null;
        Object.SetActive(false);
    }

    // This control fills the window, so its local space has the origin at the window's centre.
    private void SetPosition(RectTransform anchor)
    {
        var area = Transform.RectOf(anchor);
        var (point, (isUp, y)) = (area.Center, GetPosY(area));
        var limit = Size.X / 2 - SideMarginPerWidth * popup.Size.X;
        var x = Math.Max(Math.Min(point.X, limit), -limit);
        popup.Transform.AnchoredPosition = new Vector2(x, y);

        arrow.Transform.AnchorMin = arrow.Transform.AnchorMax = new Vector2(0.5f, isUp ? 0 : 1);
        var arrowLimit = (popup.Size.X - arrow.Size.X) / 2;
        arrow.Transform.AnchoredPosition = new Vector2(Math.Max(Math.Min(point.X - x, arrowLimit), -arrowLimit), 0);
        arrow.Transform.LocalScale = new Vector3(1, isUp ? 1 : -1, 1);
    }

    // On the preferred side of the anchor if the window has room there.
    private (bool IsUp, float Y) GetPosY(Rect anchor)
    {
        var offset = (popup.Size.Y + anchor.Size.Y) / 2 + Gap;
        var reach = offset + popup.Size.Y / 2;
        var isUp = isPreferredUp ? anchor.Center.Y + reach < Size.Y / 2 : anchor.Center.Y - reach <= -Size.Y / 2;
        return (isUp, anchor.Center.Y + (isUp ? offset : -offset));
    }
}
