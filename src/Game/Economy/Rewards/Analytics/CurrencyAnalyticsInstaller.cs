/*
 * Registers the extra data service, its providers and the initializer that connects them at
 * startup.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Economy.Rewards.Analytics;

public static class CurrencyAnalyticsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<CurrencyAnalyticsExtraDataService>().As<ICurrencyAnalyticsExtraDataService>();
        // A new provider only needs a line like this, since the initializer receives the whole
        // collection.
        container.Register<ArenaCoinsAnalyticsExtraDataProvider>().As<IAnalyticsExtraDataProvider>();
        container.Register<EventCoinsAnalyticsExtraDataProvider>().As<IAnalyticsExtraDataProvider>();
        container.Register<CurrencyAnalyticsServiceInitializer>().As<IInitializable, IDisposable>();
    }
}
