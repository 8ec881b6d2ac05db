namespace Skirmish.Events.Progress;

/// <summary>A stream of progress steps, each to be added to the owner's counter.</summary>
public interface IProgressObservable : IObservable<int>
{
    /// <summary>Logs the steps instead of counting them. Call it after the counting subscription.</summary>
    IDisposable SubscribeDebug();
}
