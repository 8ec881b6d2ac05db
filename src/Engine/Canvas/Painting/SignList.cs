/*
 * Each Paint has Find rebuild the list of visible signs with their window position and scale,
 * sorted from far to near, and then paints them in that order so that near ones cover far ones.
 */
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Draws the signs that the main camera sees, the nearest last.
internal sealed class SignList
{
    private const float PageUnitsPerWorldUnit = 100;

    private readonly List<Sign> signs = [];
    private readonly List<(Sign Sign, Vector3 Place, float Scale)> seen = [];

    public void Add(Sign sign) => signs.Add(sign);
    public void Remove(Sign sign) => signs.Remove(sign);

    public void Paint(SKCanvas canvas, TreePainter painter)
    {
        if (signs.Count == 0 || Camera.Main is not { } camera) return;
        Find(camera);
        foreach (var (sign, place, scale) in seen)
        {
            // Whatever its parents do, it stands upright.
            var rect = sign.Transform;
            // A quaternion and its negative are the same rotation, hence Abs; deviations below
            // about half a degree are left alone.
            if (Math.Abs(Quaternion.Dot(rect.Rotation, Quaternion.Identity)) < 0.99999f) rect.Rotation = Quaternion.Identity;
            // Undoes the sign's own placement, then scales, flips y and moves to the window point.
            // A sign without an inverse is skipped.
            if (Matrix3x2.Invert(rect.OnPlane, out var toSign))
                painter.Paint(canvas, sign.Object, toSign * new Matrix3x2(scale, 0, 0, -scale, place.X, place.Y));
        }
        canvas.ResetMatrix();
    }

    private void Find(Camera camera)
    {
        seen.Clear();
        var canvases = Host.Current.Canvases;
        var window = canvases.WindowSize;
        foreach (var sign in signs)
        {
            if ((camera.Layers >> sign.Object.Layer & 1) == 0) continue;
            var point = sign.Transform.Position;
            var place = camera.ToScreen(point);
            // In a window 1000 wide, points from -250 to 1250 pass, as a sign can reach in from
            // outside.
            if (place.Z <= 0 || place.X < -window.X / 4 || place.X > window.X * 5 / 4 || place.Y < 0 || place.Y > window.Y * 5 / 4) continue;
            var unit = Vector3.Distance(camera.ToScreen(point + camera.Transform.Up), place) / PageUnitsPerWorldUnit;
            // The minimum applies before the sign's own scale, so a sign at half scale may still
            // shrink to half of it.
            seen.Add((sign, place, Math.Max(unit, sign.LeastScale * canvases.PixelsPerUnit) * sign.Transform.LocalScale.X));
        }
        seen.Sort(static (a, b) => b.Place.Z.CompareTo(a.Place.Z));
    }
}
