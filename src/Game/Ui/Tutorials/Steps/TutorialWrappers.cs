/*
 * Wraps tutorials to give them an id or to let a stream cancel them. The wrappers pass CanStart
 * and Start on to the inner tutorial, so they can be nested. Give the id first and then call
 * ToCancellableTutorial, which chooses the wrapper by the type of its argument.
 */
using System.Reactive;

namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>A tutorial that is started by its id.</summary>
public sealed class ManualMetaTutorial(string id, IMetaTutorial metaTutorial) : IDismissibleTutorial
{
    public string ID => id;

    public Task<bool> CanStart(CancellationToken token) => metaTutorial.CanStart(token);

    public Task Start(CancellationToken token) => metaTutorial.Start(token);
}

/// <summary>Cancels the tutorial when the stream emits during its run.</summary>
public class CancellableTutorialWrapper(IMetaTutorial metaTutorial, IObservable<Unit>? cancelableObservable)
    : IDismissibleTutorial
{
    private CancellationTokenSource? cancellationTokenSource;

    /// <summary>
    /// Passes on the inner id, so a wrapped ManualMetaTutorial can still be found by it; a tutorial
    /// without an id yields an empty string.
    /// </summary>
    public string ID => (metaTutorial as IDismissibleTutorial)?.ID ?? "";

    public Task<bool> CanStart(CancellationToken token) => metaTutorial.CanStart(token);

    public async Task Start(CancellationToken token)
    {
        // Gives this run a fresh source and cancels a run that is still going.
        RefreshCancellationToken();
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(token, cancellationTokenSource!.Token);
        // Subscribed only for the length of the run, so earlier emissions that the stream doesn't
        // replay have no effect.
        using var subscription = cancelableObservable?.Subscribe(_ => RefreshCancellationToken());
        await metaTutorial.Start(linked.Token);
    }

    private void RefreshCancellationToken()
    {
        var previous = cancellationTokenSource;
        // The field gets the new source before the old one is cancelled, because Cancel can run
        // callbacks that start the tutorial again.
        cancellationTokenSource = new();
        previous?.Cancel();
        previous?.Dispose();
    }
}

public sealed class CancellableManualTutorialWrapper : CancellableTutorialWrapper
{
    public CancellableManualTutorialWrapper(IMetaTutorial metaTutorial, IObservable<Unit>? cancelableObservable)
        : base(metaTutorial, cancelableObservable)
    {
        if (metaTutorial is not ManualMetaTutorial)
            throw new ArgumentException("The meta tutorial is not a manual meta tutorial.");
    }
}

public static class MetaTutorialExtension
{
    public static IMetaTutorial ToCancellableTutorial(this IMetaTutorial metaTutorial, IObservable<Unit>? cancelObservable) =>
        metaTutorial is ManualMetaTutorial ? new CancellableManualTutorialWrapper(metaTutorial, cancelObservable)
            : new CancellableTutorialWrapper(metaTutorial, cancelObservable);
}
