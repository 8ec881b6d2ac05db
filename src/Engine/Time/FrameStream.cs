using System.Reactive.Disposables;

namespace Skirmish.Engine.Time;

/// A stream that the frame loop feeds: in order of subscription, an error of one subscriber is logged and stops no other.
public sealed class FrameStream<T> : IObservable<T>
{
    private readonly List<IObserver<T>?> observers = [];
    private bool hasGaps;

    public IDisposable Subscribe(IObserver<T> observer)
    {
        observers.Add(observer);
        return Disposable.Create(() =>
        {
            var index = observers.IndexOf(observer);
            if (index < 0) return;
            observers[index] = null;
            hasGaps = true;
        });
    }

    internal void Publish(T value)
    {
        for (int i = 0, known = observers.Count; i < known; i++)
        {
            try { observers[i]?.OnNext(value); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
        if (hasGaps) observers.RemoveAll(static observer => observer == null);
        hasGaps = false;
    }
}
