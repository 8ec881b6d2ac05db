namespace Skirmish.Engine.Time;

/// The time of battles: stops and speeds up with its scale.
public static class GameTime
{
    public static double Now => Host.Current.Clock.GameTime;
    public static float Delta => Host.Current.Clock.GameDelta;

    public static float Scale
    {
        get => Host.Current.Clock.Scale;
        set => Host.Current.Clock.Scale = value;
    }

    /// Resumes after that many seconds of game time.
    public static Task Delay(double seconds, CancellationToken token = default)
    {
        var due = Now + seconds - Clock.Hair;
        return Host.Current.Waits.Until(() => Now >= due, token);
    }

    /// Counts 1, 2, 3 … once a period, as often as a fast clock asks for.
    public static IObservable<long> Every(double seconds) => new Ticks(clock => clock.GameTime, seconds, catchesUp: true);
}
