using Skirmish.Data.Profiles;
using Skirmish.Events.Progress;
using Skirmish.Events.Race;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private async Task InitRaceEvent(ProgressFactory progressFactory)
    {
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Race event async creation started");
        var service = await new RaceEventServiceFactory(
            Get<IRewardsService>(), Get<RaceEventDebugMediator>(), progressFactory, analytics.RaceEvent,
            Get<IProfileIconsStorage>(),
            Get<IActivitiesService>(), Get<IDatetimeService>(), Get<IRepositoryService>(), Get<IConfigDataService>())
            .CreateService();
        Publish(service);
        Publish(new RaceEventNotificationHandler(service));
    }
}
