/*
 * Registers the analytics services and the observer of the user's profile. The analytics classes
 * are bound to interfaces, so features can report events without knowing the implementation. The
 * currency analytics have an installer of their own, which is called last.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.AdsAnalytics.Features;
using Skirmish.App.Observers;
using Skirmish.Data;
using Skirmish.Economy.Rewards.Analytics;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.App;

public sealed class GameInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        InstallAnalytics(container);
        // Registered only as IInitializable, so it is reached through startup and not requested by
        // its class.
        container.Register<UserProfileManagerObserver>().As<IInitializable>();
    }

    private static void InstallAnalytics(IAppContainer container)
    {
        container.Register<WrapperAnalyticsAdapter>().As<IAnalyticsAdapter>();
        container.Register<AnalyticsService>().As<IAnalyticsService>();
        container.Register<UserProfileCustomizationAnalytics>().As<IUserProfileCustomizationAnalytics>();
        container.Register<UnitsAnalytics>().As<IUnitsAnalytics>();
        container.Register<ShopsAnalytics>().As<IShopsAnalytics>();
        container.Register<OffersAnalytics>().As<IOffersAnalytics>();
        CurrencyAnalyticsInstaller.Install(container);
    }
}
