namespace Skirmish.Engine.Time;

/// <summary>Scaled time, for battle logic. It stops while the game is paused.</summary>
public static class GameTime
{
    public static double Now => Host.Current.Clock.GameTime;
    public static float Delta => Host.Current.Clock.GameDelta;

    public static float Scale
    {
        get => Host.Current.Clock.Scale;
        set => Host.Current.Clock.Scale = value;
    }

    /// <summary>Resumes in the next frame in which this time advances.</summary>
    public static Task NextFrame(CancellationToken token = default)
    {
        var time = Now;
        return Host.Current.Waits.Until(() => Now > time, token);
    }

    public static Task Delay(double seconds, CancellationToken token = default)
    {
        var due = Now + seconds - Clock.Epsilon;
        return Host.Current.Waits.Until(() => Now >= due, token);
    }

    /// <summary>Emits 1, 2, 3 … once per period, several times in a frame if several periods have passed.</summary>
    public static IObservable<long> Every(double seconds) => new IntervalStream(clock => clock.GameTime, seconds, catchUp: true);
}
