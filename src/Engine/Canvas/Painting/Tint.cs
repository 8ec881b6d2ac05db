namespace Skirmish.Engine.Canvas.Painting;

/// What a graphic does to the colours of the thing that it shows: multiplied, and grey as far as its material says.
public readonly record struct Tint(Color Color, float Grey)
{
    /// The value of a material that takes the colours away, from 0 to 1.
    public const string Luminance = "_HasLuminance";

    public static readonly Tint None = new(Color.White, 0);

    // How light the colours appear; and greys lean to the blue of the surfaces around them.
    private static readonly Color light = new(0.2126f, 0.7152f, 0.0722f), grey = Color.Hex("#AEB5C8");

    public Color Of(Color color)
    {
        var tinted = color * Color;
        if (Grey <= 0) return tinted;
        return Color.Lerp(tinted, grey.Times(tinted.R * light.R + tinted.G * light.G + tinted.B * light.B).WithAlpha(tinted.A), Grey);
    }

    /// The same as `Of`, as a table of what each part of a new colour takes from red, green, blue and alpha.
    internal float[] Matrix
    {
        get
        {
            var (r, g, b) = (Of(new Color(1, 0, 0)), Of(new Color(0, 1, 0)), Of(new Color(0, 0, 1)));
            return [r.R, g.R, b.R, 0, 0, r.G, g.G, b.G, 0, 0, r.B, g.B, b.B, 0, 0, 0, 0, 0, Color.A, 0];
        }
    }
}
