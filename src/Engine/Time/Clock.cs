namespace Skirmish.Engine.Time;

/// The three clocks of a host. Game time can be stopped or sped up; frame time and real time go on.
public sealed class Clock
{
    public const float FixedDelta = 0.02f;
    private const double LongestFrame = 0.1;

    /// Sums of frames miss a round time by less than this: sixty frames of 1/60 s are to be a second.
    internal const double Hair = 1e-6;

    private double untilFixedStep;

    /// Frames begun so far.
    public long Frame { get; private set; }

    /// Fixed steps begun so far.
    public long FixedSteps { get; private set; }

    /// Seconds since the start as the player's own watch counts them.
    public double RealTime { get; private set; }

    /// Seconds of frames; a frame counts for at most a tenth, so that a stall is no leap.
    public double FrameTime { get; private set; }

    /// Frame time at the scale of the moment.
    public double GameTime { get; private set; }

    public float FrameDelta { get; private set; }

    /// Game time of this frame, and inside a fixed step the length of a step.
    public float GameDelta { get; private set; }

    /// How fast game time goes: 0 stops it.
    public float Scale
    {
        get;
        set => field = value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), "Time has no way back.");
    } = 1;

    /// How far the moment that is drawn lies between the last two fixed steps, 0 to 1.
    public float BetweenSteps => (float)Math.Clamp(untilFixedStep / FixedDelta, 0, 1);

    internal void Advance(double elapsed)
    {
        Frame++;
        RealTime += elapsed;
        var frame = Math.Min(elapsed, LongestFrame);
        FrameTime += frame;
        FrameDelta = (float)frame;
        GameTime += frame * Scale;
        untilFixedStep += frame * Scale;
        GameDelta = (float)(frame * Scale);
    }

    /// Whether another fixed step is due; while steps run, `GameDelta` is theirs.
    internal bool TakeFixedStep()
    {
        if (Scale > 0 && untilFixedStep >= FixedDelta - Hair)
        {
            untilFixedStep -= FixedDelta;
            FixedSteps++;
            GameDelta = FixedDelta;
            return true;
        }
        GameDelta = FrameDelta * Scale;
        return false;
    }
}
