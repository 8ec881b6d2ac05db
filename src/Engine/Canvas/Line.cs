namespace Skirmish.Engine.Canvas;

/// A row or a column. A part that says what size it wants gets it as far as there is room; any other keeps its own.
public abstract class Line : LayoutGroup
{
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// All parts share the room that is left along the line.
    public bool Spreads
    {
        get;
        set => Set(ref field, value);
    }

    /// Parts are as wide as the column, or as high as the row.
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    }

    /// Parts are placed and never sized.
    public bool KeepsSizes
    {
        get;
        set => Set(ref field, value);
    }

    protected abstract Axis Direction { get; }

    protected override Wish Measure(Axis axis)
    {
        var all = new Wish(0, 0, 0);
        foreach (var part in Parts)
        {
            var wish = WishOf(part, axis);
            all = axis == Direction
                ? new Wish(all.Minimum + wish.Minimum, all.Preferred + wish.Preferred, all.Flexible + wish.Flexible)
                : all.Or(wish);
        }
        var extra = Padding.Along(axis) + (axis == Direction ? Gaps : 0);
        return all with { Minimum = all.Minimum + extra, Preferred = all.Preferred + extra };
    }

    protected internal override void Arrange(Axis axis)
    {
        if (axis == Direction) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    private float Gaps => Spacing * Math.Max(Parts.Count - 1, 0);

    private void ArrangeAlong(Axis axis)
    {
        var all = WishFor(axis);
        var room = Size[(int)axis];
        var left = Math.Max(room - all.Preferred, 0);
        // Between the least and the preferred size, all parts shrink alike.
        var generosity = left > 0 ? 1 : Math.Max(room - all.Minimum, 0) / Math.Max(all.Preferred - all.Minimum, 1e-6f);
        var share = all.Flexible > 0 ? left / all.Flexible : 0;
        var position = Padding.Before(axis) + (all.Flexible > 0 ? 0 : left * AlignmentFrom(axis));
        foreach (var part in Parts)
        {
            var wish = WishOf(part, axis);
            var size = wish.Minimum + (wish.Preferred - wish.Minimum) * generosity + wish.Flexible * share;
            Place(part, axis, position, size);
            position += size + Spacing;
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        var room = Inner(axis);
        foreach (var part in Parts)
        {
            var wish = WishOf(part, axis);
            var size = wish.Flexible > 0 ? Math.Max(room, wish.Minimum) : Math.Clamp(room, wish.Minimum, wish.Preferred);
            Place(part, axis, Padding.Before(axis) + (room - size) * AlignmentFrom(axis), size);
        }
    }

    private Wish WishOf(RectTransform part, Axis axis)
    {
        var wish = KeepsSizes ? Wish.None : part.WishFor(axis);
        if (!KeepsSizes && (axis == Direction ? Spreads : Stretches)) wish = wish with { Flexible = Math.Max(wish.Flexible, 1) };
        if (wish == Wish.None) wish = new Wish(part.OwnSize(axis), part.OwnSize(axis));
        var minimum = Math.Max(wish.Minimum, 0);
        return new Wish(minimum, Math.Max(wish.Preferred, minimum), Math.Max(wish.Flexible, 0));
    }
}
