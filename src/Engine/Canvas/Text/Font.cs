using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Shapes = HarfBuzzSharp;

namespace Skirmish.Engine.Canvas.Text;

/// One font file, ready to shape text and to draw it. Its measures are parts of the text's size.
public sealed class Font
{
    private readonly SKFont pen;

    internal Font(string name, SKTypeface typeface)
    {
        Name = name;
        Typeface = typeface;
        Bold = Italic = this;

        // The shaper reads from the open file for as long as it lives, and closes it.
        using var blob = typeface.OpenStream(out var index)?.ToHarfBuzzBlob() ?? Shapes.Blob.Empty;
        using var face = new Shapes.Face(blob, index);
        UnitsPerEm = Math.Max(typeface.UnitsPerEm, 1);
        Shaper = new Shapes.Font(face);
        Shaper.SetScale(UnitsPerEm, UnitsPerEm);
        Shaper.SetFunctionsOpenType();

        // Without hinting every size is the same shape, so what was measured once is right at all sizes.
        pen = new SKFont(typeface, UnitsPerEm)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };
        var metrics = pen.Metrics;
        Ascent = -metrics.Ascent / UnitsPerEm;
        Descent = metrics.Descent / UnitsPerEm;
        UnderlineY = (metrics.UnderlinePosition ?? UnitsPerEm * 0.1f) / UnitsPerEm;
        UnderlineHeight = (metrics.UnderlineThickness ?? UnitsPerEm * 0.07f) / UnitsPerEm;
    }

    public string Name { get; }

    /// What `<b>` and `<i>` turn this font into.
    public Font Bold { get; internal set; }
    public Font Italic { get; internal set; }

    internal SKTypeface Typeface { get; }
    internal Shapes.Font Shaper { get; }
    internal int UnitsPerEm { get; }

    /// From the top of a line to where the letters stand, and from there to its bottom.
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float UnderlineY { get; }
    internal float UnderlineHeight { get; }

    internal bool Has(int character) => pen.ContainsGlyph(character);

    internal SKFont At(float size)
    {
        pen.Size = size;
        return pen;
    }

    public override string ToString() => Name;
}
