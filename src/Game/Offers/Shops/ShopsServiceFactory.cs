using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Shops.Notifiers;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Shops;

public sealed class ShopsServiceFactory(
    IOffersService offersService, IConfigDataService configDataService, IActivitiesService activitiesService,
    IOfferParametersRepository parametersRepository, IRepositoryService metaRepository,
    IRewardRepositoriesService rewardRepositoriesService, IDatetimeService datetimeService, IShopsAnalytics analytics)
{
    /// <summary>Set by <see cref="Create"/>.</summary>
    public NotifyUpdaterFactory NotifyUpdaterFactory { get; private set; } = null!;

    /// <summary>An unreadable record is logged and left out.</summary>
    public static IShopConfig[] CreateConfigs(IConfigDataService configDataService) =>
        [.. configDataService.GetOrDefault<IShopConfig[]>(Constants.ConfigConstants.SHOPS_CONFIG)?.OfType<IShopConfig>() ?? []];

    public IShopsService Create()
    {
        var service = new ShopsService(analytics);
        NotifyUpdaterFactory = new NotifyUpdaterFactory(metaRepository, rewardRepositoriesService, service, datetimeService);
        var factory = new ShopFactory(offersService, parametersRepository, NotifyUpdaterFactory, analytics);
        var shops = new List<IShop>();
        foreach (var config in CreateConfigs(configDataService))
        {
            try { shops.Add(factory.Create(config)); }
            catch (Exception error) { Host.Current.Log.Exception(error, $"The shop \"{config.ID}\" is left out"); }
        }
        service.Initialize(shops, activitiesService);
        return service;
    }
}
