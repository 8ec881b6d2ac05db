/*
 * Connects ads, analytics, conditions and activities by resolving their services from the
 * container. The activity service is filled by InitActivities, and StartActivityUpdaters then
 * works on its contents, so the order of the two matters.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Prices;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>
    /// Null until CreateAnalytics has run; GetBattlePassManager reads it, so the facade must exist
    /// before InitEvents.
    /// </summary>
    private AnalyticFacade analytics = null!;

    private Task InitAds() => Get<IAdsService>().Initialize();

    private void CreateAnalytics() => analytics =
        new AnalyticFacade(Get<IAnalyticsManager>(), Get<IRepositoryService>().Analytics()) { Offers = Get<IOffersAnalytics>() };

    /// <summary>
    /// Hands the user, purchases, time, reward records and prices to a factory, which registers the
    /// shared conditions with the conditions service.
    /// </summary>
    private void RegisterConditions() => new CommonConditionsFactory(
        Get<IUserService>(), Get<IInAppStorage>(), Get<IDatetimeService>(), Get<IRewardRepositoriesService>(),
        Get<IPricesService>()).RegisterCommonConditions(Get<IConditionsService>());

    private void InitActivities()
    {
        var configs = Get<IConfigDataService>();
        // The sources are joined into one list for a single call. An absent config section adds
        // nothing: with both missing, the deals and shops are still registered.
        Get<IActivitiesService>().Initialize(
        [
            .. configs.GetOrDefault<IActivity[]>(ACTIVITY_SERVICE_CONFIG) ?? [],
            .. GetDealActivities(),
            .. configs.GetOrDefault<ActivitiesConfig<IActivity[]>>(OFFERS_CONFIG)?.Activities ?? [],
            .. ShopActivities,
        ]);
    }

    /// <summary>Must run after every feature has registered its activities.</summary>
    private void StartActivityUpdaters()
    {
        var activitiesService = Get<IActivitiesServiceExtended>();
        var updaters = new ActivityUpdatersFactory(activitiesService, Get<Db>().User);
        // Comes before the updaters are created, so the factory is disposed on quit even if
        // creation throws.
        DisposeOnQuit(updaters);
        // Works on a copy of the current activities; one that is added afterwards gets no updater
        // from this call.
        updaters.CreateUpdaters([.. activitiesService.Activities.Values]);
    }
}
