/*
 * Assembles the service that runs the supplies events from storage, configuration and analytics.
 * Each call to Create returns a new service over the same storage scope, and that service listens
 * to activities as soon as it is constructed, so two live ones would both react to the same
 * activity.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Events.Progress;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Supplies;

public sealed class FrontLineSuppliesFactory(
    IActivitiesService activitiesService, IRewardsService rewardsService, IRepositoryService rootRepository,
    IConfigDataService configDataService, IFrontLineSuppliesAnalytics analytics, IDatetimeService datetimeService)
{
    private readonly IRepositoryService chunkScope = rootRepository.Inner("front_line_supplies_data").Build();

    /// <summary>A broken section is logged; the service then has no events.</summary>
    public IFrontLineSuppliesService Create(ProgressFactory progressFactory)
    {
        // Analytics gets an inner scope of its own, which keeps its records apart from the quest
        // data that the service stores under the same parent.
        var repository = new FrontLineSuppliesAnalyticsRepository(chunkScope.Inner("front_line_analytics_repo").Build());
        var wrapper = new FrontLineSuppliesAnalyticsWrapper(analytics, repository, datetimeService);
        // A null result is replaced below by an empty config set, so callers get a service either
        // way.
        var configs = configDataService.GetOrDefault<FrontLineSuppliesConfigs>(
            Constants.ConfigConstants.FRONT_LINE_SUPPLIES_CONFIG);
        return new FrontLineSuppliesService(
            activitiesService, progressFactory, configs ?? new(), chunkScope, rewardsService, wrapper);
    }
}
