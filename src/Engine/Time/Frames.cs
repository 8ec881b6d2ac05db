namespace Skirmish.Engine.Time;

/// <summary>Frame-based waits and streams.</summary>
public static class Frames
{
    public static long Count => Host.Current.Clock.Frame;

    /// <summary>Emits the frame number each frame, after the components' updates.</summary>
    public static IObservable<long> Every => Host.Current.EveryFrame;

    public static Task Next(CancellationToken token = default) => Wait(1, token);

    public static Task Wait(int frames, CancellationToken token = default)
    {
        var dueFrame = Count + frames;
        return Host.Current.Waits.Until(() => Count >= dueFrame, token);
    }

    /// <summary>Resumes after the components' late updates: in this frame, unless that phase has already begun.</summary>
    public static Task LateUpdate(CancellationToken token = default) => Host.Current.LateWaits.Until(() => true, token);

    /// <summary>
    /// Polls the condition once a frame, in the order in which the waits started. Never completes synchronously.
    /// </summary>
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
