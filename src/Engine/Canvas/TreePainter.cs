/*
 * Flattens scene objects into a list of paint steps and replays them on a Skia canvas. Add walks
 * depth first: it opens a layer for a faded object, lists its components, then its children, and
 * closes with one Restore per layer or clip. Clear comes before a new list is gathered, and Paint
 * replays the whole list or a range of it. Drawing steps carry complete matrices, so only layers
 * and clips carry over from one step to the next.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas;

/// <summary>
/// Paints controls in tree order, applying their ancestors' group alpha, masks and press animation. It first lists the steps, so
/// that unchanged ones can be skipped.
/// </summary>
internal sealed class TreePainter
{
    /// <summary>
    /// Stands for "could be anywhere", but is finite, so that it can still be mapped, inflated and
    /// joined with other bounds.
    /// </summary>
    private static readonly SKRect unbounded = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private readonly ParticlePainter particlePainter = new();
    private readonly List<PaintStep> steps = [];

    /// <summary>
    /// A view of the list's own storage: take it after the last Add, because a growing list moves
    /// to a new array.
    /// </summary>
    public ReadOnlySpan<PaintStep> Steps => CollectionsMarshal.AsSpan(steps);

    public void Clear() => steps.Clear();

    /// <summary>Adds the steps that paint a canvas.</summary>
    public void Add(DrawOrder root, Matrix3x2 toPixels)
    {
        // The walk starts at the root, so fading from above is gathered here: two parents at 0.5
        // give 0.25. The root's own alpha is left to the other Add.
        var alpha = 1f;
        for (var ancestor = root.Object.Parent; ancestor != null; ancestor = ancestor.Parent) alpha *= AlphaOf(ancestor);
        Add(root.Object, toPixels, alpha);
    }

    /// <summary>Adds the steps that paint an object and its descendants.</summary>
    public void Add(SceneObject sceneObject, Matrix3x2 toPixels, float alpha = 1)
    {
        alpha *= AlphaOf(sceneObject);
        // An invisible object ends the walk, so its whole subtree adds no steps.
        if (alpha <= 0) return;
        var saveCount = 0;
        if (alpha < 1)
        {
            // A layer's cost grows with its area, so it covers only the subtree.
            steps.Add(new PaintStep(PaintStepKind.Layer, Area: PixelBounds(sceneObject, toPixels), Value: alpha));
            saveCount++;
        }
        // Done after the layer's bounds are measured, because PixelBounds applies the press
        // animation itself and would otherwise apply it twice.
        toPixels = WithPressAnimation(sceneObject, toPixels);
        foreach (var component in sceneObject.ComponentList)
        {
            if (!component.IsRunning) continue;
            if (component is Graphic graphic)
                steps.Add(new PaintStep(PaintStepKind.Graphic, graphic, FromTopLeft(graphic.Transform, toPixels)));
            if (component is Particles { Simulation.Alive.Length: > 0 })
                steps.Add(new PaintStep(PaintStepKind.Particles, component, toPixels));
            // A clip affects what is listed after it: later components of this object and all its
            // painted children, but not a graphic that precedes the mask.
            if (component is Mask mask)
            {
                steps.Add(new PaintStep(PaintStepKind.Clip, mask, FromTopLeft(mask.Transform, toPixels),
                    SKRect.Create(mask.Size.X, mask.Size.Y), mask.Radius));
                saveCount++;
            }
        }
        // Children start again at alpha 1, because the open layer already fades them; passing
        // alpha on would fade them twice.
        foreach (var child in sceneObject.ChildList)
            if (IsPaintedWithParent(child)) Add(child, toPixels);
        // An object at half alpha with one mask gets two Restores, which leaves the canvas state
        // as it was for its siblings.
        for (; saveCount > 0; saveCount--) steps.Add(new PaintStep(PaintStepKind.Restore));
    }

    public void Paint(SKCanvas canvas) => Paint(canvas, Steps);

    /// <summary>
    /// A range should hold the Restore of each Layer and Clip in it, or their saves stay on the
    /// canvas.
    /// </summary>
    public void Paint(SKCanvas canvas, ReadOnlySpan<PaintStep> range)
    {
        foreach (ref readonly var step in range)
            switch (step.Kind)
            {
                case PaintStepKind.Graphic:
                    canvas.SetMatrix(ToSkia(step.Matrix));
                    PaintOrDisable(canvas, (Graphic)step.Target!);
                    break;
                case PaintStepKind.Particles:
                    particlePainter.Paint(canvas, (Particles)step.Target!, step.Matrix);
                    break;
                case PaintStepKind.Layer:
                    // The area is already in pixels, so no earlier matrix may apply to it.
                    canvas.ResetMatrix();
                    canvas.SaveLayer(step.Area, PaintCache.Shared.Layer(step.Value));
                    break;
                case PaintStepKind.Clip:
                    // Saved before the matrix and clip change, so that the matching Restore undoes
                    // both.
                    canvas.Save();
                    canvas.SetMatrix(ToSkia(step.Matrix));
                    ((Mask)step.Target!).Clip(canvas);
                    break;
                case PaintStepKind.Restore:
                    canvas.Restore();
                    break;
            }
        canvas.ResetMatrix();
    }

    /// <summary>
    /// An active child with its own active DrawOrder is left out, as that is a root for the other
    /// Add and would be painted twice.
    /// </summary>
    public static bool IsPaintedWithParent(SceneObject child) => child.IsActiveSelf && !DrawOrder.IsActiveOn(child);

    /// <summary>
    /// A missing or disabled group counts as 1, and values outside the range are clamped: 1.5
    /// becomes 1.
    /// </summary>
    public static float AlphaOf(SceneObject sceneObject) =>
        sceneObject.GetComponent<ControlGroup>() is { IsEnabled: true } group ? Math.Clamp(group.Alpha, 0, 1) : 1;

    /// <summary>A graphic that throws is logged and disabled, because it would fail again in every frame.</summary>
    public static void PaintOrDisable(SKCanvas canvas, Graphic graphic)
    {
        var saveCount = canvas.SaveCount;
        try { graphic.Paint(canvas); }
        catch (Exception error)
        {
            // Its clips and layers would also apply to the graphics that follow.
            canvas.RestoreToCount(saveCount);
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

    /// <summary>
    /// Must visit the same components and children as Add, with the same matrices, or the layer
    /// would cut off something that is painted.
    /// </summary>
    private static SKRect PixelBounds(SceneObject sceneObject, Matrix3x2 toPixels)
    {
        toPixels = WithPressAnimation(sceneObject, toPixels);
        var bounds = SKRect.Empty;
        foreach (var component in sceneObject.ComponentList)
        {
            if (!component.IsRunning) continue;
            // Particles are not measured, so one live system makes the whole subtree unbounded.
            if (component is Particles { Simulation.Alive.Length: > 0 }) return unbounded;
            if (component is not Graphic graphic) continue;
            var toWindow = ToSkia(FromTopLeft(graphic.Transform, toPixels));
            // One more pixel for antialiasing.
            bounds = Union(bounds, SKRect.Inflate(toWindow.MapRect(BoundsOf(graphic)), 1, 1));
        }
        foreach (var child in sceneObject.ChildList)
            if (IsPaintedWithParent(child)) bounds = Union(bounds, PixelBounds(child, toPixels));
        return bounds;
    }

    /// <summary>
    /// Empty means nothing measured yet. A plain union would include its zero corner, stretching 50
    /// to 60 into 0 to 60.
    /// </summary>
    private static SKRect Union(SKRect a, SKRect b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRect.Union(a, b);

    /// <summary>
    /// Multiplied on the right, so the press acts after the mapping to pixels. Children receive the
    /// result and move along.
    /// </summary>
    private static Matrix3x2 WithPressAnimation(SceneObject sceneObject, Matrix3x2 toPixels) =>
        sceneObject.GetComponent<InteractiveControl>() is { PressProgress: > 0 } pressed
            ? toPixels * pressed.GetPressTransform(toPixels) : toPixels;

    private static Matrix3x2 FromTopLeft(RectTransform rect, Matrix3x2 toPixels)
    {
        var area = rect.Rect;
        // Graphics paint from their top left corner with y downwards, while the rectangle's y
        // points up. With left -50 and top 20, the point (10, 5) becomes (-40, 15).
        return new Matrix3x2(1, 0, 0, -1, area.Left, area.Top) * rect.LocalToCanvasPlane * toPixels;
    }

    /// <summary>
    /// Matrix3x2 multiplies row vectors and Skia column vectors, so M12 and M21 trade places and
    /// the translation moves to the last column.
    /// </summary>
    private static SKMatrix ToSkia(Matrix3x2 matrix) =>
        new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
}
