/*
 * Wires the arena's parts together and controls when it runs. The constructor only connects
 * objects; Initialize runs Start, which subscribes the observers, loads the enemies and then lets
 * the manager begin the cycles. IsStarted combines the isStarted flag with isFighting and the
 * season's end, so a finished season makes CanStart possible again and the same object can be
 * started anew. After a failed start, retryTime delays the next attempt.
 */
using System.Reactive.Disposables;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Enemies;
using Skirmish.Arena.Fights;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Battle.Ai;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena;

/// <summary>The life of the arena. The other files of this class hold the fights and the analytics.</summary>
public sealed partial class ArenaFacade : IArenaFacade
{
    private const double SecondsUntilRetry = 60;

    private readonly ArenaConfig config;
    private readonly IArenaManager arenaManager;
    private readonly IArenaCycle dailyCycle, seasonCycle;
    private readonly IFightRepository fightRepository;
    private readonly IArenaLevelsRepository levelsRepository;
    private readonly IArenaSeasonCycleRepository seasonCycleRepository;
    /// <summary>
    /// Each instance is shared by a cycle facade, the CycleEndObserver of that cycle and the claim
    /// analytics, so they all work on the same stored result.
    /// </summary>
    private readonly IArenaCycleRewardRepository dailyCycleRewardsRepository, seasonCycleRewardsRepository;
    private readonly IReadOnlyReactiveProperty<User> user;
    private readonly IEnemiesManager enemiesManager;
    private readonly IRewardsService rewardsService;
    private readonly ICombatPowerCalculator combatPowerCalculator;
    private readonly IDatetimeService datetimeService;
    private readonly AdaptiveAiService adaptiveAiService;
    private readonly IsolatedSubject<StartArenaFightEvent> startFight = new();
    private readonly IsolatedSubject<CompleteArenaFightEvent> completeFight = new();
    /// <summary>
    /// Holds the subscriptions of the current start. Assigning a new set disposes the previous one,
    /// so a repeated start does not report events twice.
    /// </summary>
    private readonly SerialDisposable compositeDisposable = new();
    /// <summary>
    /// Holds the reward claim subscriptions, which exist from construction until Dispose and do not
    /// depend on a successful start.
    /// </summary>
    private readonly CompositeDisposable analyticsDisposable;
    /// <summary>
    /// Begins as a completed task so that the first call of Initialize starts the arena.
    /// </summary>
    private Task initialization = Task.CompletedTask;
    private bool isStarted, isFighting;
    /// <summary>
    /// Measured with RealTime.Now, not with datetimeService. If a start fails at 100, CanStart
    /// stays false until 160.
    /// </summary>
    private double retryTime;

    public ArenaFacade(
        string playerId, IChallengeListFacade challengeList, IAttemptsFacade attempts, ILeaderboardFacade leaderboard,
        IArenaPointsManager pointsManager, IArenaCycle dailyCycle, IArenaCycle seasonCycle, IFightRepository fightRepository,
        IRepositoryService repositoryService, ArenaConfig config, IReadOnlyReactiveProperty<User> user,
        IEnemiesManager enemiesManager, IArenaLevelsRepository levelsRepository, IArenaAnalytics arenaAnalytics,
        IDatetimeService datetimeService, IArenaSeasonCycleRepository seasonCycleRepository, IRewardsService rewardsService,
        ICombatPowerCalculator combatPowerCalculator)
    {
        PlayerId = playerId;
        ChallengeListManager = challengeList;
        Attempts = attempts;
        Leaderboard = leaderboard;
        this.dailyCycle = dailyCycle;
        this.seasonCycle = seasonCycle;
        this.fightRepository = fightRepository;
        this.config = config;
        this.user = user;
        this.enemiesManager = enemiesManager;
        Analytics = arenaAnalytics;
        this.levelsRepository = levelsRepository;
        this.seasonCycleRepository = seasonCycleRepository;
        this.datetimeService = datetimeService;
        this.rewardsService = rewardsService;
        this.combatPowerCalculator = combatPowerCalculator;

        dailyCycleRewardsRepository = new ArenaCycleRewardsRepository("daily_cycle_rewards", repositoryService);
        seasonCycleRewardsRepository = new ArenaCycleRewardsRepository("season_cycle_rewards", repositoryService);
        DailyCycle = new ArenaCycleFacade(Constants.EconomicPlacements.ARENA_DAILY_REWARD, dailyCycle,
            dailyCycleRewardsRepository, config.DailyConfig.PlaceRewards, rewardsService);
        SeasonCycle = new ArenaCycleFacade(Constants.EconomicPlacements.ARENA_SEASON_REWARD, seasonCycle,
            seasonCycleRewardsRepository, config.SeasonConfig.PlaceRewards, rewardsService);
        // A season starts before its first day and ends after its last one. The daily analytics
        // depend on this, because they read the season's number and start time.
        arenaManager = new ArenaManager(
            challengeList.ChallengeListManager, attempts.AttemptsManager, leaderboard.LeaderboardManager, pointsManager,
            fightRepository, startOrder: [seasonCycle, dailyCycle], endOrder: [dailyCycle, seasonCycle]);
        // The level is passed as a function and looked up only on demand. Reading it here would
        // fail for a closed arena, whose empty level list makes the index calculation divide by
        // zero.
        adaptiveAiService = new AdaptiveAiService(
            config.AdaptiveAiConfig, () => (CurrentLevel, levelsRepository.CurrentLevelIndex));
        analyticsDisposable =
        [
            DailyCycle.Subscribe((IReadOnlyList<IClientReward> rewards) => RewardClaimAnalytics(isDaily: true, rewards)),
            SeasonCycle.Subscribe((IReadOnlyList<IClientReward> rewards) => RewardClaimAnalytics(isDaily: false, rewards)),
        ];
    }

