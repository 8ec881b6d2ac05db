/*
 * Builds an arrow from ribbons along a path. Draw drops the path's end to leave room for the head,
 * then lays four passes over each other: shadow, rim, white line and colors. The later passes are
 * narrower, so an edge of the earlier ones stays visible.
 */
namespace Skirmish.Engine.Rendering;

/// Draws a broad band with a head, turned to the eye, on its shadow and within a dark and a white line.
internal static class Arrow
{
    private const float Line = 0.055f;

    public static void Draw(EffectList into, in Eye eye, ReadOnlySpan<Vector3> points, WorldLine look)
    {
        var tip = points[^1];
        var last = points.Length - 1;
        while (last > 0 && Vector3.Distance(points[last], tip) < look.HeadLength * 1.1f) last--;
        // Reached with only the first point left, too near the tip for a head. A single point, at
        // distance 0, also ends here, before points[1] is read.
        if (Vector3.Distance(points[last], tip) < look.HeadLength) return;
        var forward = Vector3.Normalize(tip - points[last]);
        var neck = tip - forward * look.HeadLength;

        // Points 0 to last, and one more slot for the neck.
        Span<Vector3> shaft = stackalloc Vector3[last + 2];
        var shadow = new Vector3(0.14f, -0.18f, 0);
        foreach (var (colors, more, shift) in (ReadOnlySpan<(Gradient, float, Vector3)>)[
            (look.Rim.WithAlpha(0.25f), 2 * Line, shadow), (look.Rim, 2 * Line, default), (Color.White, Line, default), (look.Colors, 0, default)])
        {
            for (var i = 0; i <= last; i++) shaft[i] = points[i] + shift;
            shaft[0] -= Vector3.Normalize(points[1] - points[0]) * more;
            shaft[^1] = neck - forward * more + shift;
            Ribbon.Draw(into, eye, shaft, look.StartWidth + 2 * more, look.EndWidth + 2 * more, colors);
            Ribbon.Draw(into, eye, [shaft[^1] - forward * 0.01f, tip + forward * more * 2 + shift], look.HeadLength * 1.2f + 3.6f * more, 0, colors.At(1));
        }
    }
}
