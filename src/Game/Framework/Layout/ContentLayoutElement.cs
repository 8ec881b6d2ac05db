namespace Skirmish.Framework.Layout;

/// Makes a control as large as its content wants to be, up to a limit.
public sealed class ContentLayoutElement : Component, IMeasured
{
    public Control? content;
    public Vector2 preferredSize, minSize, maxSize;
    public float flexibleWidth = -1, flexibleHeight = -1;
    public int layoutPriority = 1;

    private (Wish, Wish) told;

    int IMeasured.Priority => layoutPriority;

    public Wish WishFor(Axis axis) =>
        new(minSize[(int)axis], Preferred(axis), axis == Axis.Horizontal ? flexibleWidth : flexibleHeight);

    // What is written into the content concerns the layouts around this control, which do not see it.
    protected override void Frame()
    {
        var wishes = (WishFor(Axis.Horizontal), WishFor(Axis.Vertical));
        if (wishes != told) ((RectTransform)Transform).MarkLayout();
        told = wishes;
    }

    private float Preferred(Axis axis)
    {
        var (own, most) = (preferredSize[(int)axis], maxSize[(int)axis]);
        if (!content.IsAlive()) return own > -1 && own < most ? own : most;
        return content.Get<IMeasured>() == null ? own : Math.Min(content.Transform.WishFor(axis).Preferred, most);
    }
}
