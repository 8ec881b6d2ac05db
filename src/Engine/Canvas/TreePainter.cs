using SkiaSharp;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas;

/// <summary>Paints controls in tree order, applying their ancestors' group alpha, masks and press animation.</summary>
internal sealed class TreePainter
{
    private static readonly SKRect unbounded = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private readonly ParticlePainter particlePainter = new();

    public void Paint(SKCanvas canvas, DrawOrder root, Matrix3x2 toPixels)
    {
        var alpha = 1f;
        for (var ancestor = root.Object.Parent; ancestor != null; ancestor = ancestor.Parent) alpha *= AlphaOf(ancestor);
        Paint(canvas, root.Object, toPixels, alpha);
    }

    public void Paint(SKCanvas canvas, SceneObject sceneObject, Matrix3x2 toPixels, float alpha = 1)
    {
        alpha *= AlphaOf(sceneObject);
        if (alpha <= 0) return;
        var saveCount = canvas.SaveCount;
        if (alpha < 1)
        {
            // A layer's cost grows with its area, so it covers only the subtree.
            canvas.ResetMatrix();
            canvas.SaveLayer(PixelBounds(sceneObject, toPixels), PaintCache.Shared.Layer(alpha));
        }
        toPixels = WithPressAnimation(sceneObject, toPixels);
        foreach (var component in sceneObject.ComponentList)
        {
            if (!component.IsRunning) continue;
            if (component is Graphic graphic)
            {
                canvas.SetMatrix(FromTopLeft(graphic.Transform, toPixels));
                PaintOrDisable(canvas, graphic);
            }
            if (component is Particles particles) particlePainter.Paint(canvas, particles, toPixels);
            if (component is Mask mask)
            {
                canvas.Save();
                canvas.SetMatrix(FromTopLeft(mask.Transform, toPixels));
                mask.Clip(canvas);
            }
        }
        foreach (var child in sceneObject.ChildList)
            if (IsPaintedWithParent(child)) Paint(canvas, child, toPixels);
        canvas.RestoreToCount(saveCount);
    }

    public static bool IsPaintedWithParent(SceneObject child) => child.IsActiveSelf && !DrawOrder.IsActiveOn(child);

    public static float AlphaOf(SceneObject sceneObject) =>
        sceneObject.GetComponent<ControlGroup>() is { IsEnabled: true } group ? Math.Clamp(group.Alpha, 0, 1) : 1;

    /// <summary>A graphic that throws is logged and disabled, because it would fail again in every frame.</summary>
    public static void PaintOrDisable(SKCanvas canvas, Graphic graphic)
    {
        try { graphic.Paint(canvas); }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"{graphic.Object.Path} cannot be drawn");
            graphic.IsEnabled = false;
        }
    }

    /// <summary>A graphic that fails to measure itself counts as unbounded; painting it reports the error.</summary>
    public static SKRect BoundsOf(Graphic graphic)
    {
        try { return graphic.PaintBounds; }
        catch (Exception) { return unbounded; }
    }

    private static SKRect PixelBounds(SceneObject sceneObject, Matrix3x2 toPixels)
    {
        toPixels = WithPressAnimation(sceneObject, toPixels);
        var bounds = SKRect.Empty;
        foreach (var component in sceneObject.ComponentList)
        {
            if (!component.IsRunning) continue;
            if (component is Particles { Simulation.Alive.Length: > 0 }) return unbounded;
            // One more pixel for antialiasing.
            if (component is Graphic graphic)
                bounds = Union(bounds, SKRect.Inflate(FromTopLeft(graphic.Transform, toPixels).MapRect(BoundsOf(graphic)), 1, 1));
        }
        foreach (var child in sceneObject.ChildList)
            if (IsPaintedWithParent(child)) bounds = Union(bounds, PixelBounds(child, toPixels));
        return bounds;
    }

    private static SKRect Union(SKRect a, SKRect b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRect.Union(a, b);

    private static Matrix3x2 WithPressAnimation(SceneObject sceneObject, Matrix3x2 toPixels) =>
        sceneObject.GetComponent<InteractiveControl>() is { PressProgress: > 0 } pressed
            ? toPixels * pressed.GetPressTransform(toPixels) : toPixels;

    private static SKMatrix FromTopLeft(RectTransform rect, Matrix3x2 toPixels)
    {
        var area = rect.Rect;
        var matrix = new Matrix3x2(1, 0, 0, -1, area.Left, area.Top) * rect.LocalToCanvasPlane * toPixels;
        return new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
    }
}
