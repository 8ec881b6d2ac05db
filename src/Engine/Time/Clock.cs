namespace Skirmish.Engine.Time;

/// <summary>Real time, frame time and game time. Only game time can be paused or scaled.</summary>
public sealed class Clock
{
    public const float FixedDelta = 0.02f;
    private const double MaxFrameDelta = 0.1;

    /// <summary>
    /// Tolerance in seconds for rounding errors in sums of frame times, so that 60 frames of 1/60 s count as one second.
    /// </summary>
    public const double Epsilon = 1e-6;

    private double fixedStepAccumulator;

    /// <summary>The number of frames started so far.</summary>
    public long Frame { get; private set; }

    /// <summary>The number of fixed steps started so far.</summary>
    public long FixedSteps { get; private set; }

    /// <summary>Unscaled, unclamped seconds since the host started.</summary>
    public double RealTime { get; private set; }

    /// <summary>
    /// Unscaled seconds since the host started, with each frame clamped to 0.1 s so that a stall causes no jump.
    /// </summary>
    public double FrameTime { get; private set; }

    /// <summary>The sum of clamped frame times, each multiplied by <see cref="Scale"/>.</summary>
    public double GameTime { get; private set; }

    public float FrameDelta { get; private set; }

    /// <summary>Scaled seconds of this frame; during a fixed step, <see cref="FixedDelta"/>.</summary>
    public float GameDelta { get; private set; }

    /// <summary>The speed of game time; 0 pauses it.</summary>
    public float Scale
    {
        get;
        set => field = value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), "Negative time scale.");
    } = 1;

    /// <summary>Stops game time without changing <see cref="Scale"/>.</summary>
    internal bool IsGameStopped { get; set; }

    /// <summary>The interpolation factor for drawing between the last two fixed steps, from 0 to 1.</summary>
    public float FixedStepFraction => (float)Math.Clamp(fixedStepAccumulator / FixedDelta, 0, 1);

    private float CurrentScale => IsGameStopped ? 0 : Scale;

    internal void Advance(double elapsed)
    {
        Frame++;
        RealTime += elapsed;
        var frame = Math.Min(elapsed, MaxFrameDelta);
        FrameTime += frame;
        FrameDelta = (float)frame;
        GameTime += frame * CurrentScale;
        fixedStepAccumulator += frame * CurrentScale;
        GameDelta = (float)(frame * CurrentScale);
    }

    /// <summary>Consumes one fixed step if one is due, and sets <see cref="GameDelta"/> accordingly.</summary>
    internal bool TryBeginFixedStep()
    {
        if (CurrentScale > 0 && fixedStepAccumulator >= FixedDelta - Epsilon)
        {
            fixedStepAccumulator -= FixedDelta;
            FixedSteps++;
            GameDelta = FixedDelta;
            return true;
        }
        GameDelta = FrameDelta * CurrentScale;
        return false;
    }
}
