using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Tests;

/// Places controls in a line.
internal static class Placing
{
    /// A size of its own, whatever the parent's is.
    public static T Sized<T>(this T control, float width, float height) where T : Control
    {
        var rect = control.Transform;
        rect.AnchorMin = rect.AnchorMax = (rect.AnchorMin + rect.AnchorMax) / 2;
        rect.ExtraSize = new Vector2(width, height);
        return control;
    }

    /// Hangs a point of the control on the same point of its parent, moved right and up: 0.5, 1 is the middle of the upper edge.
    public static T Pinned<T>(this T control, float x, float y, float right = 0, float up = 0) where T : Control
    {
        var rect = control.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(x, y);
        rect.AnchoredPosition = new Vector2(right, up);
        return control;
    }

    /// Fills the parent but for a margin.
    public static T Inset<T>(this T control, Padding margin) where T : Control
    {
        var rect = control.Transform;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.OffsetMin = new Vector2(margin.Left, margin.Bottom);
        rect.OffsetMax = new Vector2(-margin.Right, -margin.Top);
        return control;
    }
}
