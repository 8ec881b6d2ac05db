namespace Skirmish.Ui.Toolkit.Scrolling;

// Jumps and snapping.
public sealed partial class UpdatedScroller
{
    /// <summary>Snaps to the cell at <see cref="snapWatchOffset"/> once the speed drops to the threshold.</summary>
    public bool snapping;

    public bool snapWhileDragging;
    public float snapVelocityThreshold;

    /// <summary>A fraction of the viewport.</summary>
    public float snapWatchOffset;

    // The arguments of the snap's JumpToDataIndex.
    public float snapJumpToOffset, snapCellCenterOffset, snapTweenTime;
    public bool snapUseCellSpacing;
    public TweenType snapTweenType;

    private bool snapJumping;
    private int latestJump;

    /// <summary>Passes the cell index, the data index and the cell's view.</summary>
    public event Action<UpdatedScroller, int, int, UpdatedScrollerCeilView?>? scrollerSnapped;

    public event Action<UpdatedScroller, bool>? scrollerTweenChanged;

    /// <summary><see cref="Easing"/> relies on this order: three plain types, then in, out and in-out of each family.</summary>
    public enum TweenType
    {
        Immediate, Linear, Spring,
        EaseInQuad, EaseOutQuad, EaseInOutQuad,
        EaseInCubic, EaseOutCubic, EaseInOutCubic,
        EaseInQuart, EaseOutQuart, EaseInOutQuart,
        EaseInQuint, EaseOutQuint, EaseInOutQuint,
        EaseInSine, EaseOutSine, EaseInOutSine,
        EaseInExpo, EaseOutExpo, EaseInOutExpo,
        EaseInCirc, EaseOutCirc, EaseInOutCirc,
        EaseInBounce, EaseOutBounce, EaseInOutBounce,
        EaseInBack, EaseOutBack, EaseInOutBack,
        EaseInElastic, EaseOutElastic, EaseInOutElastic,
    }

    /// <summary>
    /// Brings the point at <paramref name="cellOffset"/> of an item to <paramref name="scrollerOffset"/> of the viewport; both
    /// are fractions from the start. A tweened jump of an inactive list does nothing and does not call back.
    /// </summary>
    public void JumpToDataIndex(int dataIndex, float scrollerOffset = 0, float cellOffset = 0, bool useSpacing = true,
        TweenType tweenType = TweenType.Immediate, float tweenTime = 0, Action? jumpComplete = null,
        LoopJumpDirectionEnum loopJumpDirection = LoopJumpDirectionEnum.Closest)
    {
        var gap = useSpacing ? spacing : 0;
        var shift = (scrollerOffset == 1 ? padding.Bottom : 0) - ScrollRectSize * scrollerOffset;
        if (cellOffset != 0)
        {
            var gaps = dataIndex > 0 && dataIndex < NumberOfCells - 1 ? 2 * gap : gap;
            shift += ((Delegate?.GetCellViewSize(this, dataIndex) ?? 0) + gaps) * cellOffset;
        }
        var target = loopPeriod > 0
            ? FindLoopTarget(dataIndex, shift, scrollerOffset, loopJumpDirection) - gap
            : ClampPosition(GetLeadingEdge(dataIndex) + shift - gap);
        // A looping list wraps a position beyond its end.
        var end = loopPeriod > 0 ? target : Math.Min(target, ScrollSize);

        if (target == scrollPosition)
        {
            latestJump++;
            jumpComplete?.Invoke();
        }
        else if (tweenType != TweenType.Immediate && tweenTime > 0)
        {
            if (Object.IsActive) TweenPosition(tweenType, tweenTime, scrollPosition, end, jumpComplete);
        }
        else
        {
            latestJump++;
            LinearVelocity = 0;
            ScrollPosition = end;
            RefreshActive();
            jumpComplete?.Invoke();
        }
    }

    internal void Snap()
    {
        if (NumberOfCells == 0) return;
        var hadInertia = ScrollRect.HasInertia;
        snapJumping = true;
        LinearVelocity = 0;
        ScrollRect.HasInertia = false;
        var cellIndex = GetCellIndexAtPosition(scrollPosition + ScrollRectSize * Math.Clamp(snapWatchOffset, 0, 1));
        var dataIndex = ToDataIndex(cellIndex);
        JumpToDataIndex(dataIndex, snapJumpToOffset, snapCellCenterOffset, snapUseCellSpacing, snapTweenType, snapTweenTime, () =>
        {
            snapJumping = false;
            ScrollRect.HasInertia = hadInertia;
            scrollerSnapped?.Invoke(this, cellIndex, dataIndex, GetCellViewAtDataIndex(dataIndex));
        });
    }

    // A superseded jump stops moving the list, but still calls back at the end of its duration.
    private void TweenPosition(TweenType tweenType, float time, float start, float end, Action? tweenComplete)
    {
        var jump = ++latestJump;
        ScrollRect.Velocity = Vector2.Zero;
        scrollerTweenChanged?.Invoke(this, true);
        Tween.To(start, end, time, Move).Eased(Easing.GetJumpCurve(tweenType)).WithTarget(this).InRealTime().OnComplete(() =>
        {
            Move(end);
            RefreshActive();
            tweenComplete?.Invoke();
            scrollerTweenChanged?.Invoke(this, false);
        });

        void Move(float position)
        {
            if (jump == latestJump) ScrollPosition = position;
        }
    }

    // The candidates are the item's copies before, in and after the middle copy.
    private float FindLoopTarget(int dataIndex, float shift, float scrollerOffset, LoopJumpDirectionEnum loopJumpDirection)
    {
        var current = GetCellIndexAtPosition(scrollPosition + ScrollRectSize * scrollerOffset + 0.0001f);
        var inSameCopy = GetLeadingEdge(current - ToDataIndex(current) + dataIndex) + shift;
        var middle = GetLeadingEdge(loopFirstCellIndex + dataIndex) + shift;
        return loopJumpDirection switch
        {
            LoopJumpDirectionEnum.Closest => new[] { middle + loopPeriod, middle, middle - loopPeriod }
                .MinBy(candidate => Math.Abs(candidate - scrollPosition)),
            LoopJumpDirectionEnum.Down => dataIndex > ToDataIndex(current) ? inSameCopy : inSameCopy + loopPeriod,
            LoopJumpDirectionEnum.Up => dataIndex < ToDataIndex(current) ? inSameCopy : inSameCopy - loopPeriod,
            _ => throw new ArgumentOutOfRangeException(nameof(loopJumpDirection)),
        };
    }
}
