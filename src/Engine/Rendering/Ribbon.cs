/*
 * Builds a camera-facing strip of quads along a polyline, with width and color running from the
 * first point to the last by distance travelled. Each point yields a left and a right corner, and
 * joins them to the previous pair.
 */
namespace Skirmish.Engine.Rendering;

/// Draws a band through points, turned to the eye.
internal static class Ribbon
{
    public static float Length(ReadOnlySpan<Vector3> points)
    {
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        return length;
    }

    public static void Draw(
        EffectList into, in Eye eye, ReadOnlySpan<Vector3> points, float startWidth, float endWidth, Gradient colors)
    {
        var whole = Length(points);
        var passed = 0f;
        EffectCorner left = default, right = default;
        // A total length of 0 draws nothing, which also keeps the division below valid.
        for (var i = 0; i < points.Length && whole > 0; i++)
        {
            // End points stand in for their missing neighbor, so the first step adds 0. Points at
            // 0, 1 and 4 give parts 0, 0.25 and 1.
            var (before, after) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 1, points.Length - 1)]);
            passed += Vector3.Distance(before, points[i]);
            var part = passed / whole;
            var half = Math.Max(startWidth + (endWidth - startWidth) * part, 0.0001f) / 2;
            var side = Vector3.Cross(after - before, eye.Position - points[i]);
            // Where the band points straight at the eye, the side stays zero and both corners
            // meet.
            if (side.LengthSquared() > 0) side = Vector3.Normalize(side) * half;

            var ink = FourBytes.Of(colors.At(part));
            var nextLeft = new EffectCorner(points[i] - side, ink, new(0, -1), default, (float)EffectShape.Band);
            var nextRight = new EffectCorner(points[i] + side, ink, new(0, 1), default, (float)EffectShape.Band);
            if (i > 0) into.Add(left, right, nextRight, nextLeft);
            (left, right) = (nextLeft, nextRight);
        }
    }
}
