namespace Skirmish.Engine.Canvas;

/// Makes a control as large as its text or its layout wants to be.
public class FitsContent : Component
{
    public bool Width { get; init; }
    public bool Height { get; init; }

    protected internal virtual void Arrange(Axis axis)
    {
        if (!(axis == Axis.Horizontal ? Width : Height)) return;
        var rect = (RectTransform)Object.Transform;
        var wish = rect.WishFor(axis);
        rect.SetSize(axis, Math.Max(Math.Max(wish.Minimum, wish.Preferred), 0));
    }

    internal override void Register(Host host, bool isOn) => (Object.Transform as RectTransform)?.MarkLayout();
}
