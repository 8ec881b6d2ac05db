using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// The paints that all graphics share, so that drawing leaves no garbage. What a method returns holds until the next call.
internal sealed class Brush
{
    private const int MostKept = 500, SectorSteps = 720;

    private static readonly HostLocal<Brush> shared = new(() => new Brush());

    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint picture = new() { IsAntialias = true };
    private readonly SKPaint layer = new();
    private readonly Dictionary<Tint, SKColorFilter> filters = [];
    private readonly SKPath?[] sectors = new SKPath?[2 * SectorSteps + 1];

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
    public SKPaint Picture(Tint tint, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        picture.BlendMode = blend;
        // Fading is left to the paint: it would need a filter for every step.
        picture.Color = Color.Black.WithAlpha(tint.Color.A);
        var hue = tint with { Color = tint.Color.WithAlpha(1) };
        picture.ColorFilter = hue == Tint.None ? null : Filter(hue);
        return picture;
    }

    /// For a layer that fades as one picture, so that nothing shines through what lies over it.
    public SKPaint Layer(float alpha)
    {
        layer.Color = Color.Black.WithAlpha(alpha);
        return layer;
    }

    /// <summary>A sector of the unit circle, clockwise from the top; <paramref name="turns"/> is in (-1, 1).</summary>
    public SKPath Sector(float turns)
    {
        var step = (int)(turns * SectorSteps);
        if (sectors[SectorSteps + step] is { } cached) return cached;
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, 0);
        builder.ArcTo(new SKRect(-1, -1, 1, 1), startAngle: -90, 360f * step / SectorSteps, forceMoveTo: false);
        builder.Close();
        return sectors[SectorSteps + step] = builder.Detach();
    }

    private SKColorFilter Filter(Tint tint)
    {
        if (filters.TryGetValue(tint, out var filter)) return filter;
        if (filters.Count == MostKept) filters.Clear();
        return filters[tint] = SKColorFilter.CreateColorMatrix(tint.Matrix);
    }
}
