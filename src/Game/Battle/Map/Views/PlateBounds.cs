/*
 * Projects a centre point to the screen and lays a rectangle around it, scaled by how many pixels
 * a world unit covers at that point.
 */
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Map.Views;

/// <summary>The areas of signs and of objects in the window, in pixels.</summary>
internal static class PlateBounds
{
    private const float SignUnitsPerWorldUnit = 100;

    /// <param name="size">In sign units.</param>
    public static RectangleF OfSign(Camera camera, Sign sign, Vector3 center, Vector2 size) =>
        Around(camera, center, size * SignScale(camera, sign, center));

    /// <param name="size">In world units.</param>
    public static RectangleF OfObject(Camera camera, Vector3 center, Vector2 size) =>
        Around(camera, center, size * PixelsPerWorldUnit(camera, center));

    public static float PixelsPerWorldUnit(Camera camera, Vector3 position) =>
        Vector3.Distance(camera.WorldToScreen(position + camera.Transform.Up), camera.WorldToScreen(position));

    /// <summary>
    /// At 50 pixels per world unit, a sign unit is 50 / 100 = 0.5 pixels. A larger minimum takes
    /// over, so distant signs stop shrinking.
    /// </summary>
    private static float SignScale(Camera camera, Sign sign, Vector3 position) => Math.Max(
        PixelsPerWorldUnit(camera, position) / SignUnitsPerWorldUnit, sign.MinScale * Host.Current.Canvases.PixelsPerUnit);

    private static RectangleF Around(Camera camera, Vector3 center, Vector2 pixelSize)
    {
        // The projected point is the middle, so half the size leads to the corner.
        var min = camera.WorldToScreen(center).AsVector2() - pixelSize / 2;
        return new RectangleF(min.X, min.Y, pixelSize.X, pixelSize.Y);
    }
}
