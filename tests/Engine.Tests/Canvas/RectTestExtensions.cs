using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Engine.Tests.Canvas;

/// <summary>Fluent helpers that set a control's rectangle.</summary>
internal static class RectTestExtensions
{
    /// <summary>Sets a fixed size that is independent of the parent's.</summary>
    public static T Sized<T>(this T control, float width, float height) where T : Control
    {
        var rect = control.Transform;
        rect.AnchorMin = rect.AnchorMax = (rect.AnchorMin + rect.AnchorMax) / 2;
        rect.SizeDelta = new Vector2(width, height);
        return control;
    }

    /// <summary>Sets anchors and pivot to (x, y), where (0.5, 1) is top centre, with an offset right and up.</summary>
    public static T Pinned<T>(this T control, float x, float y, float right = 0, float up = 0) where T : Control
    {
        var rect = control.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(x, y);
        rect.AnchoredPosition = new Vector2(right, up);
        return control;
    }

    /// <summary>Stretches the control over its parent, minus a margin.</summary>
    public static T Inset<T>(this T control, Padding margin) where T : Control
    {
        var rect = control.Transform;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.OffsetMin = new Vector2(margin.Left, margin.Bottom);
        rect.OffsetMax = new Vector2(-margin.Right, -margin.Top);
        return control;
    }
}
