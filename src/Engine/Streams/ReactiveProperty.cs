using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

public interface IReadOnlyReactiveProperty<out T> : IObservable<T>
{
    T Value { get; }
}

/// <summary>
/// An observable value: emits the current value on subscription, then every change. If a subscriber changes the value during
/// delivery, all subscribers get the new value at once and the remaining ones skip the outdated value.
/// </summary>
public sealed class ReactiveProperty<T>(T value) : IReadOnlyReactiveProperty<T>, IDisposable
{
    private readonly Subject<int> versions = new();
    private int version;
    private T value = value;
    private bool isDisposed;

    public ReactiveProperty() : this(default!)
    {
    }

    public T Value
    {
        get => value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(this.value, value)) ForceNotify(value);
        }
    }

    /// <summary>Sets the value and notifies subscribers even if it is unchanged.</summary>
    public void ForceNotify(T newValue)
    {
        value = newValue;
        if (!isDisposed) versions.OnNext(++version);
    }

    public IDisposable Subscribe(IObserver<T> observer)
    {
        if (isDisposed) return Observable.Return(value).Subscribe(observer);

        // Subscribes before the first delivery, because the observer may change the value in it.
        var subscription = versions.Subscribe(Deliver, observer.OnCompleted);
        try { observer.OnNext(value); }
        catch
        {
            subscription.Dispose();
            throw;
        }
        return subscription;

        void Deliver(int published)
        {
            if (published == version) observer.OnNext(value);
        }
    }

    /// <summary>Completes the stream; the value stays readable.</summary>
    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        versions.OnCompleted();
    }

    public override string ToString() => $"{value}";
}
