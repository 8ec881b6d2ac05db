/*
 * Builds the features that follow the player's progress: front line supplies, the race event,
 * quests and battle passes. They share one ProgressFactory, which in turn listens to claims and
 * completions from supplies and quests. That circle is closed in InitEvents through a weak
 * reference that is filled late and a quests service that exists before it is initialized.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Events.Progress;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Logging;
using Skirmish.LiveOps.Activities;
using Skirmish.Publisher;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>
    /// Created with the object, because InitEvents observes it before calling its Initialize.
    /// </summary>
    private readonly QuestsService questsService = new();

    /// <summary>Builds the features that count the player's progress. Must run before the activities are initialized.</summary>
    private async Task InitEvents()
    {
        // Starts empty. The progress factory needs an observer of supplies claims, while the
        // supplies need the progress factory, so the observer gets this reference first and the
        // service afterwards.
        var suppliesReference = new WeakReference<IFrontLineSuppliesService>(null!);
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Progress factory async creation started");
        var progressFactory = CreateProgressFactory(
            new FrontLineSuppliesQuestClaimObserver(suppliesReference).Select(claim => claim.Quest.Id),
            questsService.Select((QuestStateChangedData data) => data.QuestId));
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Progress factory async creation completed");

        // The weak reference does not keep the service alive; gameDisposables and the services
        // container do.
        suppliesReference.SetTarget(CreateFrontLineSupplies(progressFactory));
        await InitRaceEvent(progressFactory);
        // Only now do the quest lists exist, since building them needs the progress factory that
        // already observes this service.
        questsService.Initialize([.. CreateQuestsManagers(progressFactory, TarnWrapper.AnalyticsManager)]);
        gameDisposables.Add(battlePassManager = GetBattlePassManager(progressFactory));
    }

    /// <summary>
    /// Reads levelsPipeline and arenaLevelsPipeline, so CreatePipelines must have run, or the
    /// factory would be given null. It also needs the user and content of Db.
    /// </summary>
    private ProgressFactory CreateProgressFactory(IObservable<string> claimedSuppliesQuests,
        IObservable<string> completedQuests) =>
        new(datetimeService, inAppStorage, inAppStorageObservable, levelsPipeline,
            startArenaLevelObservable: arenaLevelsPipeline, purchasingFactory, Db.Instance.User,
            Db.Instance.Content.Units, userService, arenaManager,
            Db.Instance.Content.PlayersSettings.PlayerId, claimedSuppliesQuests, completedQuests, adsService,
            currencyAnalytics);

    private IFrontLineSuppliesService CreateFrontLineSupplies(ProgressFactory progressFactory)
    {
        var service = new FrontLineSuppliesFactory(
            activitiesServiceExtended, rewardsService, lowLevelRepositoryService, configDataService,
            new FrontLineSuppliesAnalytics(TarnWrapper.AnalyticsManager), datetimeService).Create(progressFactory);
        // Makes the service available to other features, while gameDisposables takes care of its
        // end.
        servicesContainer.Register(service);
        gameDisposables.Add(service);
        return service;
    }

    /// <summary>A broken list is logged and left out.</summary>
    private List<IQuestsFacade> CreateQuestsManagers(ProgressFactory progressFactory, IAnalyticsManager analyticsManager)
    {
        var factory = new CycleQuestsFactory(datetimeService, progressFactory, Db.Instance.User,
            lowLevelRepositoryService, analyticsManager, rewardsService, currencyAnalytics);
        var lists = new List<IQuestsFacade>();
        // Daily quests come before weekly ones, and the returned list keeps that order.
        foreach (var section in (string[])[DAILY_QUESTS_CONFIG, WEEKLY_QUESTS_CONFIG])
        {
            // The try is inside the loop, so the sections fail separately: if the daily one
            // throws, the weekly list is still built and the result has one entry. A null section
            // is passed on as empty text.
            try { lists.Add(factory.CreateQuests(configDataService.Get<string>(section) ?? "")); }
            catch (Exception error) { Host.Current.Log.Exception(error, $"The quests of \"config/{section}.json\" are off"); }
        }
        // Only lists that were created reach this point, so each of them is disposed with the
        // game.
        lists.ForEach(gameDisposables.Add);
        return lists;
    }
}
