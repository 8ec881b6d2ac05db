using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>
/// Draws a page that fills the window. The steps before the first change are kept as a texture, so that an animated control does
/// not repaint the background below it.
/// </summary>
internal sealed class PageCache(GRContext? gpu) : IDisposable
{
    private readonly SKPaint copy = new() { BlendMode = SKBlendMode.Src };
    private List<PaintedStep> previous = [], current = [];
    private SKSurface? surface;
    private SKSizeI surfaceSize;

    // The number of steps that equal those of the previous frame, and of those that the texture contains.
    private int unchangedCount, cachedCount;

    /// <summary>Returns false if the page is the same as in the previous call.</summary>
    public bool Update(ReadOnlySpan<PaintStep> steps)
    {
        (previous, current) = (current, previous);
        current.Clear();
        foreach (var step in steps) current.Add(PaintedStep.Of(step));
        unchangedCount = 0;
        while (unchangedCount < Math.Min(previous.Count, current.Count) && previous[unchangedCount] == current[unchangedCount])
            unchangedCount++;
        return unchangedCount < Math.Max(previous.Count, current.Count);
    }

    public void Paint(SKCanvas canvas, TreePainter painter)
    {
        var size = canvas.DeviceClipBounds.Size;
        if (surface == null || size != surfaceSize || cachedCount > unchangedCount) Restart(size);
        var count = CountClosedSteps(painter.Steps[..unchangedCount]);
        painter.Paint(surface!.Canvas, painter.Steps[cachedCount..count]);
        cachedCount = count;

        canvas.DrawSurface(surface, 0, 0, copy);
        painter.Paint(canvas, painter.Steps[cachedCount..]);
    }

    /// <summary>Forgets the previous frame when another kind of frame is drawn in between.</summary>
    public void Clear()
    {
        if (surface == null) return;
        // Both lists, because they keep the page's objects alive.
        previous.Clear();
        current.Clear();
        surface.Dispose();
        surface = null;
    }

    public void Dispose()
    {
        surface?.Dispose();
        copy.Dispose();
    }

    private void Restart(SKSizeI size)
    {
        cachedCount = 0;
        if (surface != null && size == surfaceSize)
        {
            surface.Canvas.Clear();
            return;
        }
        surface?.Dispose();
        var info = new SKImageInfo(size.Width, size.Height);
        (surface, surfaceSize) = (gpu == null ? SKSurface.Create(info) : SKSurface.Create(gpu, budgeted: true, info), size);
    }

    // A layer or clip must not begin in the texture and end outside.
    private static int CountClosedSteps(ReadOnlySpan<PaintStep> steps)
    {
        var (depth, closed) = (0, 0);
        for (var i = 0; i < steps.Length; i++)
        {
            depth += steps[i].Kind switch
            {
                PaintStepKind.Layer or PaintStepKind.Clip => 1,
                PaintStepKind.Restore => -1,
                _ => 0,
            };
            if (depth == 0) closed = i + 1;
        }
        return closed;
    }
}
