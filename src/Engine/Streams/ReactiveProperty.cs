using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// A value that can be read and heard, but not set.
public interface IReadOnlyReactiveProperty<out T> : IObservable<T>
{
    T Value { get; }
}

/// A value that tells who listens: the present value on subscribing, then every change.
public sealed class ReactiveProperty<T>(T value) : IReadOnlyReactiveProperty<T>, IDisposable
{
    private readonly Subject<T> changes = new();
    private T value = value;
    private bool hasEnded;

    public ReactiveProperty() : this(default!)
    {
    }

    public T Value
    {
        get => value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(this.value, value)) Announce(value);
        }
    }

    /// Sets the value and tells it, also when it is the same as before.
    public void Announce(T newValue)
    {
        value = newValue;
        if (!hasEnded) changes.OnNext(newValue);
    }

    public void Announce() => Announce(value);

    public IDisposable Subscribe(IObserver<T> observer)
    {
        observer.OnNext(value);
        return changes.Subscribe(observer);
    }

    /// Ends the stream; the value stays readable.
    public void Dispose()
    {
        if (hasEnded) return;
        hasEnded = true;
        changes.OnCompleted();
    }

    public override string ToString() => $"{value}";
}
