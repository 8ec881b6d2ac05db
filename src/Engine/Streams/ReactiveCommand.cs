using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

public interface IReactiveCommand<T> : IObservable<T>
{
    IReadOnlyReactiveProperty<bool> CanExecute { get; }

    bool Execute(T argument);
}

/// <summary>A command that emits its argument to subscribers when it is executed.</summary>
public sealed class ReactiveCommand<T>(IReadOnlyReactiveProperty<bool>? canExecute = null) : IReactiveCommand<T>
{
    private readonly Subject<T> executed = new();

    public IReadOnlyReactiveProperty<bool> CanExecute { get; } = canExecute ?? new ReactiveProperty<bool>(true);

    /// <summary>Returns false, without emitting, if <see cref="CanExecute"/> is false.</summary>
    public bool Execute(T argument)
    {
        if (!CanExecute.Value) return false;
        executed.OnNext(argument);
        return true;
    }

    public IDisposable Subscribe(IObserver<T> observer) => executed.Subscribe(observer);
}
