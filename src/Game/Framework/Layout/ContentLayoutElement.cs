namespace Skirmish.Framework.Layout;

/// <summary>Reports the preferred size of <see cref="content"/> to the layout system, capped at <see cref="maxSize"/>.</summary>
public sealed class ContentLayoutElement : Component, IMeasured
{
    public Control? content;
    public Vector2 preferredSize, minSize, maxSize;
    public float flexibleWidth = -1, flexibleHeight = -1;
    public int layoutPriority = 1;

    private (Wish, Wish) lastSizes;

    int IMeasured.Priority => layoutPriority;

    public Wish WishFor(Axis axis) =>
        new(minSize[(int)axis], Preferred(axis), axis == Axis.Horizontal ? flexibleWidth : flexibleHeight);

    // The parent layouts are not notified when the content changes, so poll its size.
    protected override void Frame()
    {
        var sizes = (WishFor(Axis.Horizontal), WishFor(Axis.Vertical));
        if (sizes != lastSizes) ((RectTransform)Transform).MarkLayout();
        lastSizes = sizes;
    }

    private float Preferred(Axis axis)
    {
        var (preferred, max) = (preferredSize[(int)axis], maxSize[(int)axis]);
        if (!content.IsAlive()) return preferred > -1 && preferred < max ? preferred : max;
        return content.Get<IMeasured>() == null ? preferred : Math.Min(content.Transform.WishFor(axis).Preferred, max);
    }
}
