/*
 * Initializes the relic summon and supplies the activities of progressive offers and growth funds,
 * which InitActivities merges into its list.
 */
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitDeals() => Get<RelicSummonInitializer>().Initialize();

    private IEnumerable<IActivity> GetDealActivities() =>
        [.. Get<IProgressiveOffersService>().All.Values, .. Get<IGrowthFundsService>().All.Values];
}
