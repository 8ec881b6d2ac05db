/*
 * Draws decorative pictures in code, from SVG paths and gradients. Each kind passes a key, a size
 * and a drawing routine to Once, which runs the routine on the first request and then returns the
 * stored picture. The routines work in units, which the density given to Once turns into pixels.
 */
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Pictures that adorn a page, each drawn once. White ones take the colour of their image.
public static class Ornaments
{
    private static readonly HostLocal<Dictionary<object, Picture>> known = new(() => []);
    private static readonly Color ink = Color.Hex("#161E34"), clear = Color.White.WithAlpha(0);

    /// Bright in the middle, and gone at the edge.
    public static Picture Blur => Once("Blur", 256, 256, 1, canvas =>
        canvas.DrawPaint(Round(128, [.. Enumerable.Range(0, 9).Select(i => Color.White.WithAlpha(MathF.Pow(1 - i * i / 64f, 3)))])));

    /// <summary>
    /// The copy shares Blur's pixels and leaves the stored picture as it is, with IsLight false.
    /// </summary>
    public static Picture Glow => Blur with { IsLight = true };

    public static Picture Rays => Once("Rays", 1024, 1024, 1, canvas =>
    {
        var fading = Round(512, Color.White, Color.White.WithAlpha(0.7f), Color.White.WithAlpha(0.28f), clear);
        // Twenty steps of 18 degrees make a full turn, with rays 116 and 48 wide at their outer
        // end in turn.
        for (var i = 0; i < 20; i++)
        {
            var half = i % 2 == 0 ? 58 : 24;
            canvas.DrawPath(Path($"M512 512 L{512 - half} 0 h{2 * half} z"), fading);
            canvas.RotateDegrees(18, 512, 512);
        }
    }) with { IsLight = true };

    public static Picture Sparkle => Once("Sparkle", 128, 128, 1, canvas =>
    {
        canvas.DrawPaint(Round(64, Color.White.WithAlpha(0.6f), Color.White.WithAlpha(0.12f), clear));
        canvas.DrawPath(Path($"M64 0 Q70 58 120 64 Q70 70 64 128 Q58 70 8 64 Q58 58 64 0"), Fill(Color.White));
    });

    /// A tile of hexagons, some a little lighter than others.
    public static Picture Honeycomb => Once("Honeycomb", 416, 360, 1, canvas =>
    {
        // Four columns of 104 and four rows of 90 fill the tile. One more on each side completes
        // the hexagons cut by an edge, so that repeated tiles join up.
        for (var row = -1; row <= 4; row++)
            for (var column = -1; column <= 4; column++)
            {
                var (x, y) = (column * 104 + (row & 1) * 52, row * 90);
                // The masks treat row or column -1 like 3, and 4 like 0, so both parts of a cut
                // hexagon get one shade. Column 1 in row 2 gives 19 % 5 = 4, and so an alpha of 1.
                var light = ((column & 3) * 7 + (row & 3) * 5 + (column & 3) * (row & 3)) % 5;
                canvas.DrawPath(Path($"M{x} {y - 55} l47.5 27.5 v55 l-47.5 27.5 l-47.5 -27.5 v-55 z"), Fill(Color.White.WithAlpha(0.4f + light * 0.15f)));
            }
    });

    /// Two stripes of a market stall's roof.
    public static Picture Awning(Color first, Color second) => Once(("Awning", first, second), 180, 96, 2, canvas =>
    {
        // The edges at 0 and 180 cut the first colour in half, so that repeated tiles show whole
        // stripes.
        foreach (var (x, color) in new[] { (-45, first), (45, second), (135, first) })
        {
            var stripe = Path($"M{x} 6 h90 v38 a45 30 0 0 1 -90 0 z");
            canvas.Translate(0, 12);
            canvas.DrawPath(stripe, Fill(ink.WithAlpha(0.35f)));
            canvas.Translate(0, -12);
            canvas.DrawPath(stripe, Upright(6, 56, color * Color.Hex("#8F8FB8"), color));
            canvas.DrawPath(Path($"M{x + 90} 44 a45 30 0 0 1 -90 0"), Stroke(ink, 4));
        }
    });

