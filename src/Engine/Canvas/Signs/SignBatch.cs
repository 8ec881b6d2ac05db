using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Signs;

/// <summary>Draws consecutive signs from a <see cref="SignAtlas"/> with one draw call.</summary>
internal sealed class SignBatch(GRContext? gpu) : IDisposable
{
    private readonly SignAtlas atlas = new(gpu);
    private readonly SpriteBatch sprites = new();

    public void BeginFrame() => atlas.BeginFrame();

    /// <summary>
    /// Adds a whole sign, or nothing if part of it must be painted directly: masks, particles, custom or very large graphics,
    /// and children that are stretched, mirrored or tilted.
    /// </summary>
    public bool TryAdd(Sign sign, Matrix3x2 signToPixels)
    {
        var count = sprites.Count;
        if (TryAdd(sign.Object, signToPixels, alpha: 1)) return true;
        sprites.Truncate(count);
        return false;
    }

    public void Flush(SKCanvas canvas)
    {
        if (sprites.Count > 0) sprites.Flush(canvas, atlas.Image);
    }

    public void Dispose() => atlas.Dispose();

    private bool TryAdd(SceneObject sceneObject, in Matrix3x2 toPixels, float alpha)
    {
        alpha *= TreePainter.AlphaOf(sceneObject);
        if (alpha <= 0) return true;
        foreach (var component in sceneObject.ComponentList)
        {
            if (!component.IsRunning) continue;
            if (component is Graphic graphic ? !TryAdd(graphic, toPixels, alpha) : component is Mask or Particles) return false;
        }
        foreach (var child in sceneObject.ChildList)
        {
            if (!TreePainter.IsPaintedWithParent(child)) continue;
            if (ToParent(child.Transform) is not { } toParent || !TryAdd(child, toParent * toPixels, alpha)) return false;
        }
        return true;
    }

    private bool TryAdd(Graphic graphic, in Matrix3x2 toPixels, float alpha)
    {
        var xAxis = new Vector2(toPixels.M11, toPixels.M12);
        if (!GraphicAppearance.TryGet(graphic, out var appearance, out var color)) return false;
        if (atlas.GetCell(graphic, appearance, xAxis.Length()) is not { } cell) return false;

        var rect = graphic.Transform.Rect;
        var corner = Vector2.Transform(new Vector2(rect.Left + cell.Origin.X, rect.Top - cell.Origin.Y), toPixels);
        xAxis /= cell.Density;
        sprites.Add(
            cell.Region, new SKRotationScaleMatrix(xAxis.X, xAxis.Y, corner.X, corner.Y), color.WithAlpha(color.A * alpha));
        return true;
    }

    // Null unless the transform is a rotation in the plane with a uniform scale, which is all that a sprite batch can draw.
    private static Matrix3x2? ToParent(Transform transform)
    {
        var (rotation, scale, position) = (transform.LocalRotation, transform.LocalScale, transform.LocalPosition);
        if (scale.X != scale.Y || Math.Abs(rotation.X) + Math.Abs(rotation.Y) > 1e-5f) return null;
        var (cos, sin) = ((1 - 2 * rotation.Z * rotation.Z) * scale.X, 2 * rotation.Z * rotation.W * scale.X);
        return new Matrix3x2(cos, sin, -sin, cos, position.X, position.Y);
    }
}
