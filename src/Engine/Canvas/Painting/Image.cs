/*
 * Paints a sprite, or a plain rectangle, into the box of a graphic. Paint gets the fitted
 * rectangle from Area, lets ApplyFill shrink it or clip the canvas when only a part shows, and
 * passes the result on with a tint. Save and Restore enclose these steps, so that the clip does
 * not reach what is drawn next.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas.Sprites;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>Draws a sprite, or a solid rectangle if the sprite is null.</summary>
public class Image : Graphic
{
    public Image() => ReceivesPointer = true;

    public Sprite? Sprite { get; set; }

    /// <summary>The visible fraction, from 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    public FillMode FillMode { get; set; }

    /// <summary>Keeps the sprite's aspect ratio; otherwise it is stretched to the rectangle.</summary>
    public bool PreservesAspect { get; set; } = true;

    protected internal override SKRect PaintBounds => Sprite?.Bounds(Area()) ?? Area();

    protected internal override void Paint(SKCanvas canvas)
    {
        // Needed for Bar too, which would otherwise still show its least width at 0.
        if (FillAmount == 0) return;
        canvas.Save();
        var area = Area();
        if (FillAmount < 1) area = ApplyFill(canvas, area);
        var tint = new Tint(Color, Material?[Tint.DesaturationKey] ?? 0);
        if (Sprite != null) Sprite.Paint(canvas, area, tint);
        else canvas.DrawRect(area, PaintCache.Shared.Fill(tint.Apply(Color.White)));
        canvas.Restore();
    }

    // The sprite's rectangle: centered, and as large as fits.
    private SKRect Area()
    {
        var (available, spriteSize) = (Size, Sprite?.Size ?? Vector2.Zero);
        // Without a sprite the size is zero, so the whole box is taken and nothing is divided by
        // zero. A 50 x 50 sprite in a box of 200 x 100 gets the factor min(4, 2) = 2, and so 100 x
        // 100 at (50, 0).
        if (!PreservesAspect || spriteSize.X <= 0 || spriteSize.Y <= 0) return SKRect.Create(available.X, available.Y);
        var size = spriteSize * Math.Min(available.X / spriteSize.X, available.Y / spriteSize.Y);
        return SKRect.Create((available.X - size.X) / 2, (available.Y - size.Y) / 2, size.X, size.Y);
    }

    private SKRect ApplyFill(SKCanvas canvas, SKRect area)
    {
        var (width, height) = (area.Width * FillAmount, area.Height * FillAmount);
        switch (FillMode)
        {
            case FillMode.Bar:
                // At least as wide as high, if the area allows it: 200 x 20 at 0.05 gives max(10,
                // 20) = 20.
                return area with { Right = area.Left + Math.Max(width, Math.Min(area.Height, area.Width)) };
            case FillMode.FromLeft:
                canvas.ClipRect(area with { Right = area.Left + width });
                break;
            case FillMode.FromRight:
                canvas.ClipRect(area with { Left = area.Right - width });
                break;
            case FillMode.FromBottom:
                canvas.ClipRect(area with { Top = area.Bottom - height });
                break;
            case FillMode.FromTop:
                canvas.ClipRect(area with { Bottom = area.Top + height });
                break;
            default:
                ClipSector(canvas, area, FillMode == FillMode.Clockwise ? FillAmount : -FillAmount);
                break;
        }
        return area;
    }

    /// <summary>
    /// The unit circle is scaled to half the diagonal, so that it reaches the corners: 50 for an
    /// area of 60 x 80. Only the matrix is put back, because Restore would drop the clip as well.
    /// </summary>
    private static void ClipSector(SKCanvas canvas, SKRect area, float turns)
    {
        var matrix = canvas.TotalMatrix;
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(new Vector2(area.Width, area.Height).Length() / 2);
        canvas.ClipPath(PaintCache.Shared.Sector(turns), SKClipOperation.Intersect, antialias: true);
        canvas.SetMatrix(matrix);
    }
}
