namespace Skirmish.Backend.Services;

/// <summary>Probes the internet connection at start-up, on focus, on network changes and periodically.</summary>
public interface IInternetReachabilityService : IDisposable
{
    event Action<bool>? InternetReachabilityChanged;

    /// <summary>The result of the last probe; false before the first.</summary>
    bool IsInternetReachable { get; }

    Task Initialize();

    /// <summary>Starts a probe, or joins the one in progress. Never fails.</summary>
    Task<bool> CheckInternetReachability();
}

public static class InternetReachabilityExtensions
{
    /// <summary>Emits whether the internet is reachable each time that changes.</summary>
    public static IObservable<bool> GetChanges(this IInternetReachabilityService service) => Observable.FromEvent<bool>(
        handler => service.InternetReachabilityChanged += handler, handler => service.InternetReachabilityChanged -= handler);
}
