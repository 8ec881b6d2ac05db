using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// The paints that all graphics share, so that drawing leaves no garbage. What a method returns holds until the next call.
internal sealed class Brush
{
    private const float Softness = 9;
    private const int MostKept = 500;

    private static readonly HostLocal<Brush> shared = new(() => new Brush());

    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint soft = new() { IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Softness) };
    private readonly SKPaint shaded = new() { IsAntialias = true };
    private readonly SKPaint picture = new() { IsAntialias = true };
    private readonly Dictionary<(Color Top, Color Bottom, float Height), SKShader> gradients = [];
    private readonly Dictionary<Tint, SKColorFilter> filters = [];

    public static Brush Shared => shared.Value;

    public SKPaint Fill(Color color)
    {
        fill.Color = color;
        return fill;
    }

    public SKPaint Line(Color color, float width)
    {
        line.Color = color;
        line.StrokeWidth = width;
        return line;
    }

    /// For shadows: the edges run out softly.
    public SKPaint Soft(Color color)
    {
        soft.Color = color;
        return soft;
    }

    /// From one colour at y 0 to another at a height. As a line where a width is given.
    public SKPaint Gradient(Color top, Color bottom, float height, float lineWidth = 0)
    {
        if (!gradients.TryGetValue((top, bottom, height), out var gradient))
        {
            // Sizes that are animated would fill this up for ever.
            if (gradients.Count == MostKept) gradients.Clear();
            gradient = SKShader.CreateLinearGradient(default, new SKPoint(0, height), [top, bottom], SKShaderTileMode.Clamp);
            gradients.Add((top, bottom, height), gradient);
        }
        shaded.Shader = gradient;
        shaded.Style = lineWidth > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        shaded.StrokeWidth = lineWidth;
        return shaded;
    }

    /// For pictures, whose colours go through the tint.
    public SKPaint Picture(Tint tint)
    {
        picture.ColorFilter = tint == Tint.None ? null : Filter(tint);
        return picture;
    }

    private SKColorFilter Filter(Tint tint)
    {
        if (filters.TryGetValue(tint, out var filter)) return filter;
        if (filters.Count == MostKept) filters.Clear();
        return filters[tint] = SKColorFilter.CreateColorMatrix(tint.Matrix);
    }
}
