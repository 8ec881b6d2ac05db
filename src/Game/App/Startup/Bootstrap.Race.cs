/*
 * Creates the race event's service through its factory, then registers the service and a
 * notification handler built on it in the services container. The factory takes
 * `analytics.RaceEvent`, so CreateAnalytics must have run first.
 */
using Skirmish.Events.Progress;
using Skirmish.Events.Race;
using Skirmish.Framework.Logging;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private async Task InitRaceEvent(ProgressFactory progressFactory)
    {
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Race event async creation started");
        var service = await new RaceEventServiceFactory(
            rewardsService, Get<RaceEventDebugMediator>(), progressFactory, analytics.RaceEvent, profileIconsStorage,
            activitiesServiceExtended, datetimeService, lowLevelRepositoryService, configDataService).CreateService();
        servicesContainer.Register(service);
        servicesContainer.Register(new RaceEventNotificationHandler(service));
    }
}
