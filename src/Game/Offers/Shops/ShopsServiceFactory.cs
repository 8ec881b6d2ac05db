/*
 * Builds the shops service from the config section. CreateConfigs reads the records, ShopFactory
 * turns each into a shop, and the finished list goes to ShopsService.Initialize together with the
 * activities service. Errors are contained step by step, so one bad shop does not cost the player
 * the others. Create does not initialize the notifier updaters; they are reachable through
 * NotifyUpdaterFactory afterwards.
 */
using Newtonsoft.Json;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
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

    /// <summary>
    /// Builds new converters on each call. They cover the types nested in a shop record, such as
    /// offers, prices, rewards, activities and notifier configs.
    /// </summary>
    public static JsonConverter[] Converters =>
    [
        new ShopNotifierUpdaterConfigConverterReader(), new ShopConfigConverterRead(), new OfferConverterRead(),
        new RewardConverterRead(), new RewardsConverter(), new ExtendedPriceConverterRead(), new ActivityConvertRead(),
        new ActivityConditionRead(), new ConditionRead(), new ParameterJsonConverterRead(),
    ];

    /// <summary>An unreadable record is logged and left out, and an unreadable section counts as empty.</summary>
    public static IShopConfig[] CreateConfigs(IConfigDataService configDataService)
    {
        const string section = Constants.ConfigConstants.SHOPS_CONFIG;
        try
        {
            // A missing section is read as an empty list.
            var text = configDataService.Get<string>(section) ?? "[]";
            var configs = ContentJson.Deserialize<IShopConfig?[]>($"config/{section}.json", text, Converters);
            // OfType drops the null entries.
            return [.. configs?.OfType<IShopConfig>() ?? []];
        }
        catch (AssetException error)
        {
            Host.Current.Log.Exception(error);
            return [];
        }
    }

    public IShopsService Create()
    {
        var service = new ShopsService(analytics);
        // The updaters need the service, and the shops need the updaters, so the service is
        // created first and gets its shops last. Until then its shop lists are empty.
        NotifyUpdaterFactory = new NotifyUpdaterFactory(metaRepository, rewardRepositoriesService, service, datetimeService);
        var factory = new ShopFactory(offersService, parametersRepository, NotifyUpdaterFactory, analytics);
        var shops = new List<IShop>();
        foreach (var config in CreateConfigs(configDataService))
        {
            // A config without a known notifier type or without a readable activity fails here,
            // and the loop goes on with the next one.
            try { shops.Add(factory.Create(config)); }
            catch (Exception error) { Host.Current.Log.Exception(error, $"The shop \"{config.ID}\" is left out"); }
        }
        // The shops must be in place before activities start, or the service would find no shop
        // for an activation.
        service.Initialize(shops, activitiesService);
        return service;
    }
}
