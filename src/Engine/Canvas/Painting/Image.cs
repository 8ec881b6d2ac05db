using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Shows a sprite, or without one a rectangle of its colour.
public class Image : Graphic
{
    public Image() => ReceivesPointer = true;

    public Sprite? Sprite { get; set; }

    /// How much of it is to be seen, from 0 to 1.
    public float FillAmount
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    public Filling Filling { get; set; }

    /// Off, the sprite is stretched over the whole rectangle.
    public bool KeepsShape { get; set; } = true;

    protected internal override void Paint(SKCanvas canvas)
    {
        if (FillAmount == 0) return;
        canvas.Save();
        var area = Area();
        if (FillAmount < 1) area = Fill(canvas, area);
        var tint = new Tint(Color, Material?[Tint.Luminance] ?? 0);
        if (Sprite != null) Sprite.Paint(canvas, area, tint);
        else canvas.DrawRect(area, Brush.Shared.Fill(tint.Of(Color.White)));
        canvas.Restore();
    }

    // As large as the rectangle allows, and in its middle.
    private SKRect Area()
    {
        var (room, own) = (Size, Sprite?.Size ?? Vector2.Zero);
        if (!KeepsShape || own.X <= 0 || own.Y <= 0) return SKRect.Create(room.X, room.Y);
        var size = own * Math.Min(room.X / own.X, room.Y / own.Y);
        return SKRect.Create((room.X - size.X) / 2, (room.Y - size.Y) / 2, size.X, size.Y);
    }

    private SKRect Fill(SKCanvas canvas, SKRect area)
    {
        var (width, height) = (area.Width * FillAmount, area.Height * FillAmount);
        switch (Filling)
        {
            case Filling.Bar:
                return area with { Right = area.Left + Math.Max(width, Math.Min(area.Height, area.Width)) };
            case Filling.FromLeft:
                canvas.ClipRect(area with { Right = area.Left + width });
                break;
            case Filling.FromRight:
                canvas.ClipRect(area with { Left = area.Right - width });
                break;
            case Filling.FromBottom:
                canvas.ClipRect(area with { Top = area.Bottom - height });
                break;
            case Filling.FromTop:
                canvas.ClipRect(area with { Bottom = area.Top + height });
                break;
            default:
                ClipSlice(canvas, area, Filling == Filling.Clockwise ? 360 : -360);
                break;
        }
        return area;
    }

    private void ClipSlice(SKCanvas canvas, SKRect area, float round)
    {
        // The circle that holds all corners.
        var radius = new Vector2(area.Width, area.Height).Length() / 2;
        using var outline = new SKPathBuilder();
        outline.MoveTo(area.MidX, area.MidY);
        var circle = SKRect.Create(area.MidX - radius, area.MidY - radius, radius * 2, radius * 2);
        outline.ArcTo(circle, startAngle: -90, round * FillAmount, forceMoveTo: false);
        outline.Close();
        using var slice = outline.Detach();
        canvas.ClipPath(slice, SKClipOperation.Intersect, antialias: true);
    }
}
