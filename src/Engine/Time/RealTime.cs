namespace Skirmish.Engine.Time;

/// The time of screens and of the player: goes on while the battle is paused.
public static class RealTime
{
    public static double Now => Host.Current.Clock.RealTime;

    /// Seconds of this frame, at most a tenth.
    public static float Delta => Host.Current.Clock.FrameDelta;

    public static Task Delay(double seconds, CancellationToken token = default)
    {
        var due = Now + seconds - Clock.Hair;
        return Host.Current.Waits.Until(() => Now >= due, token);
    }

    /// Counts 1, 2, 3 … once a period; after a stall once, not for every period missed.
    public static IObservable<long> Every(double seconds) => new Ticks(clock => clock.RealTime, seconds, catchesUp: false);
}
