namespace Skirmish.Engine.Canvas;

/// <summary>
/// Base of rows and columns. A child that reports a layout size gets it as far as space allows; any other child keeps its own
/// size.
/// </summary>
public abstract class Line : LayoutGroup
{
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Shares the free space along the layout direction among all children.</summary>
    public bool Spreads
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Makes the children as wide as the column, or as high as the row.</summary>
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Positions the children without resizing them.</summary>
    public bool KeepsSizes
    {
        get;
        set => Set(ref field, value);
    }

    protected abstract Axis Direction { get; }

    protected override Wish Measure(Axis axis)
    {
        var total = new Wish(0, 0, 0);
        foreach (var child in Parts)
        {
            var wanted = MeasureChild(child, axis);
            total = axis == Direction
                ? new Wish(total.Minimum + wanted.Minimum, total.Preferred + wanted.Preferred, total.Flexible + wanted.Flexible)
                : total.Or(wanted);
        }
        var extra = Padding.Along(axis) + (axis == Direction ? TotalSpacing : 0);
        return total with { Minimum = total.Minimum + extra, Preferred = total.Preferred + extra };
    }

    protected internal override void Arrange(Axis axis)
    {
        if (axis == Direction) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    private float TotalSpacing => Spacing * Math.Max(Parts.Count - 1, 0);

    private void ArrangeAlong(Axis axis)
    {
        var total = WishFor(axis);
        var available = Size[(int)axis];
        var surplus = Math.Max(available - total.Preferred, 0);
        // 0 gives every child its minimum size, 1 its preferred size.
        var minToPreferred = surplus > 0
            ? 1
            : Math.Max(available - total.Minimum, 0) / Math.Max(total.Preferred - total.Minimum, 1e-6f);
        var surplusPerWeight = total.Flexible > 0 ? surplus / total.Flexible : 0;
        var position = Padding.Before(axis) + (total.Flexible > 0 ? 0 : surplus * AlignmentFrom(axis));
        foreach (var child in Parts)
        {
            var wanted = MeasureChild(child, axis);
            var size = wanted.Minimum + (wanted.Preferred - wanted.Minimum) * minToPreferred + wanted.Flexible * surplusPerWeight;
            Place(child, axis, position, size);
            position += size + Spacing;
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        var available = Inner(axis);
        foreach (var child in Parts)
        {
            var wanted = MeasureChild(child, axis);
            var size = wanted.Flexible > 0
                ? Math.Max(available, wanted.Minimum)
                : Math.Clamp(available, wanted.Minimum, wanted.Preferred);
            Place(child, axis, Padding.Before(axis) + (available - size) * AlignmentFrom(axis), size);
        }
    }

    private Wish MeasureChild(RectTransform child, Axis axis)
    {
        var wanted = KeepsSizes ? Wish.None : child.WishFor(axis);
        if (!KeepsSizes && (axis == Direction ? Spreads : Stretches))
            wanted = wanted with { Flexible = Math.Max(wanted.Flexible, 1) };
        if (wanted == Wish.None) wanted = new Wish(child.OwnSize(axis), child.OwnSize(axis));
        var minimum = Math.Max(wanted.Minimum, 0);
        return new Wish(minimum, Math.Max(wanted.Preferred, minimum), Math.Max(wanted.Flexible, 0));
    }
}
