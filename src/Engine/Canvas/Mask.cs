using SkiaSharp;

namespace Skirmish.Engine.Canvas;

/// <summary>Clips the drawing and hit-testing of its descendants to its rectangle.</summary>
public class Mask : Control
{
    private SKRoundRect? shape;

    /// <summary>Corner radius in page units.</summary>
    public float Radius { get; set; }

    /// <summary>Expects the canvas origin at the control's top left corner.</summary>
    internal void Clip(SKCanvas canvas)
    {
        var (width, height) = (Size.X, Size.Y);
        if (Radius <= 0)
        {
            canvas.ClipRect(new SKRect(0, 0, width, height), SKClipOperation.Intersect, antialias: true);
            return;
        }
        shape ??= new SKRoundRect();
        shape.SetRect(new SKRect(0, 0, width, height), Radius, Radius);
        canvas.ClipRoundRect(shape, SKClipOperation.Intersect, antialias: true);
    }
}
