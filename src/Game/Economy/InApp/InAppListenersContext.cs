/*
 * Attaches all injected purchase listeners to the store service for as long as the context lives.
 */
namespace Skirmish.Economy.InApp;

public interface IInAppListenersContext : IDisposable;

public sealed class InAppListenersContext : IInAppListenersContext
{
    private readonly IInAppService inAppService;
    private readonly IInAppListener[] listeners;

    public InAppListenersContext(IInAppService inAppService, IEnumerable<IInAppListener> listeners)
    {
        this.inAppService = inAppService;
        // The copy makes Dispose remove the same instances that were added, even if the sequence
        // yields new ones when enumerated again.
        this.listeners = [.. listeners];
        foreach (var listener in this.listeners) inAppService.AddListener(listener);
    }

    public void Dispose()
    {
        foreach (var listener in listeners) inAppService.RemoveListener(listener);
    }
}
