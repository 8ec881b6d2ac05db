using SkiaSharp;
using Skirmish.Engine.Canvas.Signs;

namespace Skirmish.Engine.Canvas.Painting;

internal enum PaintStepKind { Graphic, Particles, Layer, Clip, Restore }

/// <summary>
/// One operation of painting a canvas. <paramref name="Target"/> is the graphic, particle system or mask, and
/// <paramref name="Area"/> and <paramref name="Value"/> are the bounds and opacity of a layer, or the size and corner radius of a
/// mask.
/// </summary>
internal readonly record struct PaintStep(
    PaintStepKind Kind, Component? Target = null, Matrix3x2 Matrix = default, SKRect Area = default, float Value = 0);

/// <summary>A step with everything that decides its pixels: equal ones draw the same.</summary>
internal readonly record struct PaintedStep(PaintStep Step, GraphicAppearance Appearance, long UniqueFrame)
{
    /// <summary>Particles and special graphics count as changed in every frame.</summary>
    public static PaintedStep Of(PaintStep step) => step.Target switch
    {
        Graphic graphic when GraphicAppearance.Of(graphic) is { } appearance => new(step, appearance, 0),
        Mask or null => new(step, default, 0),
        _ => new(step, default, Frames.Count),
    };
}
