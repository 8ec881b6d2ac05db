namespace Skirmish.Engine.Time;

/// <summary>Unscaled time, for UI. It keeps running while the game is paused.</summary>
public static class RealTime
{
    public static double Now => Host.Current.Clock.RealTime;

    /// <summary>Seconds of this frame, clamped to 0.1.</summary>
    public static float Delta => Host.Current.Clock.FrameDelta;

    public static Task Delay(double seconds, CancellationToken token = default)
    {
        var due = Now + seconds - Clock.Epsilon;
        return Host.Current.Waits.Until(() => Now >= due, token);
    }

    /// <summary>Emits 1, 2, 3 … once per period, at most once a frame; periods missed in a stall are skipped.</summary>
    public static IObservable<long> Every(double seconds) => new IntervalStream(clock => clock.RealTime, seconds, catchUp: false);
}
