namespace Skirmish.Framework.Layout;

/// <summary>Reports the preferred size of <see cref="content"/> to the layout system, capped at <see cref="maxSize"/>.</summary>
public sealed class ContentLayoutElement : Component, ILayoutElement
{
    public Control? content;
    public Vector2 preferredSize, minSize, maxSize;
    public float flexibleWidth = -1, flexibleHeight = -1;
    public int layoutPriority = 1;

    private (LayoutSize, LayoutSize) lastSizes;

    int ILayoutElement.Priority => layoutPriority;

    public LayoutSize GetLayoutSize(Axis axis) =>
        new(minSize[(int)axis], Preferred(axis), axis == Axis.Horizontal ? flexibleWidth : flexibleHeight);

    // The parent layouts are not notified when the content changes, so poll its size.
    protected override void OnUpdate()
    {
        var sizes = (GetLayoutSize(Axis.Horizontal), GetLayoutSize(Axis.Vertical));
        if (sizes != lastSizes) ((RectTransform)Transform).MarkLayoutDirty();
        lastSizes = sizes;
    }

    private float Preferred(Axis axis)
    {
        var (preferred, max) = (preferredSize[(int)axis], maxSize[(int)axis]);
        if (!content.IsAlive()) return preferred > -1 && preferred < max ? preferred : max;
        return content.GetComponent<ILayoutElement>() == null
            ? preferred : Math.Min(content.Transform.GetLayoutSize(axis).Preferred, max);
    }
}