    /// A band of cloth whose ends fold back and hang lower. The band is the upper four fifths.
    public static Picture Ribbon(Plate cloth, float width, float height) => Once(("Ribbon", cloth, width, height), width, height, 2, canvas =>
    {
        // At a height of 100, tail is 56, top 13, low 80 and foot 94, so the ends hang 14 below
        // the band. The width must exceed twice the tail, or the band's sides would cross.
        float tail = height * 0.56f, fold = height * 0.3f, bow = height * 0.07f, top = 6 + bow, low = height * 0.8f, foot = height - 6;
        var (deep, line) = (cloth.Bottom * Color.Lerp(cloth.Bottom, Color.White, 0.5f), Stroke(ink, 9));
        for (var side = 0; side < 2; side++)
        {
            var upper = top + foot - low;
            var end = Path($"M{tail + fold} {upper - 4} L6 {upper + 4} L{tail * 0.45f} {(upper + foot) / 2 + 2} L10 {foot} L{tail + fold} {foot - 6} z");
            canvas.DrawPath(end, line);
            canvas.DrawPath(end, Upright(upper, foot, cloth.Bottom, deep.Times(0.85f)));
            canvas.DrawPath(Path($"M{tail} {low} L{tail + fold} {foot - 6} V{low - 12} z"), Fill(deep.Times(0.42f)));
            // Mirrors the canvas at its middle, so that the second pass draws the right end. The
            // second mirroring cancels the first before the band is drawn.
            canvas.Scale(-1, 1, width / 2, 0);
        }
        // A quadratic curve rises half as far as its control point, so 2 * bow lifts the middle by
        // bow, up to y = 6.
        var band = Path($"M{tail} {top} Q{width / 2} {top - 2 * bow} {width - tail} {top} V{low} Q{width / 2} {low - 2 * bow} {tail} {low} z");
        canvas.DrawPath(band, line);
        canvas.DrawPath(band, Upright(0, low, cloth.Top, cloth.Bottom));
        canvas.ClipPath(band, antialias: true);
        var sheen = Fill(Color.White);
        sheen.Shader = SKShader.CreateLinearGradient(new SKPoint(tail, 0), new SKPoint(width - tail, 0),
            [deep.WithAlpha(0.6f), cloth.Top.WithAlpha(0), Color.White.WithAlpha(0.16f), cloth.Top.WithAlpha(0), deep.WithAlpha(0.6f)],
            [0, 0.14f, 0.5f, 0.86f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPaint(sheen);
        foreach (var y in (float[])[top + height * 0.055f, low - height * 0.055f])
            canvas.DrawPath(Path($"M{tail} {y} Q{width / 2} {y - 2 * bow} {width - tail} {y}"), Stroke(Color.Hex("#FFD65A"), height * 0.028f));
    });

    /// A flat strip with a notch in each end.
    public static Picture Pennant(Plate cloth, float width, float height) => Once(("Pennant", cloth, width, height), width, height, 2, canvas =>
    {
        var strip = Path($"M5 4 H{width - 5} L{width - height * 0.4f} {height / 2} L{width - 5} {height - 4} H5 L{height * 0.4f} {height / 2} z");
        canvas.DrawPath(strip, Stroke(ink, 8));
        canvas.DrawPath(strip, Upright(0, height, cloth.Top, cloth.Bottom));
    });

    /// A seal with many points.
    public static Picture Burst(Plate paper) => Badge("Burst", paper, 28, 0.84f);

    public static Picture Hexagon(Plate paper) => Badge("Hexagon", paper, 6, 1);

    /// <summary>
    /// The key holds only name and paper, so one name must keep the same corners and inner. Every
    /// second point lies at 86 * inner: 28 corners make 14 tips, and an inner of 1 gives a plain
    /// polygon.
    /// </summary>
    private static Picture Badge(string name, Plate paper, int corners, float inner) => Once((name, paper), 200, 200, 2, canvas =>
    {
        var points = Enumerable.Range(0, corners).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
            var radius = i % 2 == 0 ? 86 : 86 * inner;
            return FormattableString.Invariant($"{100 + sin * radius:F1} {100 - cos * radius:F1}");
        });
        var shape = Path($"M{string.Join(" L", points)} z");
        // Each layer hides the inner part of the one before. The hexagon's lines of 26 and 12
        // leave 7 of ink around 6 of pale rim.
        canvas.DrawPath(shape, Stroke(ink, inner < 1 ? 17 : 26));
        canvas.DrawPath(shape, Stroke(Color.Lerp(paper.Top, Color.White, 0.65f), inner < 1 ? 9 : 12));
        canvas.DrawPath(shape, Upright(14, 186, paper.Top, paper.Bottom));
    });

    /// <summary>
    /// A hit ignores the other arguments, so the key must contain all that changes the drawing.
    /// Strings, tuples and plates compare by value.
    /// </summary>
    private static Picture Once(object key, float width, float height, float density, Action<SKCanvas> draw) =>
        known.Value.TryGetValue(key, out var picture) ? picture : known.Value[key] = Picture.Drawn($"{key}", width, height, density, draw);

    /// <summary>
    /// The parameter type delays formatting until the invariant culture applies. A decimal comma
    /// would split one number into two in path data.
    /// </summary>
    private static SKPath Path(FormattableString data) => SKPath.ParseSvgPathData(FormattableString.Invariant(data));

    /// <summary>
    /// A new paint for each call, so a caller may hold several, or change one as Ribbon does for
    /// its sheen.
    /// </summary>
    private static SKPaint Fill(Color color) => new() { IsAntialias = true, Color = color };

    private static SKPaint Stroke(Color color, float width) =>
        new() { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round };

    private static SKPaint Upright(float from, float to, Color top, Color bottom) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new SKPoint(0, from), new SKPoint(0, to), [top, bottom], SKShaderTileMode.Clamp),
    };

    /// <summary>
    /// The colours are evenly spaced, and the last also fills all beyond the radius. Blur's fifth
    /// of nine, halfway out, has an alpha of 0.75^3, about 0.42.
    /// </summary>
    private static SKPaint Round(float radius, params Color[] colors) => new()
    {
        IsAntialias = true,
        IsDither = true,
        Shader = SKShader.CreateRadialGradient(new SKPoint(radius, radius), radius, Array.ConvertAll(colors, color => (SKColor)color), SKShaderTileMode.Clamp),
    };
}
