using Skirmish.AdsAnalytics.Features;
using Skirmish.Data.Repositories;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Shops;
using Skirmish.Storage.Configs;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private ShopsServiceFactory shopsServiceFactory = null!;
    private IShopsService shopsService = null!;

    private IEnumerable<IActivity> ShopActivities =>
        shopsService.Shops.Values.OfType<ActivityShop>().Select(shop => shop.Activity);

    private void InitShops()
    {
        shopsServiceFactory = new ShopsServiceFactory(
            Get<IOffersService>(), Get<IConfigDataService>(), Get<IActivitiesService>(), Get<IOfferParametersRepository>(),
            Get<IMetaRepositoryService>(), Get<IRewardRepositoriesService>(), Get<IDatetimeService>(), Get<IShopsAnalytics>());
        Publish(shopsService = shopsServiceFactory.Create());
    }

    /// <summary>Runs after the activities are restored, so that a shop that was already open does not count as new.</summary>
    private void StartShopNotifiers()
    {
        foreach (var updater in shopsServiceFactory.NotifyUpdaterFactory.ShopNotifierUpdaters) updater.Initialize();
    }
}
