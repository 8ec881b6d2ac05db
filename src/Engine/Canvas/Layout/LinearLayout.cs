namespace Skirmish.Engine.Canvas.Layout;

/// <summary>
/// Base of rows and columns. A child that reports a layout size gets it as far as space allows; any other child keeps its own
/// size.
/// </summary>
public abstract class LinearLayout : LayoutGroup
{
    public float Spacing
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Shares the free space along the layout direction among all children.</summary>
    public bool ExpandsChildren
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Makes the children as wide as the column, or as high as the row.</summary>
    public bool StretchesChildren
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Positions the children without resizing them.</summary>
    public bool KeepsChildSizes
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Places the children from right to left, or from bottom to top. The draw order stays the same.</summary>
    public bool IsReversed
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    protected abstract Axis Direction { get; }

    protected override LayoutSize Measure(Axis axis)
    {
        var total = new LayoutSize(0, 0, 0);
        foreach (var child in LayoutChildren)
        {
            var wanted = MeasureChild(child, axis);
            total = axis == Direction
                ? new LayoutSize(
                    total.Minimum + wanted.Minimum, total.Preferred + wanted.Preferred, total.Flexible + wanted.Flexible)
                : total.Max(wanted);
        }
        var extra = Padding.Total(axis) + (axis == Direction ? TotalSpacing : 0);
        return total with { Minimum = total.Minimum + extra, Preferred = total.Preferred + extra };
    }

    protected internal override void Arrange(Axis axis)
    {
        if (axis == Direction) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    private float TotalSpacing => Spacing * Math.Max(LayoutChildren.Count - 1, 0);

    private void ArrangeAlong(Axis axis)
    {
        var total = GetLayoutSize(axis);
        var available = Size[(int)axis];
        var surplus = Math.Max(available - total.Preferred, 0);
        // 0 gives every child its minimum size, 1 its preferred size.
        var minToPreferred = surplus > 0
            ? 1
            : Math.Max(available - total.Minimum, 0) / Math.Max(total.Preferred - total.Minimum, 1e-6f);
        var surplusPerWeight = total.Flexible > 0 ? surplus / total.Flexible : 0;
        var position = Padding.Leading(axis) + (total.Flexible > 0 ? 0 : surplus * AlignmentOn(axis));
        for (var i = 0; i < LayoutChildren.Count; i++)
        {
            var child = LayoutChildren[IsReversed ? ^(i + 1) : i];
            var wanted = MeasureChild(child, axis);
            var size = wanted.Minimum + (wanted.Preferred - wanted.Minimum) * minToPreferred + wanted.Flexible * surplusPerWeight;
            PlaceChild(child, axis, position, size);
            position += size + Spacing;
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        var available = InnerSize(axis);
        foreach (var child in LayoutChildren)
        {
            var wanted = MeasureChild(child, axis);
            var size = wanted.FitInto(available);
            PlaceChild(child, axis, Padding.Leading(axis) + (available - size) * AlignmentOn(axis), size);
        }
    }

    private LayoutSize MeasureChild(RectTransform child, Axis axis)
    {
        var wanted = KeepsChildSizes ? LayoutSize.Unset : child.GetLayoutSize(axis);
        if (!KeepsChildSizes && (axis == Direction ? ExpandsChildren : StretchesChildren))
            wanted = wanted with { Flexible = Math.Max(wanted.Flexible, 1) };
        return Resolve(child, axis, wanted);
    }
}
