using System.Reactive.Disposables;

namespace Skirmish.App;

/// Makes all services that have to be disposed as soon as the container stands, and ends them with the game.
public sealed class DisposablesContext
{
    public DisposablesContext(IEnumerable<IDisposable> disposables, CompositeDisposable compositeDisposable)
    {
        foreach (var disposable in disposables) compositeDisposable.Add(disposable);
    }
}
