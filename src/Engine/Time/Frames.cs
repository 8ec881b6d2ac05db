namespace Skirmish.Engine.Time;

/// Waits and streams that go by frames.
public static class Frames
{
    public static long Count => Host.Current.Clock.Frame;

    /// Each frame, after the components' callbacks, in order of subscription.
    public static IObservable<long> Every => Host.Current.EveryFrame;

    /// Each step of 0.02 s of game time, after the components' fixed steps.
    public static IObservable<long> EveryFixedStep => Host.Current.EveryFixedStep;

    public static Task Next(CancellationToken token = default) => Wait(1, token);

    public static Task Wait(int frames, CancellationToken token = default)
    {
        var due = Count + frames;
        return Host.Current.Waits.Until(() => Count >= due, token);
    }

    /// Resumes late in a frame, after all callbacks: in this one if they are still running.
    public static Task Late(CancellationToken token = default) => Host.Current.LateWaits.Until(() => true, token);

    /// Asked once a frame, in the order in which the waits began, first at the next opportunity and not now.
    public static Task Until(Func<bool> condition, CancellationToken token = default) =>
        Host.Current.Waits.Until(condition, token);

    /// The value of an expression whenever a frame finds it changed, beginning with the present one.
    public static IObservable<T> Watch<T>(Func<T> value) =>
        Observable.Defer(() => Every.Select(_ => value()).StartWith(value()).DistinctUntilChanged());
}
