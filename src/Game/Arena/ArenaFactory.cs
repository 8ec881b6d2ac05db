/*
 * Creates the arena's object graph from configuration, saved data and services. CreateArena first
 * prepares the leaderboard and enemy data, then drops cycles that cannot continue, and builds
 * managers, facades and cycle controllers in the order in which they need each other. Several
 * repositories are deliberately passed to more than one consumer, so that fights, rewards and
 * screens see the same state. GetLevelInfo can be used without creating the arena and shares only
 * the level repository with it.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Enemies;
using Skirmish.Arena.Fights;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena;

/// <summary>Builds the arena. Nothing starts before <see cref="IArenaFacade.Initialize"/>.</summary>
public sealed class ArenaFactory(
    ArenaConfig config, IRepositoryService rootRepository, IDatetimeSyncService clock, Db db, IUserService userService,
    IDataContentService contentService, IUnitUpgradeService unitUpgradeService, IProfileIconsStorage profileIconsStorage,
    IRewardsService rewardsService, IConditionsService conditionsService, IAnalyticsManager analyticsManager,
    ICombatPowerCalculator combatPowerCalculator, IUserGameProfileService userGameProfileService,
    IBotGameProfileService botGameProfileService, ICurrencyAnalytics currencyAnalytics)
{
    /// <summary>
    /// Identifies the player in the saved leaderboard. With another value, CreateArena would not
    /// find the player in existing saves and would clear their cycles.
    /// </summary>
    public const string PLAYER_ID = "Player";

    /// <summary>
    /// The common store of all arena repositories except those of the leaderboard and the enemies,
    /// which get nodes of their own.
    /// </summary>
    private readonly IRepositoryService metaRepository = rootRepository.Inner("arena_data")
        .Inner("arena_meta", new RewardsConverter(), new SavedNumberConverter(0, SavedNumberConverter.MaxAmount)).Build();

    /// <summary>
    /// Created at the first read and then reused. The facade and ArenaLevelInfo thus share one
    /// index, and a fight completed in one is visible to the other.
    /// </summary>
    public IArenaLevelsRepository LevelsRepository => field ??= new ArenaLevelsRepository(metaRepository);

    /// <summary>Null until the arena has been created, like <see cref="LeaderboardManager"/>.</summary>
    public IClientAttemptsRepository? AttemptsRepository { get; private set; }

    public ILeaderboardManager? LeaderboardManager { get; private set; }

    public ArenaLevelInfo GetLevelInfo()
    {
        var levelInfo = new ArenaLevelInfo(config.Levels, LevelsRepository);
        // Skipped for an empty level list, because picking a level takes the index modulo the
        // list's length. LevelData then stays null.
        if (config.Levels.Levels.Length > 0) levelInfo.Refresh(LevelCompletionType.Unknown);
        return levelInfo;
    }

    /// <summary>
    /// Meant to run once per factory: each call builds a separate arena, replaces the two public
    /// properties and registers the reward processors again.
    /// </summary>
    public IArenaFacade CreateArena()
    {
        // Comes first because the duplicate repair works on the saved nodes, and the check and
        // managers below must see its result.
        var (leaderboardRepository, enemiesRepository) = CreateLeaderboardRepositories();
        // Both cycles are checked together below. If either is saved but the leaderboard is
        // missing or lacks the player, both are set to null, so a daily cycle cannot outlive its
        // season.
        var dailyRepository = new ArenaCycleRepository("daily_cycle", metaRepository);
        var seasonRepository = new ArenaCycleRepository("season_cycle", metaRepository);
        var fightRepository = new FightRepository(metaRepository);
        // The same instance serves the attempts manager, its facade, the reward processor and the
        // public property, so an attempt granted as a reward counts for the next fight.
        var attemptsRepository = new AttemptsRepository(metaRepository);
        var refreshesRepository = new ClientRefreshesRepository(metaRepository);
        // The cycles cannot continue without their leaderboard.
        if ((seasonRepository.Cycle ?? dailyRepository.Cycle) != null
            && leaderboardRepository.Leaderboard?.Members.Contains(new(PLAYER_ID)) != true)
            dailyRepository.Cycle = seasonRepository.Cycle = null;

        var leaderboard = new LeaderboardManager(PLAYER_ID, config.LeaderboardConfig, clock, leaderboardRepository);
        var enemies = GetEnemiesManager(leaderboard, seasonRepository, enemiesRepository, dailyRepository);
        var leaderboardFacade = new LeaderboardFacade(
            PLAYER_ID, enemies, leaderboard, unitUpgradeService, db.User, userService.ProfileManager, combatPowerCalculator);
        var attempts = new AttemptsManager(config.AttemptsConfig.StartCount, attemptsRepository);
        var attemptsFacade = new AttemptsFacade(
            config.AttemptsConfig, attempts, attemptsRepository, userService, currencyAnalytics);
        var challengeList = new ChallengeListManager(
            PLAYER_ID, config.RefreshesConfig.FreeCount, new ArenaListEnemiesRepository(metaRepository), leaderboard);
        var challengeListFacade = new ChallengeListFacade(
            userService, challengeList, leaderboardFacade, refreshesRepository, config.RefreshesConfig, currencyAnalytics);

        // Attempts are bound to the day only, and the leaderboard and the stored fight to the
        // season only. The challenge list is given to both cycles.
        var dailyCycle = new ArenaCycleController(PLAYER_ID, clock, dailyRepository, new DailyCycleProcessor(clock), leaderboard,
            [attempts, attemptsFacade, challengeList, challengeListFacade], [enemies]);
        var season = config.SeasonConfig;
        var seasonCycle = new ArenaCycleController(PLAYER_ID, clock, seasonRepository,
            new SeasonCycleProcessor(clock, season.Duration, season.IsStartFromCurrentTime), leaderboard,
            [leaderboard, enemies, challengeList, seasonRepository, fightRepository], [enemies]);

        (AttemptsRepository, LeaderboardManager) = (attemptsRepository, leaderboard);
        // The processors write to the repositories used by the facades above, so they can be
        // registered only once these exist.
        rewardsService.Register(new ArenaAttemptsRewardProcessor(attemptsRepository));
        rewardsService.Register(new ArenaRefreshRewardProcessor(refreshesRepository));
        // The season repository goes in a second time next to the season cycle, because it also
        // holds the counts per day that the facade updates and reports.
        return new ArenaFacade(
            PLAYER_ID, challengeListFacade, attemptsFacade, leaderboardFacade,
            new ArenaPointsManager(config.PointsConfig, leaderboard), dailyCycle, seasonCycle, fightRepository, metaRepository,
            config, db.User, enemies, LevelsRepository,
            new ArenaAnalytics(analyticsManager, new ArenaAnalyticsRepository(metaRepository)), clock, seasonRepository,
            rewardsService, combatPowerCalculator);
    }

    /// <summary>
    /// The leaderboard and the repositories are parameters, so the manager can be built on other
    /// data than that of CreateArena. There the season is the main cycle and the daily one is the
    /// additional entry.
    /// </summary>
    public EnemiesManager GetEnemiesManager(
        ILeaderboardManager leaderboardManager, IArenaCycleRepository arenaCycle, IEnemiesRepository repository,
        params IArenaCycleRepository[] allArenaCycles) =>
        new(PLAYER_ID, config.EnemiesConfig, leaderboardManager, repository, arenaCycle, clock, userService, contentService,
            profileIconsStorage, conditionsService, combatPowerCalculator, botGameProfileService, userGameProfileService,
            allArenaCycles);

    private (LeaderboardRepository Leaderboard, EnemiesRepository Enemies) CreateLeaderboardRepositories()
    {
        // The order matters: the first node becomes the leaderboard, the second the enemies, and
        // the third is used only by the duplicate repair.
        string[] names = ["arena_leaderboard", "arena_enemies", "arena_meta"];
        var converter = new SavedNumberConverter(0, SavedNumberConverter.MaxAmount);
        // The cast requires every built node to be clearable and throws at once if one is not.
        var nodes = Array.ConvertAll(names, name =>
            (IClearableRepositoryService)rootRepository.Inner("arena_data").Inner(name, converter).Build());
        var (leaderboard, enemies) = (new LeaderboardRepository(nodes[0]), new EnemiesRepository(nodes[1]));
        ArenaMembersDuplicatesUtil.FixDuplicates(leaderboard, enemies, nodes);
        return (leaderboard, enemies);
    }
}
