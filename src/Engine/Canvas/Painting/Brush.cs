using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// The paints that all graphics share, so that drawing leaves no garbage. What a method returns holds until the next call.
internal sealed class Brush
{
    private const int MostKept = 500;

    private static readonly HostLocal<Brush> shared = new(() => new Brush());

    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint picture = new() { IsAntialias = true };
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