    public IAttemptsFacade Attempts { get; }
    public ILeaderboardFacade Leaderboard { get; }
    public IChallengeListFacade ChallengeListManager { get; }
    public IArenaCycleFacade DailyCycle { get; }
    public IArenaCycleFacade SeasonCycle { get; }
    public IArenaAnalytics Analytics { get; }
    public string PlayerId { get; }
    public CurrentFightData? CurrentFightData => fightRepository.Data;
    public AiComplexityType CurrentComplexityType => adaptiveAiService.GetAiComplexityType();
    public int AfterLevel => config.AfterLevel;
    public bool IsEnable => config.AfterLevel != 0;
    public string ShopId => config.ShopId;

    /// <summary>A season lasts until the end of a fight that began in it.</summary>
    public bool IsStarted => isStarted && (isFighting || !seasonCycle.IsCycleEnd);

    /// <summary>
    /// Follows the saved index at each read, so its value changes as soon as a fight is completed.
    /// </summary>
    private Level CurrentLevel => config.Levels[levelsRepository.CurrentLevelIndex];

    /// <summary>
    /// The comparison is strict: a CurrentLevelIndex equal to AfterLevel is not enough. A season
    /// that has ended outside a fight counts as not started and may be started again.
    /// </summary>
    public bool CanStart() =>
        IsEnable && config.AfterLevel < user.Value.CurrentLevelIndex && !IsStarted && RealTime.Now >= retryTime;

    /// <summary>
    /// Callers that arrive while a start is running share its task. Once that task has ended, even
    /// with an error, the next call begins a new start, which throws if CanStart is false.
    /// </summary>
    public Task Initialize()
    {
        if (initialization.IsCompleted) initialization = Start();
        return initialization.ForAwaiter();
    }

    public void TryStartCycles()
    {
        if (!IsStarted) throw new InvalidOperationException("The arena isn't started");
        // Skipped during a fight, so that its result is still counted in the cycles in which it
        // began.
        if (!isFighting) arenaManager.TryStartNewCycles(isCalledOnStart: false);
    }

    public IDisposable Subscribe(IObserver<StartArenaFightEvent> observer) => startFight.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteArenaFightEvent> observer) => completeFight.Subscribe(observer);

    public void Dispose()
    {
        Attempts.Dispose();
        compositeDisposable.Dispose();
        // The claim subscriptions are released before the cycle facades they listen to.
        analyticsDisposable.Dispose();
        DailyCycle.Dispose();
        SeasonCycle.Dispose();
        enemiesManager.Dispose();
        Leaderboard.Dispose();
    }

    private async Task Start()
    {
        // Refused before retryTime is touched, so calling too early does not lengthen the wait.
        if (!CanStart()) throw new InvalidOperationException("Can't start arena");
        // Still true when a new season follows a finished one. Without the reset, a failure
        // further down could leave the arena looking started.
        isStarted = false;
        // Until the start has succeeded. The timer that starts the arena would repeat a failing one every second.
        retryTime = RealTime.Now + SecondsUntilRetry;
        // Subscribed before the manager is initialized, so that cycles which end or start during
        // that call are observed and reported.
        compositeDisposable.Disposable = new CompositeDisposable(
            new CycleEndObserver(config.DailyConfig.PlaceRewards, dailyCycle, dailyCycleRewardsRepository),
            new CycleEndObserver(config.SeasonConfig.PlaceRewards, seasonCycle, seasonCycleRewardsRepository),
            SubscribeAnalytics());
        await enemiesManager.Initialize();
        arenaManager.Initialize();
        enemiesManager.Update();
        Analytics.ArenaAvailable();
        // Set last, so IsStarted stays false while the enemies are loading and after any exception
        // above.
        isStarted = true;
        retryTime = 0;
    }
}
