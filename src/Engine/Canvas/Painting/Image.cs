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

    protected internal override SKRect PaintBounds => Sprite?.Bounds(Area()) ?? Area();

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
                ClipSlice(canvas, area, Filling == Filling.Clockwise ? FillAmount : -FillAmount);
                break;
        }
        return area;
    }

    private static void ClipSlice(SKCanvas canvas, SKRect area, float turns)
    {
        var matrix = canvas.TotalMatrix;
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(new Vector2(area.Width, area.Height).Length() / 2);
        canvas.ClipPath(Brush.Shared.Sector(turns), SKClipOperation.Intersect, antialias: true);
        canvas.SetMatrix(matrix);
    }
}
