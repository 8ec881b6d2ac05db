/*
 * Lets debug tools switch the developer mode and its overlays and hear about changes. The
 * extension wraps the state event as an observable for code that composes streams.
 */
namespace Skirmish.Data.Debugging;

public interface IDebugService
{
    /// <summary>Raised only when the state changes; the other events are raised on every call.</summary>
    event Action<bool>? OnDebugStateChanged;

    event Action<bool>? OnDebugOverlayStateChanged;
    event Action<(string Id, bool IsActive)>? OnConcreteOverlayStateChanged;
    event Action? OnDebugConsoleReady;

    IReadOnlyList<string> OverlayIds { get; }
    bool IsEnabled { get; }
    bool IsDebugConsoleReady { get; }
    bool IsOverlayEnabled { get; set; }

    void ChangeDebugState(bool isActive);
    void MarkDebugConsoleReady();
    bool IsConcreteOverlayEnabled(string id);
    void ChangeOverlayState(string id, bool isActive);
    void RegisterOverlay(string id);
}

public static class DebugServiceExtensions
{
    /// <summary>
    /// Emits changes only, so read IsEnabled for the state at subscription. Disposing the
    /// subscription detaches its handler; removal works because delegates with the same target and
    /// method are equal.
    /// </summary>
    public static IObservable<bool> GetDebugStateChangedObservable(this IDebugService debugService) =>
        Observable.Create<bool>(observer =>
        {
            debugService.OnDebugStateChanged += observer.OnNext;
            return () => debugService.OnDebugStateChanged -= observer.OnNext;
        });
}
