using Skirmish.Framework.Meta;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Shops;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private ShopsServiceFactory shopsServiceFactory = null!;
    private IShopsService shopsService = null!;

    private void InitShops()
    {
        shopsServiceFactory = new ShopsServiceFactory(
            offersService, configDataService, activitiesServiceExtended, offerParametersRepository,
            Get<IMetaRepositoryService>(), rewardRepositoriesService, datetimeService, shopsAnalytics);
        shopsService = shopsServiceFactory.Create();
        Get<RelicSummonInitializer>().Initialize();
    }

    /// <summary>Runs after the activities are restored, so that a shop that was already open does not count as new.</summary>
    private void StartShopNotifiers()
    {
        foreach (var updater in shopsServiceFactory.NotifyUpdaterFactory.ShopNotifierUpdaters) updater.Initialize();
    }
}
