using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// A rounded surface: what panels, bars, buttons and cards are made of. It takes any size.
public sealed record Plate(Color Top, Color Bottom) : Sprite("Plate")
{
    public Plate(Color color) : this(color, color)
    {
    }

    /// Of the corners; more than half the height makes a pill.
    public float Radius { get; init; } = 36;

    /// How bright the thin inner edge is at the top.
    public float Edge { get; init; }

    /// How dark the soft shadow below is.
    public float Shadow { get; init; }

    /// How high the darker side is that shows below the face, and makes it look thick.
    public float Lip { get; init; }

    /// How bright the reflection on the upper half is.
    public float Gloss { get; init; }

    /// A line around it all.
    public float BorderWidth { get; init; }
    public Color BorderColor { get; init; } = Color.White;

    internal override bool IsTintMultiplied => Edge == 0 && Gloss == 0 && Lip == 0;

    protected internal override SKRect Bounds(SKRect area)
    {
        var margin = BorderWidth + (Shadow > 0 ? PlateShader.ShadowReach : 1);
        area.Inflate(margin, margin);
        return area with { Bottom = area.Bottom + (Shadow > 0 ? PlateShader.ShadowDrop : 0) };
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.DrawRect(Bounds(SKRect.Create(area.Size)), PlateShader.Shared.Paint(this, area.Size, tint, canvas.PixelsPerUnit));
        canvas.Restore();
    }
}
