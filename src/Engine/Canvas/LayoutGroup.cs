namespace Skirmish.Engine.Canvas;

/// A control that gives its parts their places, and mostly their sizes too. A rebuild measures and arranges widths from
/// top to bottom of the tree, then heights, so that heights may depend on the final widths.
public abstract class LayoutGroup : Control, IMeasured
{
    private Wish width = Wish.None, height = Wish.None;

    public Padding Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// Where the parts stand if there is room left: 0, 0 is the lower left corner and 1, 1 the upper right one.
    public Vector2 Alignment
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// What takes part, in order: what is active, stays, and did not ask to be left alone.
    protected List<RectTransform> Parts { get; } = [];

    public Wish WishFor(Axis axis) => axis == Axis.Horizontal ? width : height;

    /// What this wants along an axis, from what its parts want.
    protected abstract Wish Measure(Axis axis);

    /// Places the parts along an axis.
    protected internal abstract void Arrange(Axis axis);

    internal override void Register(Host host, bool isOn) => Transform.MarkLayout();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (HasObject) Transform.MarkLayout();
    }

    /// The room for the parts.
    protected float Inner(Axis axis) => Size[(int)axis] - Padding.Along(axis);

    /// The part of the free room that lies before the parts, counted from the left and from the top.
    protected float AlignmentFrom(Axis axis) => axis == Axis.Horizontal ? Alignment.X : 1 - Alignment.Y;

    /// Puts a part at a distance from the left or the upper edge.
    protected static void Place(RectTransform part, Axis axis, float distance, float length) => part.Dock(axis, distance, length);

    internal void MeasureAll(Axis axis)
    {
        if (axis == Axis.Horizontal) CollectParts();
        var wish = Measure(axis);
        if (axis == Axis.Horizontal) width = wish;
        else height = wish;
    }

    private void CollectParts()
    {
        Parts.Clear();
        foreach (var child in Object.ChildList)
            if (child is { IsActiveItself: true, IsDoomed: false, Transform: RectTransform rect }
                && child.Get<Sizing>() is not { IsFree: true })
                Parts.Add(rect);
    }
}
