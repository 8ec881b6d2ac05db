/*
 * Turns the JSON text of a quests list into a running facade. The stored points, the manager, the
 * time cycle and the facade are built in that order, each one needing those before it. The points
 * object is shared: the manager reads it, the chests compare against it, and the reward processor
 * adds to it. One processor serves the lists of this factory and tells them apart by list id.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Data.Users;
using Skirmish.Events.Progress;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Cycles;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Quests;

/// <summary>Assembles a running quests list from its configuration section.</summary>
public sealed class CycleQuestsFactory
{
    /// <summary>
    /// The configuration declares progress, rewards and cycle data as interfaces, which Json.NET
    /// cannot instantiate without these converters.
    /// </summary>
    private readonly JsonConverter[] converters = [new ProgressConfigConverter(), new RewardsConverter(),
        new CycleDataConverter()];
    private readonly IDatetimeService datetimeService;
    private readonly ProgressFactory progressFactory;
    private readonly IReadOnlyReactiveProperty<User> user;
    private readonly IRepositoryService rootRepository;
    private readonly IAnalyticsManager analyticsManager;
    private readonly IRewardsService rewardsService;
    private readonly QuestProgressRewardProcessor pointsProcessor;

    public CycleQuestsFactory(
        IDatetimeService datetimeService, ProgressFactory progressFactory, IReadOnlyReactiveProperty<User> user,
        IRepositoryService rootRepository, IAnalyticsManager analyticsManager, IRewardsService rewardsService,
        ICurrencyAnalytics currencyAnalytics)
    {
        this.datetimeService = datetimeService;
        this.progressFactory = progressFactory;
        this.user = user;
        this.rootRepository = rootRepository;
        this.analyticsManager = analyticsManager;
        this.rewardsService = rewardsService;
        rewardsService.Register(pointsProcessor = new QuestProgressRewardProcessor(currencyAnalytics));
    }

    /// <exception cref="AssetException">The text is not a complete list configuration.</exception>
    public IQuestsFacade CreateQuests(string json)
    {
        var config = ContentJson.Deserialize<QuestsConfig>("quests list", json, converters)
            ?? throw new AssetException("The quests list is empty.");
        var listScope = rootRepository.Inner("quests_data").Inner(config.Id).Build();
        // Quest state has its own scope, so clearing it at the cycle's end leaves the points,
        // chest claims and cycle data beside it alone.
        var questsScope = (IClearableRepositoryService)listScope.Inner("quests").Build();
        var points = new QuestsProgressRepository(listScope);
        var cycleProcessor = new CycleProcessorFactory(datetimeService).GetCycleProcessor(config.CycleData);

        var manager = new CycleQuestsManager(
            config.Id, config.Header, config.Information, new QuestProgressFactory(listScope, rewardsService, points), user,
            config, points, new QuestFactory(questsScope, rewardsService, config.Id, progressFactory),
            new QuestsAnalytics(config, analyticsManager));
        // Without this entry the processor refuses the quest points of this list. A second list
        // with the same id makes the registration throw.
        pointsProcessor.Register(config.Id, points);

        var cycle = new TimeCycle($"Quests_{config.Id}", new CycleRepository(listScope.Cache()), cycleProcessor, datetimeService,
            startListeners: [manager], endListeners: [manager, new ClearRepositoryListener(questsScope)]);
        // Built last, because its constructor can already end and start a cycle, which calls the
        // listeners above.
        return new QuestsFacade(cycle, manager);
    }
}
