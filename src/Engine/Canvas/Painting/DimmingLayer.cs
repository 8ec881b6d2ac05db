using SkiaSharp;
using Skirmish.Engine.Canvas.Sprites;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>Fills its rectangle with its colour, except for a soft-edged cut-out.</summary>
public class DimmingLayer : Graphic
{
    private const int Corner = 64, Softness = 24;

    private static readonly HostLocal<Picture> softEdge = new(DrawSoftEdge);

    public DimmingLayer() => ReceivesPointer = true;

    /// <summary>The area that stays clear while this control is active. The colour fades in just outside it.</summary>
    public Control? Cutout { get; set; }

    protected internal override void Paint(SKCanvas canvas)
    {
        if (Color.A <= 0) return;
        canvas.Save();
        if (Cutout is { IsActive: true } cutout)
        {
            var area = SKRect.Inflate(AreaOf(cutout.Transform), Softness, Softness);

            // Both clips are aliased, so that the two parts meet without a seam.
            canvas.Save();
            canvas.ClipRect(area);
            softEdge.Value.Paint(canvas, SKRect.Inflate(area, 4, 4), new Tint(Color, 0));
            canvas.Restore();
            canvas.ClipRect(area, SKClipOperation.Difference);
        }
        canvas.DrawRect(SKRect.Create(Size.X, Size.Y), PaintCache.Shared.Fill(Color));
        canvas.Restore();
    }

    private SKRect AreaOf(RectTransform other)
    {
        var (own, area) = (Transform.Rect, Transform.RectOf(other));
        return SKRect.Create(area.Left - own.Left, own.Top - area.Top, area.Width, area.Height);
    }

    private static Picture DrawSoftEdge()
    {
        const int size = 2 * Corner + 2;
        var picture = Picture.Rasterize("SoftEdge", size, size, density: 1, canvas =>
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Softness / 4f);
            using var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut, MaskFilter = blur };
            canvas.Clear(SKColors.White);
            canvas.DrawRoundRect(SKRect.Inflate(SKRect.Create(size, size), -18, -18), 40, 40, eraser);
        });
        return new Picture(picture.Name, picture.Image, SKRectI.Create(Corner, Corner, 2, 2));
    }
}
