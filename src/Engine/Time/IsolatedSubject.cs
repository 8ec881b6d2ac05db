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

    internal void Publish(T value)
    {
        for (int i = 0, count = observers.Count; i < count; i++)
        {
            try { observers[i]?.OnNext(value); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
        if (hasRemovedObservers) observers.RemoveAll(static observer => observer == null);
        hasRemovedObservers = false;
    }
}
