using SkiaSharp;

namespace Skirmish.Engine.Canvas;

/// Shows its parts only as far as they lie inside its rectangle. Fingers find them only there too.
public class Mask : Control
{
    private SKRoundRect? shape;

    /// Of the corners, in page units.
    public float Radius { get; set; }

    /// Clips a canvas whose origin is the top left corner.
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
