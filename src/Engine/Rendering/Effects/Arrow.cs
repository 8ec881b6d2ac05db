/*
 * Draws an arrow as two ribbons per layer, a shaft and a head that narrows to zero width. The
 * shaft is cut back once, then each layer rebuilds it from the points with its own margin and
 * offset, so wider layers painted first stay visible as rims.
 */
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

/// <summary>Draws a camera-facing arrow in four layers: drop shadow, dark outline, white outline and fill.</summary>
internal static class Arrow
{
    private const float OutlineWidth = 0.055f;

    public static void Draw(EffectList effects, in CameraView view, ReadOnlySpan<Vector3> points, WorldLine line)
    {
        var tip = points[^1];
        // Walks back to a point at least 1.1 head lengths from the tip, so the shaft ends behind
        // the head.
        var last = points.Length - 1;
        while (last > 0 && Vector3.Distance(points[last], tip) < line.HeadLength * 1.1f) last--;
        if (Vector3.Distance(points[last], tip) < line.HeadLength) return;
        var forward = Vector3.Normalize(tip - points[last]);
        var headBase = tip - forward * line.HeadLength;

        Span<Vector3> shaft = stackalloc Vector3[last + 2];
        var shadowOffset = new Vector3(0.14f, -0.18f, 0);
        // A null color uses the line's gradient.
        ReadOnlySpan<(Color? Color, float Margin, Vector3 Offset)> layers =
        [
            (line.OutlineColor.WithAlpha(0.25f), 2 * OutlineWidth, shadowOffset),
            (line.OutlineColor, 2 * OutlineWidth, default),
            (Color.White, OutlineWidth, default),
            (null, 0, default),
        ];
        foreach (var (color, margin, offset) in layers)
        {
            for (var i = 0; i <= last; i++) shaft[i] = points[i] + offset;
            // Lengthens the tail by the margin so that the outline also closes there.
            shaft[0] -= Vector3.Normalize(points[1] - points[0]) * margin;
            shaft[^1] = headBase - forward * margin + offset;
            Ribbon.Draw(effects, view, shaft, line.StartWidth + 2 * margin, line.EndWidth + 2 * margin, line.Colors, color);

            // The head starts 0.01 inside the shaft, which hides the seam.
            ReadOnlySpan<Vector3> head = [shaft[^1] - forward * 0.01f, tip + forward * margin * 2 + offset];
            Ribbon.Draw(effects, view, head, line.HeadLength * 1.2f + 3.6f * margin, 0, line.Colors,
                color ?? line.Colors.Evaluate(1));
        }
    }
}
