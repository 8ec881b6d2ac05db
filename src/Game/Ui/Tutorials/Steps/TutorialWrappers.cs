namespace Skirmish.Ui.Tutorials.Steps;

public sealed class ManualMetaTutorial(string id, IMetaTutorial metaTutorial) : IManualTutorial
{
    public string ID => id;

    public bool CanStart(CancellationToken token) => metaTutorial.CanStart(token);

    public Task Start(CancellationToken token) => metaTutorial.Start(token);
}

/// <summary>Cancels the tutorial when the stream emits during its run.</summary>
public class CancellableTutorialWrapper(IMetaTutorial metaTutorial, IObservable<System.Reactive.Unit> cancelableObservable)
    : IMetaTutorial
{
    public bool CanStart(CancellationToken token) => metaTutorial.CanStart(token);

    public async Task Start(CancellationToken token)
    {
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(token);
        using var subscription = cancelableObservable.Subscribe(_ => linked.Cancel());
        await metaTutorial.Start(linked.Token);
    }
}

public sealed class CancellableManualTutorialWrapper(
    ManualMetaTutorial manualMetaTutorial, IObservable<System.Reactive.Unit> cancelableObservable)
    : CancellableTutorialWrapper(manualMetaTutorial, cancelableObservable), IManualTutorial
{
    public string ID => manualMetaTutorial.ID;
}

public static class MetaTutorialExtension
{
    public static IMetaTutorial ToCancellableTutorial<T>(this IMetaTutorial metaTutorial, IObservable<T> cancelObservable) =>
        new CancellableTutorialWrapper(metaTutorial, cancelObservable.Select(_ => System.Reactive.Unit.Default));

    public static IManualTutorial ToCancellableTutorial<T>(this ManualMetaTutorial metaTutorial,
        IObservable<T> cancelObservable) =>
        new CancellableManualTutorialWrapper(metaTutorial, cancelObservable.Select(_ => System.Reactive.Unit.Default));
}
