/*
 * Assembles the growth fund service from configured activities, the shared game services and a
 * repository. The condition processors ask the service for its funds, so they are created after it
 * and then registered.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Activities;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.GrowthFunds;

/// <summary>Builds the service from the configuration and registers the processors of its conditions.</summary>
public sealed class GrowthFundFactory(
    IConfigDataService configDataService, IActivitiesServiceExtended activitiesService, IConditionsService conditionsService,
    IOffersService offersService, IRewardsService rewardsService, IActivitiesRepository activitiesRepository,
    IOffersAnalytics offersAnalytics, ICollection<IDisposable> disposables)
{
    /// <summary>
    /// Each call builds another service and registers the condition processors again.
    /// </summary>
    public IGrowthFundsService Create()
    {
        var activities = configDataService.GetActivities<IGrowthFundActivity>("growth_funds", IsComplete);
        var service = new GrowthFundsService(
            activities, activitiesService, conditionsService, offersService, rewardsService, CreateRepository(),
            offersAnalytics);
        conditionsService.Register(new IsGrowthFundCollectedConditionProcessor(service));
        // The processor adds its subscription to the disposables, whose owner ends it.
        conditionsService.Register(new HasNewGrowthFundRewardConditionProcessor(service, disposables));
        return service;
    }

    /// <summary>All repositories work on the same stored activities.</summary>
    public IGrowthFundRepository CreateRepository() => new GrowthFundRepository(activitiesService, activitiesRepository);

    /// <summary>
    /// Tests what later code reads without null checks: the fund, its price, and the reward and
    /// condition of each step. A fund with an empty list of steps passes.
    /// </summary>
    private static bool IsComplete(IGrowthFundActivity activity) =>
        activity.GrowthFund is { Price: not null, Rewards: { } steps }
        && steps.All(step => step is { Reward: not null, Condition: not null });
}
