using SkiaSharp;
using SkiaSharp.HarfBuzz;
using HarfBuzz = HarfBuzzSharp;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>A font file loaded for shaping and drawing. Metrics are fractions of the font size.</summary>
public sealed class Font
{
    private readonly SKFont skiaFont;

    internal Font(string name, SKTypeface typeface)
    {
        Name = name;
        Typeface = typeface;
        Bold = Italic = this;

        // HarfBuzz keeps the stream open for the shaper's lifetime and closes it afterwards.
        using var blob = typeface.OpenStream(out var index)?.ToHarfBuzzBlob() ?? HarfBuzz.Blob.Empty;
        using var face = new HarfBuzz.Face(blob, index);
        UnitsPerEm = Math.Max(typeface.UnitsPerEm, 1);
        Shaper = new HarfBuzz.Font(face);
        Shaper.SetScale(UnitsPerEm, UnitsPerEm);
        Shaper.SetFunctionsOpenType();

        // Without hinting, glyphs scale linearly, so one measurement is valid at every size.
        skiaFont = new SKFont(typeface, UnitsPerEm)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };
        var metrics = skiaFont.Metrics;
        Ascent = -metrics.Ascent / UnitsPerEm;
        Descent = metrics.Descent / UnitsPerEm;
        UnderlineY = (metrics.UnderlinePosition ?? UnitsPerEm * 0.1f) / UnitsPerEm;
        UnderlineHeight = (metrics.UnderlineThickness ?? UnitsPerEm * 0.07f) / UnitsPerEm;
    }

    public string Name { get; }

    /// <summary>The variant that the bold tag selects.</summary>
    public Font Bold { get; internal set; }
    public Font Italic { get; internal set; }

    internal SKTypeface Typeface { get; }
    internal HarfBuzz.Font Shaper { get; }
    internal int UnitsPerEm { get; }

    /// <summary>The distance from the top of a line to its baseline.</summary>
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float UnderlineY { get; }
    internal float UnderlineHeight { get; }

    internal bool HasGlyph(int character) => skiaFont.ContainsGlyph(character);

    internal SKFont GetSkiaFont(float size)
    {
        skiaFont.Size = size;
        return skiaFont;
    }

    public override string ToString() => Name;
}
