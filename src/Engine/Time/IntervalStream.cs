using System.Reactive.Disposables;

namespace Skirmish.Engine.Time;

/// <summary>Emits a counter once per period of a clock, checked once a frame.</summary>
internal sealed class IntervalStream(Func<Clock, double> time, double period, bool catchUp) : IObservable<long>
{
    public IDisposable Subscribe(IObserver<long> observer)
    {
        if (period <= 0) throw new ArgumentOutOfRangeException(nameof(period), "The period must be positive.");
        var host = Host.Current;
        var due = time(host.Clock) + period;
        var count = 0L;
        var isDisposed = false;
        var subscription = host.EveryFrame.Subscribe(_ =>
        {
            var now = time(host.Clock) + Clock.Epsilon;
            while (now >= due && !isDisposed)
            {
                due += period;
                if (!catchUp && now >= due) due = now + period;
                observer.OnNext(++count);
            }
        });
        return Disposable.Create(() =>
        {
            isDisposed = true;
            subscription.Dispose();
        });
    }
}
