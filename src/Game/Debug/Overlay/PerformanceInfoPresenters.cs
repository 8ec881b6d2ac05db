/*
 * Supplies the memory and frame rate parts of the information overlay. The memory text is written
 * once for each call of Show, while the frame rate part subscribes to frames and writes only when
 * an interval has run out.
 */
using System.Globalization;
using Skirmish.Framework.Values;
using Skirmish.Publisher.Kit;

namespace Skirmish.Debug.Overlay;

public sealed class MemoryInfoPresenter : IDebugInfoPresenter
{
    private const int Megabyte = 1 << 20;

    public string Id => "memory_info";

    public Task Show(IDebugInfoPresenter.Data data)
    {
        // Passing false reads the managed heap without forcing a collection. The divisions are
        // between integers, so fractions of a megabyte are dropped.
        var (used, reserved) = (GC.GetTotalMemory(false) / Megabyte, Environment.WorkingSet / Megabyte);
        data.Text.SetText(
            $"Memory: {used} / {reserved} MB\nDevice: {Halvor.GetFreeMemory()} / {Halvor.GetTotalMemory()} MB free");
        return Task.CompletedTask;
    }

    public void Dispose() { }
}

/// <summary>The frame rate, as an average of each second of game time.</summary>
public sealed class FPSDebugInfoPresenter : IDebugInfoPresenter
{
    public const string FPS = "FPS";

    private const float Interval = 1, HighRate = 50;

    private float timeLeft, accum;
    private int frames;
    private IDisposable? subscription;

    public string Id => FPS;

    public Task Show(IDebugInfoPresenter.Data data)
    {
        Dispose();
        timeLeft = Interval;
        accum = 0;
        frames = 0;
        // Frames with no game time, as in a pause, are left out because Count divides by the
        // delta.
        subscription = Frames.Every.Where(_ => GameTime.Delta > 0).Subscribe(_ => Count(data.Text));
        return Task.CompletedTask;
    }

    public void Dispose() => subscription?.Dispose();

    private static Color GetColor(float rate)
    {
        // Maps 0 to 50 onto 0 to 2, one unit for each colour blend: 25 gives 1, the pure warning
        // colour, and 50 or more gives 2, the good colour.
        var position = Math.Clamp(rate / HighRate, 0, 1) * 2;
        return position < 1 ? Color.Lerp(DebugColors.Error, DebugColors.Warning, position)
            : Color.Lerp(DebugColors.Warning, DebugColors.Good, position - 1);
    }

    private void Count(IDebugTextView text)
    {
        timeLeft -= GameTime.Delta;
        // Multiplying by the scale cancels the speed of the game: at scale 2, a delta of 0.04
        // still counts as 50 frames per second.
        accum += GameTime.Scale / GameTime.Delta;
        frames++;
        if (timeLeft >= 0) return;
        var rate = MathF.Round(accum / frames);
        timeLeft = Interval;
        accum = 0;
        frames = 0;
        text.SetText(rate.ToString(CultureInfo.InvariantCulture).Colored(GetColor(rate)));
    }
}
