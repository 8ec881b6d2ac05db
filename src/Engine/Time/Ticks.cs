using System.Reactive.Disposables;

namespace Skirmish.Engine.Time;

/// A stream that counts the periods of a clock, with the frames.
internal sealed class Ticks(Func<Clock, double> time, double period, bool catchesUp) : IObservable<long>
{
    public IDisposable Subscribe(IObserver<long> observer)
    {
        if (period <= 0) throw new ArgumentOutOfRangeException(nameof(period), "A period is longer than nothing.");
        var host = Host.Current;
        var due = time(host.Clock) + period;
        var count = 0L;
        var hasEnded = false;
        var frames = host.EveryFrame.Subscribe(_ =>
        {
            var now = time(host.Clock) + Clock.Hair;
            while (now >= due && !hasEnded)
            {
                due += period;
                if (!catchesUp && now >= due) due = now + period;
                observer.OnNext(++count);
            }
        });
        return Disposable.Create(() =>
        {
            hasEnded = true;
            frames.Dispose();
        });
    }
}
