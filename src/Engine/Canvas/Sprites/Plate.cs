using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>
/// A rounded rectangle with a vertical gradient, for panels, bars, buttons and cards. Lengths are in page units.
/// </summary>
public sealed record Plate(Color Top, Color Bottom) : Sprite("Plate")
{
    public Plate(Color color) : this(color, color)
    {
    }

    /// <summary>The corner radius, limited to half of the shorter side.</summary>
    public float Radius { get; init; } = 36;

    /// <summary>The strength of the thin highlight inside the top edge, 0 to 1.</summary>
    public float EdgeHighlight { get; init; }

    /// <summary>The opacity of the drop shadow, 0 to 1.</summary>
    public float ShadowOpacity { get; init; }

    /// <summary>The height of the darker strip at the bottom that makes the plate look raised.</summary>
    public float LipHeight { get; init; }

    /// <summary>The strength of the highlight on the upper half, 0 to 1.</summary>
    public float Gloss { get; init; }

    /// <summary>The border is drawn outside the rectangle.</summary>
    public float BorderWidth { get; init; }
    public Color BorderColor { get; init; } = Color.White;

    internal override bool IsTintMultiplied => EdgeHighlight == 0 && Gloss == 0 && LipHeight == 0;

    protected internal override SKRect Bounds(SKRect area)
    {
        var margin = BorderWidth + (ShadowOpacity > 0 ? PlateShader.ShadowBlur : 1);
        area.Inflate(margin, margin);
        return area with { Bottom = area.Bottom + (ShadowOpacity > 0 ? PlateShader.ShadowOffset : 0) };
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint)
    {
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.DrawRect(Bounds(SKRect.Create(area.Size)), PlateShader.Shared.Paint(this, area.Size, tint, canvas.PixelsPerUnit));
        canvas.Restore();
    }
}
