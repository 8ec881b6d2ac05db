namespace Skirmish.Engine.Canvas.Painting;

/// <summary>A color to multiply with, followed by desaturation from 0 to 1.</summary>
public readonly record struct Tint(Color Color, float Desaturation)
{
    /// <summary>The name of the material value that desaturates a graphic, 0 to 1.</summary>
    public const string DesaturationKey = "_HasLuminance";

    public static readonly Tint None = new(Color.White, 0);

    // Rec. 709 luminance weights, and the bluish grey that white desaturates to.
    private static readonly Color weights = new(0.2126f, 0.7152f, 0.0722f), grey = Color.Hex("#AEB5C8");

    public Color Apply(Color color)
    {
        var tinted = color * Color;
        if (Desaturation <= 0) return tinted;
        var luminance = tinted.R * weights.R + tinted.G * weights.G + tinted.B * weights.B;
        return Color.Lerp(tinted, grey.MultiplyRgb(luminance).WithAlpha(tinted.A), Desaturation);
    }

    /// <summary><see cref="Apply"/> as a 4 x 5 color matrix.</summary>
    internal float[] Matrix
    {
        get
        {
            var (r, g, b) = (Apply(new Color(1, 0, 0)), Apply(new Color(0, 1, 0)), Apply(new Color(0, 0, 1)));
            return [r.R, g.R, b.R, 0, 0, r.G, g.G, b.G, 0, 0, r.B, g.B, b.B, 0, 0, 0, 0, 0, Color.A, 0];
        }
    }
}
