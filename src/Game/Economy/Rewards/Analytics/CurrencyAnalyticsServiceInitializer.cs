/*
 * Registers the injected providers with the service in Initialize and removes them in Dispose;
 * outside that span their rewards get no extra data.
 */
using Skirmish.Framework.Startup;

namespace Skirmish.Economy.Rewards.Analytics;

public sealed class CurrencyAnalyticsServiceInitializer(
    ICurrencyAnalyticsExtraDataService service, IEnumerable<IAnalyticsExtraDataProvider> providers) : IInitializable, IDisposable
{
    public void Initialize()
    {
        foreach (var provider in providers) service.Register(provider);
    }

    public void Dispose()
    {
        foreach (var provider in providers) service.Unregister(provider);
    }
}
