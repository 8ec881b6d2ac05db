/*
 * Wires up the whole race feature and returns its service. CreateService reads the config, names
 * and icons, builds the stage and race factories, loads their saved records, and only then
 * connects the activity handler that drives the service. Storage is split into inner scopes of one
 * versioned repository.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Events.Progress;
using Skirmish.Events.Race.Analytics;
using Skirmish.Events.Race.Members;
using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Race;

public sealed class RaceEventServiceFactory(
    IRewardsService rewardsService, RaceEventDebugMediator debugMediator, ProgressFactory progressFactory,
    IRaceEventAnalytics raceEventAnalytics, IProfileIconsStorage iconsStorage, IActivitiesService activitiesService,
    IDatetimeService datetimeService, IRepositoryService repositoryService, IConfigDataService configDataService)
{
    public const string UsernamesKey = "Usernames/Usernames.txt";

    /// <summary>
    /// The root scope of the race's saved data; the stage and race records, the analytics, the
    /// progress and the cycles are all stored through it.
    /// </summary>
    private readonly IRepositoryService repository =
        repositoryService.Inner("race_event_data", new JsonVersioningConverter()).Build();

    /// <summary>Must complete before the race's activity is registered.</summary>
    public async Task<IRaceEventService> CreateService()
    {
        var config = LoadConfig();
        // The cast demands a clearable repository; any other kind throws here, before anything is
        // loaded.
        var provider = new CustomLocalStorageProvider((IClearableRepositoryService)repository.Inner("race_event").Build());
        var names = new RaceEventBotNameParameter(await LoadUsernames());
        var icons = new RaceEventBotIconsParameter([.. iconsStorage.GetAll().Select(icon => icon.IconId)]);
        var analytics =
            new RaceEventAnalyticsWrapper(raceEventAnalytics, new RaceEventAnalyticsRepository(repository), datetimeService);

        var stageFactory = new RaceEventStageFactory([icons, names], rewardsService, datetimeService);
        // Breaks a circular dependency: the debug observable needs the service, the service needs
        // the race factory, and that factory takes the observable. The reference starts empty and
        // gets its target once the service exists; until then the observable finds no service and
        // ignores stage commands.
        var serviceReference = new WeakReference<IRaceEventService>(null!);
        var debugProgress = new RaceEventDebugProgressObservable(debugMediator, serviceReference);
        var raceFactory = new RaceEventFactory(stageFactory, progressFactory, [debugProgress], analytics);
        var service = new RaceEventService(config, raceFactory);
        serviceReference.SetTarget(service);
        // Both records must be loaded before the handler below subscribes, because an activation
        // creates a race from them at once.
        await Task.WhenAll(stageFactory.PreloadStorageDataAsync(provider), raceFactory.PreloadStorageDataAsync(provider));

        var stats = new RaceEventStatsAnalyticsHandler(progressFactory, analytics, repository.Inner("progress").Build(), service);
        var cycles = new RaceEventCycleRepository(repository, defaultEndTime: 0);
        // The handler is not kept in a field here; it is connected through its subscription to the
        // activities service.
        new RaceEventActivityHandler(service, raceFactory, stageFactory, cycles, analytics, stats, config, datetimeService)
            .Subscribe(activitiesService);
        return service;
    }

    /// <summary>A broken section is logged and replaced by the empty one, which never starts a race.</summary>
    private RaceEventConfig LoadConfig()
    {
        const string section = Constants.ConfigConstants.RACE_EVENT_CONFIG;
        // A missing section, or one without an ActivityId, gives the empty config without a log
        // entry. Only an error from FindError is logged.
        if (configDataService.GetOrDefault<RaceEventConfig>(section) is not { ActivityId: not null } config) return new();
        if (config.FindError() is not { } error) return config;
        Host.Current.Log.Error($"\"config/{section}.json\": {error}.");
        return new();
    }

    private static async Task<string> LoadUsernames()
    {
        // Names are optional: an AssetException is logged and empty text is used, so the race can
        // still be built. Other exceptions pass through and fail CreateService.
        try { return (await Host.Current.Assets.Load<string>(UsernamesKey)).Value; }
        catch (AssetException error)
        {
            Host.Current.Log.Exception(error, "The bots of the race have no names");
            return "";
        }
    }
}
