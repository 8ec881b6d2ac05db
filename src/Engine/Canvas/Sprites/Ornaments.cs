/*
 * Paints decorative bitmaps from SVG path data and keeps each one under a key, so that later
 * requests get the same picture. A public member passes its key, size and drawing callback to
 * Cached, which calls Picture.Rasterize only if the key is new. The callbacks layer their shapes
 * from back to front with the helpers of VectorDrawing. Rays is the exception: it is a mesh sprite
 * and bypasses the cache.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas.Text;
using static Skirmish.Engine.Canvas.Sprites.VectorDrawing;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>Decorative pictures, drawn on first use and cached. The white ones are meant to be tinted by their image.</summary>
public static class Ornaments
{
    /// <summary>
    /// Keys are strings or tuples. Both compare by value, as does the Plate record inside a tuple,
    /// so equal colors and sizes find the same picture.
    /// </summary>
    private static readonly HostLocal<Dictionary<object, Picture>> cache = new(() => []);
    private static readonly Color outline = TextOutline.Dark.Color;

    /// <summary>A soft white spot that fades to transparent at its edge.</summary>
    public static Picture Blur => Cached("Blur", 256, 256, 1, canvas =>
        canvas.Fill($"M0 0 H256 V256 H0 z", Radial(128, [.. Enumerable.Range(0, 9).Select(i => MathF.Pow(1 - i * i / 64f, 3))])));

    /// <summary>
    /// The copy shares the bitmap of Blur; only the blend mode used for painting differs.
    /// </summary>
    public static Picture Glow => Blur with { IsAdditive = true };

    public static LightRays Rays { get; } = new();

    public static Picture Sparkle => Cached("Sparkle", 128, 128, 1, canvas =>
    {
        canvas.Fill($"M0 0 H128 V128 H0 z", Radial(64, 0.6f, 0.12f, 0));
        canvas.Fill($"M64 0 Q70 58 120 64 Q70 70 64 128 Q58 70 8 64 Q58 58 64 0", Color.White);
    });

    /// <summary>A seamless tile of hexagons with varying opacity, for a <see cref="Pattern"/>.</summary>
    public static Picture Honeycomb => Cached("Honeycomb", 416, 360, 1, canvas =>
    {
        // Four columns of 104 and four rows of 90 make up the 416 x 360 tile. Column 4 and row 4
        // repeat column 0 and row 0 at the opposite edge, which completes the hexagons that are
        // cut there.
        for (var row = -1; row <= 4; row++)
            for (var column = -1; column <= 4; column++)
            {
                var (x, y) = (column * 104 + (row & 1) * 52, row * 90);
                // Masking with 3 gives wrapped cells the same shade, without which the seam would
                // show. Column 1, row 1 gives (7 + 5 + 1) % 5 = 3, an opacity of 0.85.
                var shade = ((column & 3) * 7 + (row & 3) * 5 + (column & 3) * (row & 3)) % 5;
                canvas.Fill(
                    $"M{x} {y - 55} l47.5 27.5 v55 l-47.5 27.5 l-47.5 -27.5 v-55 z", Color.White.WithAlpha(0.4f + shade * 0.15f));
            }
    });

    /// <summary>A seamless tile with two stripes of a shop awning.</summary>
    public static Picture Awning(Color first, Color second) => Cached(("Awning", first, second), 180, 96, 2, canvas =>
    {
        // The first color appears twice because its stripe is split by the tile's edge: its right
        // half is at 0 to 45, its left half at 135 to 180.
        foreach (var (x, color) in new[] { (-45, first), (45, second), (135, first) })
        {
            canvas.Fill(Stripe(x, 18), outline.WithAlpha(0.35f));
            canvas.Fill(Stripe(x, 6), Vertical(6, 56, color * Color.Hex("#8F8FB8"), color));
            canvas.Stroke($"M{x + 90} 44 a45 30 0 0 1 -90 0", outline, 4);
        }

        static FormattableString Stripe(int x, int y) => $"M{x} {y} h90 v38 a45 30 0 0 1 -90 0 z";
    });

    /// <summary>A title ribbon with folded ends. Its band takes the upper four fifths of the height.</summary>
    public static Picture Ribbon(Plate colors, float width, float height) =>
        Cached(("Ribbon", colors, width, height), width, height, 2, canvas => DrawRibbon(canvas, colors, width, height));

    /// <summary>A flat strip with a notch in each end.</summary>
    public static Picture Pennant(Plate colors, float width, float height) =>
        Cached(("Pennant", colors, width, height), width, height, 2, canvas =>
        {
            float right = width - 5, notch = height * 0.4f, middle = height / 2;
            FormattableString strip = $"M5 4 H{right} L{width - notch} {middle} L{right} {height - 4} H5 L{notch} {middle} z";
            // The fill covers the inner half of this stroke, so 4 units of outline remain, which
            // just fit the margin above and below.
            canvas.Stroke(strip, outline, 8);
            canvas.Fill(strip, Vertical(0, height, colors.Top, colors.Bottom));
        });

    /// <summary>A starburst badge.</summary>
    public static Picture Burst(Plate colors) => Badge("Burst", colors, corners: 28, innerRadius: 0.84f);

    public static Picture Hexagon(Plate colors) => Badge("Hexagon", colors, corners: 6, innerRadius: 1);

    /// <summary>
    /// The key omits the corners and the inner radius, so each name must stand for one fixed shape.
    /// </summary>
    private static Picture Badge(string name, Plate colors, int corners, float innerRadius) =>
        Cached((name, colors), 200, 200, 2, canvas => DrawBadge(canvas, colors, corners, innerRadius));

    private static void DrawBadge(SKCanvas canvas, Plate colors, int corners, float innerRadius)
    {
        // Points run clockwise from the top. Odd ones are pulled inwards, so 28 corners give 14
        // tips; an inner radius of 1 leaves a regular polygon.
        var points = Enumerable.Range(0, corners).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
            var radius = i % 2 == 0 ? 86 : 86 * innerRadius;
            // These numbers become text here, before VectorDrawing can format them, so they need
            // the invariant culture themselves. A decimal comma would split a coordinate in two.
            return FormattableString.Invariant($"{100 + sin * radius:F1} {100 - cos * radius:F1}");
        });
        FormattableString shape = $"M{string.Join(" L", points)} z";
        // Half of each stroke lies outside the shape. For the hexagon that is 13 units of outline
        // around a radius of 86, which reaches 99 of the 100 available, then 6 units of light rim
        // on top.
        canvas.Stroke(shape, outline, innerRadius < 1 ? 17 : 26);
        canvas.Stroke(shape, Color.Lerp(colors.Top, Color.White, 0.65f), innerRadius < 1 ? 9 : 12);
        canvas.Fill(shape, Vertical(14, 186, colors.Top, colors.Bottom));
    }

    private static void DrawRibbon(SKCanvas canvas, Plate colors, float width, float height)
    {
        // The ends are as high as the band but sit lower. A height of 100 puts the band's sides at
        // 13 to 80 and the ends at 27 to 94.
        float left = height * 0.56f, right = width - left, foldX = left + height * 0.3f, arch = height * 0.07f;
        float top = 6 + arch, bottom = height * 0.8f, endBottom = height - 6, endTop = top + endBottom - bottom;
        var dark = colors.Bottom * Color.Lerp(colors.Bottom, Color.White, 0.5f);

        var notchY = (endTop + endBottom) / 2 + 2;
        FormattableString end =
            $"M{foldX} {endTop - 4} L6 {endTop + 4} L{left * 0.45f} {notchY} L10 {endBottom} L{foldX} {endBottom - 6} z";
        // The ends come first so that the band covers their inner parts. Each pass finishes by
        // mirroring the canvas about its middle; the second mirroring cancels the first, so the
        // band is drawn unmirrored.
        for (var side = 0; side < 2; side++)
        {
            canvas.Stroke(end, outline, 9);
            canvas.Fill(end, Vertical(endTop, endBottom, colors.Bottom, dark.MultiplyRgb(0.85f)));
            canvas.Fill($"M{left} {bottom} L{foldX} {endBottom - 6} V{bottom - 12} z", dark.MultiplyRgb(0.42f));
            canvas.Scale(-1, 1, width / 2, 0);
        }

        FormattableString band = $"M{left} {top} {ArchTo(right, top)} V{bottom} {ArchTo(left, bottom)} z";
        canvas.Stroke(band, outline, 9);
        canvas.Fill(band, Vertical(0, bottom, colors.Top, colors.Bottom));
        canvas.Fill(band, SKShader.CreateLinearGradient(new SKPoint(left, 0), new SKPoint(right, 0),
            [dark.WithAlpha(0.6f), colors.Top.WithAlpha(0), Color.White.WithAlpha(0.16f), colors.Top.WithAlpha(0),
                dark.WithAlpha(0.6f)],
            [0, 0.14f, 0.5f, 0.86f, 1], SKShaderTileMode.Clamp));
        // The clip is not undone, so whatever is drawn from here on shows only inside the band.
        canvas.Clip(band);
        foreach (var y in (float[])[top + height * 0.055f, bottom - height * 0.055f])
            canvas.Stroke($"M{left} {y} {ArchTo(right, y)}", Color.Hex("#FFD65A"), height * 0.028f);

        // A quadratic curve rises half as far as its control point, so the middle is one arch
        // above the ends. This holds only if the curve starts at the same y, on the opposite side.
        FormattableString ArchTo(float x, float y) => $"Q{width / 2} {y - 2 * arch} {x} {y}";
    }

    /// <summary>
    /// For a known key the other arguments are ignored, so the key must contain everything that the
    /// drawing depends on.
    /// </summary>
    private static Picture Cached(object key, float width, float height, float density, Action<SKCanvas> draw) =>
        cache.Value.TryGetValue(key, out var picture)
            ? picture
            : cache.Value[key] = Picture.Rasterize($"{key}", width, height, density, draw);
}
