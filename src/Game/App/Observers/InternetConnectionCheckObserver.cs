using Skirmish.Publisher;

namespace Skirmish.App.Observers;

/// <summary>Checks the connection at once, again after ten seconds, and whenever the window gains or loses focus.</summary>
public sealed class InternetConnectionCheckObserver(IInternetReachabilityManager manager) : IDisposable
{
    private const double SecondCheckDelay = 10;

    // IsFocused emits its current value on subscription, which causes the first check.
    private readonly IDisposable subscription = Host.Current.IsFocused.Select(_ => 0L)
        .Merge(RealTime.Every(SecondCheckDelay).Take(1)).Subscribe(_ => manager.CheckInternetConnection().Forget());

    public void Dispose() => subscription.Dispose();
}
