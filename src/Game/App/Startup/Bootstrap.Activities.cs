/*
 * Collects activities from configs, offers, growth funds and shops into one service, then creates
 * updaters for what the service holds.
 */
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Shops;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>
    /// A missing config section counts as an empty list, so the other sources still register. Of
    /// the shops, only those of type ActivityShop contribute an activity.
    /// </summary>
    private void InitActivities() => activitiesServiceExtended.Initialize(
    [
        .. configDataService.GetOrDefault<IActivity[]>(ACTIVITY_SERVICE_CONFIG) ?? [],
        .. progressiveOffersService.All.Values,
        .. Get<IGrowthFundsService>().All.Values,
        .. configDataService.GetOrDefault<ActivitiesConfig<IActivity[]>>(OFFERS_CONFIG)?.Activities ?? [],
        .. shopsService.Shops.Values.OfType<ActivityShop>().Select(shop => shop.Activity),
    ]);

    /// <summary>Must run after every feature has registered its activities.</summary>
    private void StartActivityUpdaters()
    {
        var updaters = new ActivityUpdatersFactory(activitiesServiceExtended);
        // Handed over before any updater exists, so the factory is still disposed if creating them
        // throws.
        gameDisposables.Add(updaters);
        updaters.CreateUpdaters([.. activitiesServiceExtended.Activities.Values]);
    }
}
