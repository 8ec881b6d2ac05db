using Skirmish.Engine.Input;

namespace Skirmish.Ui.Toolkit.Scrolling;

/// <summary>
/// A recycling list on the object of a <see cref="ScrollView"/>. Only the cells in the viewport have views. Positions are
/// distances along the scroll axis from the start of the content.
/// </summary>
public sealed partial class UpdatedScroller : Control, IDragHandler
{
    public UpdatedScrollDirectionEnum scrollDirection;
    public float spacing;
    public Padding padding;
    public ScrollbarVisibilityEnum scrollbarVisibility;
    public Scrollbar? scrollbar;

    /// <summary>In page units per second; 0 means no limit.</summary>
    public float maxVelocity;

    /// <summary>Whether a drag suspends snapping and looping, as their settings ask.</summary>
    public bool canScroll = true;

    private float scrollPosition, lastScrollRectSize, lastSpacing;
    private bool reloadData, lastLoop, snapBeforeDrag, loopBeforeDrag;
    private ScrollbarVisibilityEnum lastScrollbarVisibility;

    /// <summary>Passes the scroll view's normalized position and the new <see cref="ScrollPosition"/>.</summary>
    public event Action<UpdatedScroller, Vector2, float>? scrollerScrolled;

    public event Action<UpdatedScroller, bool>? scrollerScrollingChanged;

    /// <summary>Setting it reloads the list at the end of the frame.</summary>
    public IUpdatedScrollerDelegate? Delegate
    {
        get;
        set => (field, reloadData) = (value, true);
    }

    public ScrollView ScrollRect => field ??= GetComponent<ScrollView>()
        ?? throw new InvalidOperationException($"{Object.Path} has no {nameof(ScrollView)}.");

    public RectTransform Container => ScrollRect.Content;
    public UpdatedScrollDirectionEnum ScrollDirectionEnum => scrollDirection;
    public bool IsVertical => scrollDirection == UpdatedScrollDirectionEnum.Vertical;
    public bool Initialized { get; private set; }
    public bool IsScrolling { get; private set; }

    /// <summary>The length of the viewport.</summary>
    public float ScrollRectSize => ScrollRect.Size[(int)ScrollAxis];

    public float ScrollPosition
    {
        get => scrollPosition;
        set => MoveContent(loop ? Wrap(value) : ClampPosition(value));
    }

    public float NormalizedScrollPosition => scrollPosition > 0 && ScrollSize > 0 ? scrollPosition / ScrollSize : 0;

    public float ScrollEndPositionWithIgnoreBottomPadding => LastPosition - padding.Bottom;

    /// <summary>How far the content can move.</summary>
    internal float ScrollSize => Math.Max(Container.Size[(int)ScrollAxis] - ScrollRectSize, 0);

    internal ScrollbarVisibilityEnum ScrollbarVisibility
    {
        set
        {
            scrollbarVisibility = value;
            ApplyScrollbarRule();
        }
    }

    internal Vector2 Velocity => ScrollRect.Velocity;

    internal float LinearVelocity
    {
        get => ScrollRect.Velocity[(int)ScrollAxis];
        set => ScrollRect.Velocity = AlongAxis(value);
    }

    private Axis ScrollAxis => IsVertical ? Axis.Vertical : Axis.Horizontal;

    /// <summary>Sets the list up before its object is created. Later calls do nothing.</summary>
    public void ForceInit()
    {
        if (Initialized) return;
        ApplyDirection();
        (lastScrollRectSize, lastSpacing) = (ScrollRectSize, spacing);
        (lastLoop, lastScrollbarVisibility) = (loop, scrollbarVisibility);
        Initialized = true;
    }

    /// <summary>Keeps the first visible item at the start of the viewport.</summary>
    public void ChangeDirection(UpdatedScrollDirectionEnum direction)
    {
        var first = GetCellIndexAtPosition(scrollPosition);
        scrollDirection = direction;
        if (!Initialized) return;
        ScrollRect.Velocity = Vector2.Zero;
        ApplyDirection();
        BuildTables();
        Resize(GetLeadingEdge(first));
    }

    /// <summary>Reloads all items from the delegate, and scrolls to a position from 0 (start) to 1 (end).</summary>
    public void ReloadData(float scrollPositionFactor = 0)
    {
        if (!Initialized) return;
        reloadData = false;
        RecycleAllCells();
        BuildTables();
        ScrollRect.Velocity = Vector2.Zero;
        MoveContent(ClampPosition(scrollPositionFactor * ScrollSize));
        RefreshActive();
    }

    // The scroll view on this object decides which drags to accept.
    bool IDragHandler.AcceptsDrag(Finger finger) => false;

    void IDragHandler.OnDragBegin(Finger finger)
    {
        if (!canScroll) return;
        (snapBeforeDrag, loopBeforeDrag) = (snapping, loop);
        snapping &= snapWhileDragging;
        loop &= loopWhileDragging;
    }

    void IDragHandler.OnDragEnd(Finger finger)
    {
        if (canScroll) (snapping, loop) = (snapBeforeDrag, loopBeforeDrag);
    }

    protected override void OnCreated() => ForceInit();

    protected override void OnEnabled() => ScrollRect.Changed.Subscribe(OnScrolled).UntilDisabled(this);

    protected override void OnLateUpdate()
    {
        if (spacing != lastSpacing) ReloadData(NormalizedScrollPosition);
        else if (reloadData) ReloadData(0);

        if (loop != lastLoop || loop && ScrollRectSize != lastScrollRectSize) Resize(scrollPosition);
        else if (ScrollRectSize != lastScrollRectSize || scrollbarVisibility != lastScrollbarVisibility) ApplyScrollbarRule();
        lastScrollRectSize = ScrollRectSize;
        RefreshActive();

        if (IsScrolling != (LinearVelocity != 0))
        {
            IsScrolling = !IsScrolling;
            scrollerScrollingChanged?.Invoke(this, IsScrolling);
        }
        if (maxVelocity > 0) LinearVelocity = Math.Clamp(LinearVelocity, -maxVelocity, maxVelocity);
    }

    private void ApplyDirection()
    {
        (ScrollRect.IsVertical, ScrollRect.IsHorizontal) = (IsVertical, !IsVertical);
        Container.Pivot = IsVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        Place(Container, 0, 0, default);
    }

    private Vector2 AlongAxis(float value) => IsVertical ? new Vector2(0, value) : new Vector2(value, 0);

    private float ClampPosition(float position) => Math.Clamp(position, 0, Math.Max(LastPosition, 0));

    private void MoveContent(float position) => ScrollRect.Offset = AlongAxis(scrollPosition = position);

    private void OnScrolled(Vector2 normalizedPosition)
    {
        scrollPosition = ClampPosition(ScrollRect.Offset[(int)ScrollAxis]);
        scrollerScrolled?.Invoke(this, normalizedPosition, scrollPosition);
        var isSlow = LinearVelocity != 0 && Math.Abs(LinearVelocity) <= snapVelocityThreshold;
        if (snapping && !snapJumping && isSlow && (loop || NormalizedScrollPosition is > 0 and < 1)) Snap();
        RefreshActive();
    }

    private void ApplyScrollbarRule()
    {
        lastScrollbarVisibility = scrollbarVisibility;
        var isNeeded = !loop && cellViewOffsetArray.Count > 0 && cellViewOffsetArray.Last() >= ScrollRectSize;
        scrollbar?.Object.SetActive(scrollbarVisibility == ScrollbarVisibilityEnum.Always
            || isNeeded && scrollbarVisibility != ScrollbarVisibilityEnum.Never);
    }
}
