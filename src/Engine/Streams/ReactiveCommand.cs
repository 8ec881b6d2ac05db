using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// Something that can be asked for, if it is allowed at the moment.
public sealed class ReactiveCommand<T>(IReadOnlyReactiveProperty<bool>? canExecute = null) : IObservable<T>
{
    private readonly Subject<T> executed = new();

    public IReadOnlyReactiveProperty<bool> CanExecute { get; } = canExecute ?? new ReactiveProperty<bool>(true);

    /// Whether it ran.
    public bool Execute(T argument)
    {
        if (!CanExecute.Value) return false;
        executed.OnNext(argument);
        return true;
    }

    public IDisposable Subscribe(IObserver<T> observer) => executed.Subscribe(observer);
}
