using Skirmish.LiveOps.Activities;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Periodic;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Vips;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>Must run before <see cref="InitActivities"/>, so that the fund service sees the restored activities.</summary>
    private void InitDeals()
    {
        Get<RelicSummonInitializer>().Initialize();
        Publish(Get<IProgressiveOffersService>());
        Publish(Get<IGrowthFundsService>());
        Publish(Get<IGrowthFundRepository>());
        Publish(Get<IPeriodicRewardService>());
        Publish(Get<IVipRepository>());
        Publish(Get<IRelicSummonProgressService>());
    }

    private IEnumerable<IActivity> GetDealActivities() =>
        [.. Get<IProgressiveOffersService>().All.Values, .. Get<IGrowthFundsService>().All.Values];
}
