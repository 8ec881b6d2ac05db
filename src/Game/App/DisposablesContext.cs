using System.Reactive.Disposables;

namespace Skirmish.App;

/// <summary>Resolves all disposable services right after the container is built, and disposes them with it.</summary>
public sealed class DisposablesContext
{
    public DisposablesContext(IEnumerable<IDisposable> disposables, CompositeDisposable compositeDisposable)
    {
        foreach (var disposable in disposables) compositeDisposable.Add(disposable);
    }
}
