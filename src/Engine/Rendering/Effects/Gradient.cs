/*
 * Maps a position to a color by finding the first stop at or after it and blending from the stop
 * before.
 */
namespace Skirmish.Engine.Rendering.Effects;

/// <summary>Color stops at ascending positions from 0 to 1.</summary>
public sealed class Gradient(params (float At, Color Color)[] stops)
{
    /// <summary>Spaces the colors evenly.</summary>
    public static Gradient Of(params ReadOnlySpan<Color> colors)
    {
        var stops = new (float, Color)[colors.Length];
        // Three colors land at 0, 0.5 and 1; the maximum avoids 0 / 0 for one color.
        for (var i = 0; i < stops.Length; i++) stops[i] = (i / Math.Max(1f, stops.Length - 1), colors[i]);
        return new Gradient(stops);
    }

    public static implicit operator Gradient(Color color) => new((0, color));

    public bool IsConstant => stops.Length == 1;

    public Color Evaluate(float position)
    {
        for (var next = 0; next < stops.Length; next++)
        {
            if (stops[next].At < position) continue;
            if (next == 0) break;
            var (from, to) = (stops[next - 1], stops[next]);
            // The divisor is positive, because from.At < position <= to.At even where stops
            // coincide.
            return Color.Lerp(from.Color, to.Color, (position - from.At) / (to.At - from.At));
        }
        return position <= stops[0].At ? stops[0].Color : stops[^1].Color;
    }
}
