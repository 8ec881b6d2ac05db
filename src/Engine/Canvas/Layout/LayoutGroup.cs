namespace Skirmish.Engine.Canvas.Layout;

/// <summary>
/// A control that positions, and usually sizes, its children. A rebuild handles all widths of the tree before the heights, so
/// heights may depend on the final widths.
/// </summary>
public abstract class LayoutGroup : Control, ILayoutElement
{
    private LayoutSize width = LayoutSize.Unset, height = LayoutSize.Unset;

    public Padding Padding
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    }

    /// <summary>Where the children go when there is free space: (0, 0) is bottom left, (1, 1) is top right.</summary>
    public Vector2 Alignment
    {
        get;
        set => SetAndMarkDirty(ref field, value);
    } = new(0.5f);

    /// <summary>
    /// The children to lay out, in order. Excludes inactive, destroyed and <see cref="LayoutOverride.IgnoresLayout"/> ones.
    /// </summary>
    protected List<RectTransform> LayoutChildren { get; } = [];

    public LayoutSize GetLayoutSize(Axis axis) => axis == Axis.Horizontal ? width : height;

    /// <summary>Computes the group's layout size from those of its children.</summary>
    protected abstract LayoutSize Measure(Axis axis);

    /// <summary>Positions and sizes the children along one axis.</summary>
    protected internal abstract void Arrange(Axis axis);

    internal override void SetRegistered(Host host, bool isOn) => Transform.MarkLayoutDirty();

    protected void SetAndMarkDirty<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (IsAttached) Transform.MarkLayoutDirty();
    }

    /// <summary>The size without padding.</summary>
    protected float InnerSize(Axis axis) => Size[(int)axis] - Padding.Total(axis);

    /// <summary>The fraction of the free space that goes to the left of the children, or above them.</summary>
    protected float AlignmentOn(Axis axis) => axis == Axis.Horizontal ? Alignment.X : 1 - Alignment.Y;

    /// <summary>Replaces unset values. A child that reports no size at all keeps its own.</summary>
    protected static LayoutSize Resolve(RectTransform child, Axis axis, LayoutSize? reported = null)
    {
        var wanted = reported ?? child.GetLayoutSize(axis);
        if (wanted == LayoutSize.Unset) wanted = new LayoutSize(child.Size[(int)axis], child.Size[(int)axis]);
        var minimum = Math.Max(wanted.Minimum, 0);
        return new LayoutSize(minimum, Math.Max(wanted.Preferred, minimum), Math.Max(wanted.Flexible, 0));
    }

    /// <summary>Sets a child's length and its distance from the left or top edge.</summary>
    protected static void PlaceChild(RectTransform child, Axis axis, float distance, float length) =>
        child.Dock(axis, distance, length);

    internal void UpdateLayoutSize(Axis axis)
    {
        if (axis == Axis.Horizontal) CollectChildren();
        var size = Measure(axis);
        if (axis == Axis.Horizontal) width = size;
        else height = size;
    }

    private void CollectChildren()
    {
        LayoutChildren.Clear();
        foreach (var child in Object.ChildList)
            if (child is { IsActiveSelf: true, IsPendingDestroy: false, Transform: RectTransform rect }
                && child.GetComponent<LayoutOverride>() is not { IgnoresLayout: true })
                LayoutChildren.Add(rect);
    }
}
