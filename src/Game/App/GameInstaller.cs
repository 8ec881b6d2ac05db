using Skirmish.AdsAnalytics.Analytics;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Economy.Rewards.Analytics;
using Skirmish.Framework.Container;

namespace Skirmish.App;

public sealed class GameInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container) => InstallAnalytics(container);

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
