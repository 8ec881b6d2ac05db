/*
 * Draws one bar per frame time, scaled so that 40 ms fills the height; longer frames are cut off
 * there. Without any times just the two limit lines appear.
 */
using SkiaSharp;

namespace Skirmish.Templates.Debug;

/// <summary>The duration of the last frames as bars, with lines at 60 and 30 frames per second.</summary>
public sealed class FrameTimeGraph : Graphic
{
    private const float FullScale = 40, Fast = 16.7f, Slow = 33.3f, Tolerance = 0.8f;

    /// <summary>In milliseconds, the newest last.</summary>
    public required IReadOnlyList<float> Times { get; init; }

    protected override void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint();
        var width = Size.X / Times.Count;
        foreach (var (i, time) in Times.Index())
        {
            var height = Math.Min(time / FullScale, 1) * Size.Y;
            // The tolerance keeps frames that barely miss a limit in the better colour: 17.2 ms is
            // still good, 20 ms is a warning and 35 ms an error.
            paint.Color = time switch
            {
                > Slow + Tolerance => DebugKit.Error,
                > Fast + Tolerance => DebugKit.Warning,
                _ => DebugKit.Good,
            };
            canvas.DrawRect(i * width, Size.Y - height, width - 1.5f, height, paint);
        }
        paint.Color = Color.White.WithAlpha(0.35f);
        foreach (var limit in (float[])[Fast, Slow]) canvas.DrawRect(0, Size.Y * (1 - limit / FullScale), Size.X, 2, paint);
    }
}
