using Skirmish.AdsAnalytics.Ads;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Arena;
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing;
using Skirmish.Events.Progress;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Screens.Commands;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private readonly QuestsService questsService = new();

    /// <summary>Builds the features that count the player's progress. Must run before the activities are initialized.</summary>
    private async Task InitEvents()
    {
        Publish(questsService);
        var suppliesReference = new WeakReference<IFrontLineSuppliesService>(null!);
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Progress factory async creation started");
        var progressFactory = CreateProgressFactory(
            new FrontLineSuppliesQuestClaimObserver(suppliesReference).Select(claim => claim.Quest.Id),
            questsService.Select((QuestStateChangedData data) => data.QuestId));
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Progress factory async creation completed");

        suppliesReference.SetTarget(CreateFrontLineSupplies(progressFactory));
        await InitRaceEvent(progressFactory);
        questsService.Initialize([.. CreateQuestsManagers(progressFactory, Get<IAnalyticsManager>())]);
        DisposeOnQuit(battlePassManager = GetBattlePassManager(progressFactory));
        Get<UiPathFactory>().AddDestination("quests", CreateShowQuestsCommand);
        Get<UiPathFactory>().AddDestination("arena", _ => CreateShowArenaCommand());
    }

    private ProgressFactory CreateProgressFactory(IObservable<string> claimedSuppliesQuests,
        IObservable<string> completedQuests) =>
        new(Get<IDatetimeService>(), Get<IInAppStorage>(), Get<IInAppStorageObservable>(), levelsPipeline,
            startArenaLevelObservable: arenaLevelsPipeline, Get<IPurchasingFactory>(), Get<Db>().User,
            Get<Db>().Content.Units, Get<IUserService>(), Get<IArenaFacade>(),
            Get<Db>().Content.PlayersSettings.PlayerId, claimedSuppliesQuests, completedQuests, Get<IAdsService>(),
            Get<ICurrencyAnalytics>());

    private IFrontLineSuppliesService CreateFrontLineSupplies(ProgressFactory progressFactory)
    {
        var service = new FrontLineSuppliesFactory(
            Get<IActivitiesService>(), Get<IRewardsService>(), Get<IRepositoryService>(), Get<IConfigDataService>(),
            new FrontLineSuppliesAnalytics(Get<IAnalyticsManager>()), Get<IDatetimeService>()).Create(progressFactory);
        Publish(service);
        DisposeOnQuit(service);
        return service;
    }

    private ILayoutCommand? CreateShowArenaCommand() => Get<IArenaFacade>().IsStarted
        ? new LayoutRestrictionCommand<ArenaLayout>(
            new ShowLayoutCommand<ArenaLayout, ArenaLayoutData>(new(Get<IArenaFacade>(), Get<ArenaRewardsShowUpController>())),
            Get<ILayoutRestrictionsManager>())
        : null;

    private ILayoutCommand? CreateShowQuestsCommand(string? tab) => questsService.GetShownLists().Any()
        ? new ShowLayoutCommand<QuestsLayout, QuestsLayoutData>(
            new(questsService, Get<IDatetimeService>(), Constants.EventPlacements.MAIN_BUTTON_SHOW_OFFER, tab))
        : null;

    /// <summary>A broken list is logged and left out.</summary>
    private List<IQuestsFacade> CreateQuestsManagers(ProgressFactory progressFactory, IAnalyticsManager analyticsManager)
    {
        var factory = new CycleQuestsFactory(Get<IDatetimeService>(), progressFactory, Get<Db>().User,
            Get<IRepositoryService>(), analyticsManager, Get<IRewardsService>(), Get<ICurrencyAnalytics>());
        var lists = new List<IQuestsFacade>();
        foreach (var section in (string[])[DAILY_QUESTS_CONFIG, WEEKLY_QUESTS_CONFIG])
        {
            try { lists.Add(factory.CreateQuests(Get<IConfigDataService>().Get<string>(section) ?? "")); }
            catch (Exception error) { Host.Current.Log.Exception(error, $"The quests of \"config/{section}.json\" are off"); }
        }
        lists.ForEach(DisposeOnQuit);
        return lists;
    }
}
