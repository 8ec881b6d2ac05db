/*
 * Turns a polyline into bands between neighboring points, with width and color following the
 * fraction of the length covered so far.
 */
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

/// <summary>Draws a camera-facing strip through points.</summary>
internal static class Ribbon
{
    public static float Length(ReadOnlySpan<Vector3> points)
    {
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        return length;
    }

    public static void Draw(
        EffectList effects, in CameraView view, ReadOnlySpan<Vector3> points, float startWidth, float endWidth, Gradient colors,
        Color? overrideColor = null)
    {
        var totalLength = Length(points);
        var distance = 0f;
        var (lastSide, lastColor) = (Vector3.Zero, 0u);
        // A total length of zero, as with one point or only coinciding points, draws nothing and
        // avoids dividing by zero.
        for (var i = 0; i < points.Length && totalLength > 0; i++)
        {
            // The end points stand in for their missing neighbor, so their direction comes from
            // one segment.
            var (before, after) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 1, points.Length - 1)]);
            distance += Vector3.Distance(before, points[i]);
            var progress = distance / totalLength;
            var halfWidth = Math.Max(startWidth + (endWidth - startWidth) * progress, 0.0001f) / 2;
            // Perpendicular to both the strip and the line of sight. It is zero when the strip
            // points straight at the camera, and the strip then has no width there.
            var side = Vector3.Cross(after - before, view.Position - points[i]);
            if (side.LengthSquared() > 0) side = Vector3.Normalize(side) * halfWidth;

            var packedColor = Byte4.Pack(overrideColor ?? colors.Evaluate(progress));
            if (i > 0) effects.AddBand(points[i - 1], lastSide, lastColor, points[i], side, packedColor);
            (lastSide, lastColor) = (side, packedColor);
        }
    }
}
