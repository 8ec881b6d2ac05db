using System.Reactive.Disposables;

namespace Skirmish.Engine.Time;

/// <summary>
/// A subject that isolates its subscribers: it notifies them in subscription order, and logs an exception from one instead of
/// passing it to the publisher or skipping the others.
/// </summary>
public sealed class IsolatedSubject<T> : IObservable<T>
{
    private readonly List<IObserver<T>?> observers = [];
    private bool hasRemovedObservers;
    private int publishDepth;

    public int SubscriberCount => observers.Count(observer => observer != null);

    public IDisposable Subscribe(IObserver<T> observer)
    {
        observers.Add(observer);
        return Disposable.Create(() =>
        {
            var index = observers.IndexOf(observer);
            if (index < 0) return;
            observers[index] = null;
            hasRemovedObservers = true;
        });
    }

    public void Publish(T value)
    {
        publishDepth++;
        for (int i = 0, count = observers.Count; i < count; i++)
        {
            try { observers[i]?.OnNext(value); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }

        // A subscriber can publish again; the indexes must stay valid until the outermost call ends.
        if (--publishDepth > 0 || !hasRemovedObservers) return;
        observers.RemoveAll(static observer => observer == null);
        hasRemovedObservers = false;
    }
}
