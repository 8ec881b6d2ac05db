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

    /// <summary>
    /// Emits the current value on subscription, then polls it once a frame and emits changes. A frame in which reading the
    /// value throws is logged and skipped.
    /// </summary>
    public static IObservable<T> Watch<T>(Func<T> value) => new PolledValue<T>(value);

    private sealed class PolledValue<T>(Func<T> read) : IObservable<T>
    {
        public IDisposable Subscribe(IObserver<T> observer)
        {
            var last = read();
            observer.OnNext(last);
            return Every.Subscribe(_ =>
            {
                var current = read();
                if (!EqualityComparer<T>.Default.Equals(current, last)) observer.OnNext(last = current);
            });
        }
    }
}
