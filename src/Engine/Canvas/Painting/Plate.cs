using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// A rounded surface: what panels, bars, buttons and cards are made of. It takes any size.
public sealed record Plate(Color Top, Color Bottom) : Sprite("Plate")
{
    private const float EdgeWidth = 4;
    private const float EdgeInset = 3;
    private const float ShadowDrop = 7;

    public Plate(Color color) : this(color, color)
    {
    }

    /// Of the corners; more than half the height makes a pill.
    public float Radius { get; init; } = 36;

    /// How bright the thin inner edge is at the top.
    public float Edge { get; init; }

    /// How dark the soft shadow below is.
    public float Shadow { get; init; }

    /// A line around it all.
    public float BorderWidth { get; init; }
    public Color BorderColor { get; init; } = Color.White;

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        var brush = Brush.Shared;
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        var size = area.Size;
        if (Shadow > 0) Rounded(canvas, size, 0, ShadowDrop, brush.Soft(Color.Black.WithAlpha(Shadow * tint.Color.A)));
        // It reaches a little below the surface, so that nothing shines through between them.
        if (BorderWidth > 0) Rounded(canvas, size, -BorderWidth / 2, 0, brush.Line(tint.Of(BorderColor), BorderWidth + 1));
        Rounded(canvas, size, 0, 0, Top == Bottom ? brush.Fill(tint.Of(Top)) : brush.Gradient(tint.Of(Top), tint.Of(Bottom), size.Height));
        if (Edge > 0)
        {
            var light = Color.White.WithAlpha(Edge * tint.Color.A);
            Rounded(canvas, size, EdgeInset, 0, brush.Gradient(light, light.WithAlpha(0), size.Height, EdgeWidth));
        }
        canvas.Restore();
    }

    private void Rounded(SKCanvas canvas, SKSize size, float inset, float drop, SKPaint paint)
    {
        var (width, height) = (size.Width - 2 * inset, size.Height - 2 * inset);
        var radius = Math.Min(Math.Min(Radius, Math.Min(size.Width, size.Height) / 2) - inset, Math.Min(width, height) / 2);
        canvas.DrawRoundRect(inset, inset + drop, width, height, radius, radius, paint);
    }
}
