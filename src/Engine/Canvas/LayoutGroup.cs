namespace Skirmish.Engine.Canvas;

/// <summary>
/// A control that positions, and usually sizes, its children. A rebuild handles all widths of the tree before the heights, so
/// heights may depend on the final widths.
/// </summary>
public abstract class LayoutGroup : Control, IMeasured
{
    private Wish width = Wish.None, height = Wish.None;

    public Padding Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the children go when there is free space: (0, 0) is bottom left, (1, 1) is top right.</summary>
    public Vector2 Alignment
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>The children to lay out, in order. Excludes inactive, destroyed and <see cref="Sizing.IsFree"/> ones.</summary>
    protected List<RectTransform> Parts { get; } = [];

    public Wish WishFor(Axis axis) => axis == Axis.Horizontal ? width : height;

    /// <summary>Computes the group's layout size from those of its children.</summary>
    protected abstract Wish Measure(Axis axis);

    /// <summary>Positions and sizes the children along one axis.</summary>
    protected internal abstract void Arrange(Axis axis);

    internal override void Register(Host host, bool isOn) => Transform.MarkLayout();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (HasObject) Transform.MarkLayout();
    }

    /// <summary>The size without padding.</summary>
    protected float Inner(Axis axis) => Size[(int)axis] - Padding.Along(axis);

    /// <summary>The fraction of the free space that goes to the left of the children, or above them.</summary>
    protected float AlignmentFrom(Axis axis) => axis == Axis.Horizontal ? Alignment.X : 1 - Alignment.Y;

    /// <summary>Sets a child's length and its distance from the left or top edge.</summary>
    protected static void Place(RectTransform child, Axis axis, float distance, float length) =>
        child.Dock(axis, distance, length);

    internal void MeasureAll(Axis axis)
    {
        if (axis == Axis.Horizontal) CollectChildren();
        var size = Measure(axis);
        if (axis == Axis.Horizontal) width = size;
        else height = size;
    }

    private void CollectChildren()
    {
        Parts.Clear();
        foreach (var child in Object.ChildList)
            if (child is { IsActiveItself: true, IsDoomed: false, Transform: RectTransform rect }
                && child.Get<Sizing>() is not { IsFree: true })
                Parts.Add(rect);
    }
}
