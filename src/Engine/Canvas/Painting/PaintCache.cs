using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>
/// Reusable Skia paints, so that drawing does not allocate. A returned paint is valid until the same method is called again.
/// </summary>
internal sealed class PaintCache
{
    private const int MaxCachedFilters = 500, SectorSteps = 720;

    private static readonly HostLocal<PaintCache> shared = new(() => new PaintCache());

    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint stroke = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint picture = new() { IsAntialias = true };
    private readonly SKPaint layer = new();
    private readonly Dictionary<Tint, SKColorFilter> filters = [];
    private readonly SKPath?[] sectors = new SKPath?[2 * SectorSteps + 1];

    public static PaintCache Shared => shared.Value;

    public SKPaint Fill(Color color)
    {
        fill.Color = color;
        return fill;
    }

    public SKPaint Stroke(Color color, float width)
    {
        stroke.Color = color;
        stroke.StrokeWidth = width;
        return stroke;
    }

    /// <summary>A paint that applies a tint to an image or shader.</summary>
    public SKPaint Picture(Tint tint, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        picture.BlendMode = blend;
        // Alpha goes through the paint; otherwise every step of a fade would need its own color filter.
        picture.Color = Color.Black.WithAlpha(tint.Color.A);
        var opaqueTint = tint with { Color = tint.Color.WithAlpha(1) };
        picture.ColorFilter = opaqueTint == Tint.None ? null : GetFilter(opaqueTint);
        return picture;
    }

    /// <summary>A paint for <c>SaveLayer</c> that fades the layer as a whole.</summary>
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

    private SKColorFilter GetFilter(Tint tint)
    {
        if (filters.TryGetValue(tint, out var filter)) return filter;
        if (filters.Count == MaxCachedFilters) filters.Clear();
        return filters[tint] = SKColorFilter.CreateColorMatrix(tint.Matrix);
    }
}
