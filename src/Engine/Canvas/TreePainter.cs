using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas;

/// Draws controls in the order of their tree, with what their parents do to them: fade, clip, sink under a finger.
internal sealed class TreePainter
{
    private readonly ParticlePainter particlePainter = new();

    public void Paint(SKCanvas canvas, DrawOrder sheet, Matrix3x2 toPixels)
    {
        var alpha = 1f;
        for (var above = sheet.Object.Parent; above != null; above = above.Parent) alpha *= AlphaOf(above);
        Paint(canvas, sheet.Object, toPixels, alpha);
    }

    public void Paint(SKCanvas canvas, SceneObject sceneObject, Matrix3x2 toPixels, float alpha = 1)
    {
        alpha *= AlphaOf(sceneObject);
        if (alpha <= 0) return;
        var layers = canvas.SaveCount;
        if (alpha < 1) canvas.SaveLayer(Brush.Shared.Layer(alpha));
        if (sceneObject.Get<InteractiveControl>() is { Depth: > 0 } pressed) toPixels *= pressed.Sunk(toPixels);
        foreach (var component in sceneObject.ComponentList)
        {
            if (!component.IsRunning) continue;
            if (component is Graphic graphic) Paint(canvas, graphic, toPixels);
            if (component is Particles particles) particlePainter.Paint(canvas, particles, toPixels);
            if (component is Mask mask)
            {
                canvas.Save();
                canvas.SetMatrix(FromTopLeft(mask.Transform, toPixels));
                mask.Clip(canvas);
            }
        }
        foreach (var child in sceneObject.ChildList)
            if (child.IsActiveItself && !DrawOrder.IsOn(child)) Paint(canvas, child, toPixels);
        canvas.RestoreToCount(layers);
    }

    private static void Paint(SKCanvas canvas, Graphic graphic, Matrix3x2 toPixels)
    {
        canvas.SetMatrix(FromTopLeft(graphic.Transform, toPixels));
        try { graphic.Paint(canvas); }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"{graphic.Object.Path} cannot be drawn");
            // The rest of the page goes on without it: the next frame would fail alike.
            graphic.IsEnabled = false;
        }
    }

    private static float AlphaOf(SceneObject sceneObject) =>
        sceneObject.Get<ControlGroup>() is { IsEnabled: true } group ? Math.Clamp(group.Alpha, 0, 1) : 1;

    private static SKMatrix FromTopLeft(RectTransform rect, Matrix3x2 toPixels)
    {
        var area = rect.Rect;
        var matrix = new Matrix3x2(1, 0, 0, -1, area.Left, area.Top) * rect.OnPlane * toPixels;
        return new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
    }
}
