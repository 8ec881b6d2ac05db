/*
 * Registers the analytics classes by interface, so that the container can supply
 * CommonAnalyticsInitializable with its two reporting services and expose it as an IInitializable.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.AdsAnalytics.Common;

public static class AnalyticsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<AdvertisingAnalytics>().As<IAdvertisingAnalytics>();
        container.Register<CommonAnalyticsInitializable>().As<IInitializable>();
        container.Register<UiAnalytics>().As<IUiAnalytics>();
    }
}
