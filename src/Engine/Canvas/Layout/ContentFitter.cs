/*
 * Applies the layout size of a control to the control itself, on the axes that are switched on.
 * Being registered or unregistered marks the layout dirty, so the size is worked out again.
 */
namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Resizes a control to the preferred size of its text or layout.</summary>
public class ContentFitter : Component
{
    public bool Width { get; init; }
    public bool Height { get; init; }

    protected internal virtual void Arrange(Axis axis)
    {
        if (!(axis == Axis.Horizontal ? Width : Height)) return;
        var rect = (RectTransform)Object.Transform;
        var size = rect.GetLayoutSize(axis);
        // The larger of minimum and preferred wins, and 0 replaces the negative value of an unset
        // size.
        rect.SetSize(axis, Math.Max(Math.Max(size.Minimum, size.Preferred), 0));
    }

    internal override void SetRegistered(Host host, bool isOn) => (Object.Transform as RectTransform)?.MarkLayoutDirty();
}
