/*
 * Keeps the season's opponents in step with time. Initialize loads the names, repairs the stored
 * opponents of a running season and starts a timer that updates the points of one opponent per
 * tick. CycleStart replaces all opponents, while Update and CycleEnd bring strength and points up
 * to a given moment. Squads are saved in the enemies repository and points in the leaderboard,
 * which also decides who the opponents are. Strength and points are both worked out from the time
 * since the season's start, so a late or repeated update catches up without counting anything
 * twice.
 */
using System.Reactive.Disposables;
using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Enemies;

/// <summary>The opponents of this season, who gain points and strength with time.</summary>
public interface IEnemiesManager : IArenaCycleStartListener, IArenaCycleEndListener, IDisposable
{
    /// <summary>Null before the first season.</summary>
    ArenaEnemiesData? Enemies { get; }

    /// <summary>
    /// Must be complete before a season starts, since new opponents need the loaded names.
    /// </summary>
    Task Initialize();

    /// <summary>Brings all opponents up to date.</summary>
    void Update();
}

/// <param name="arenaCycle">The season.</param>
/// <param name="allArenaCycles">Around the ends of these cycles, no points change.</param>
public sealed partial class EnemiesManager(
    string playerId, ArenaEnemiesConfig config, ILeaderboardManager leaderboardManager, IEnemiesRepository enemiesRepository,
    IArenaCycleRepository arenaCycle, IDatetimeSyncService datetimeService, IUserService userService,
    IDataContentService contentService, IProfileIconsStorage profileIconsStorage, IConditionsService conditionsService,
    ICombatPowerCalculator combatPowerCalculator, IBotGameProfileService gameProfileService,
    IUserGameProfileService userGameProfileService, params IArenaCycleRepository[] allArenaCycles) : IEnemiesManager
{
    private const string UsernamesKey = "Usernames/Usernames.txt";

    /// <summary>
    /// Fails on a repeated difficulty, and later lookups need an element for each one in use.
    /// </summary>
    private readonly Dictionary<EnemyDifficultyType, ArenaEnemyCoefficientConfig> difficultyConfigs =
        config.EnemyCoefficientConfigs.ToDictionary(values => values.DifficultyType);
    private readonly Dictionary<string, UnitData> allUnits = contentService.GetUnits().ToDictionary(unit => unit.Id);
    private readonly Dictionary<RareType, UpgradeUnitsData> upgrades =
        contentService.GetUpgrades().ToDictionary(table => table.RareType);
    private readonly SerialDisposable subscriptions = new();
    /// <summary>
    /// Ids of the opponents that still await their turn in the current round of the timer.
    /// </summary>
    private readonly Stack<string> updateStack = new();
    private string[] usernames = [];
    private DateTime lastPauseAppTime;

    public ArenaEnemiesData? Enemies => enemiesRepository.ArenaEnemiesData;

    private long Now => datetimeService.Now.ToTimestamp();

    public async Task Initialize()
    {
        var cancellation = new CancellationDisposable();
        subscriptions.Disposable = cancellation;
        usernames = (await Host.Current.Assets.Load<string>(UsernamesKey)).Value
            .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        // Without a running season nothing is created here; CycleStart does it.
        if (arenaCycle.Cycle != null) CompleteEnemies(Enemies?.Enemies ?? []);

        subscriptions.Disposable = new CompositeDisposable(
            cancellation,
            RealTime.Every(config.UpdateEnemyPeriodSeconds).Where(_ => CanUpdateArenaPoints(Now))
                .Subscribe(_ => TimerUpdateArenaPoints()),
            Host.Current.IsFocused.Skip(1).Subscribe(isFocused =>
            {
                if (isFocused) UpdateAfterPause(cancellation.Token).Forget();
                else lastPauseAppTime = datetimeService.Now;
            }));
    }

    public void Update()
    {
        if (arenaCycle.Cycle is not { } season || Enemies == null) return;
        var now = Now;
        // Strength grows even while points are locked around the end of a cycle.
        UpgradeEnemies(season.StartTimestamp, now);
        if (CanUpdateArenaPoints(now)) UpdateArenaPoints(season.StartTimestamp, now);
    }

    public void CycleStart()
    {
        // Ids left from the last season could be missing among the new opponents, and the timer's
        // lookup would throw.
        updateStack.Clear();
        // Passing no known opponents makes every one be drawn anew. The leaderboard must already
        // list the members of the new season.
        CompleteEnemies([]);
        // Also around the end of a day. Otherwise the player would lead the ladder after one win.
        UpdateArenaPoints(Now, Now);
    }

    public void CycleEnd(CycleEndData data)
    {
        updateStack.Clear();
        if (arenaCycle.Cycle is not { } season) return;
        // The result has to reflect the moment the cycle ended, even if that is noticed hours
        // later. On the second call the current time counts, but if the season itself has ended,
        // its cycle is gone and the method has already returned.
        var current = data.IsBeforeResult ? data.EndTime.ToTimestamp() : Now;
        UpgradeEnemies(season.StartTimestamp, current);
        // The lock is checked against the real time, not the moment being calculated. An end found
        // long afterwards therefore still updates the points, and one found right away leaves
        // them.
        if (CanUpdateArenaPoints(Now, data.EndTime.ToTimestamp())) UpdateArenaPoints(season.StartTimestamp, current);
    }

    public void Dispose() => subscriptions.Dispose();

    private async Task UpdateAfterPause(CancellationToken token)
    {
        await Frames.Until(() => datetimeService.IsSynchronized, token);
        var pause = (datetimeService.Now - lastPauseAppTime).TotalSeconds;
        if (pause >= config.UpdateEnemyPeriodSeconds) Update();
        else Host.Current.Log.Info($"[Arena] Don't update after lose focus, current delta: {pause}");
    }

    /// <summary>Creates the missing opponents: all at the start of a season, some after a part of the save was lost.</summary>
    private void CompleteEnemies(IReadOnlyList<ArenaEnemyData> known)
    {
        string[] ids = [.. leaderboardManager.GetLeaderboard().Members.Select(member => member.Id).Where(id => id != playerId)];
        ArenaEnemyData[] valid = [.. known.Where(enemy => ids.Contains(enemy.Id) && IsValid(enemy))];
        var missing = ids.Except(valid.Select(enemy => enemy.Id)).ToArray();
        // The count differs when a stored opponent was dropped although nobody is missing, and
        // then the shorter list must be saved too.
        if (missing.Length == 0 && valid.Length == known.Count) return;

        var difficulties = GetDifficulties(ids.Length).ToList();
        // Each kept opponent uses up one entry of its difficulty, so the new ones fill the gaps.
        // If only a hard opponent was lost, the one created is hard.
        foreach (var enemy in valid) difficulties.Remove(enemy.DifficultyType);
        enemiesRepository.ArenaEnemiesData = new([.. valid, .. CreateEnemies(missing.Zip(difficulties))]);
    }

    /// <summary>Three equal groups, then the followers and the rest.</summary>
    private IEnumerable<EnemyDifficultyType> GetDifficulties(int count)
    {
        // With 21 opponents and 5 followers, the groups have 16 / 3 = 5 members, and the remaining
        // 6 become followers. The minimum of 1 prevents a division by zero: 2 opponents with 1
        // follower become an easy and a medium one.
        var groupSize = Math.Max(1, (count - config.CountFollowers) / 3);
        return Enumerable.Range(0, count)
            .Select(index => (EnemyDifficultyType)Math.Min(index / groupSize, (int)EnemyDifficultyType.Follower));
    }

    private void UpgradeEnemies(long startCycleTime, long currentTime)
    {
        // Only full steps count. At 3600 seconds per step and a growth of 0.25, 9000 seconds make
        // 2 steps and a factor of 1.5, so a start power of 800 aims at 1200. The factor applies to
        // the start power, so repeated calls don't compound.
        var steps = (int)((float)(currentTime - startCycleTime) / config.CombatPowerGrowFrequencySeconds);
        Host.Current.Log.Info("[Arena] Upgrade enemies");
        var growth = steps * config.CombatPowerGrowPercents + 1;
        enemiesRepository.ArenaEnemiesData = new([.. Enemies!.Enemies.Select(enemy =>
            enemy with { Units = UpgradeUnits(enemy.Units, (int)(growth * enemy.StartCombatPower)) })]);
    }

    private void UpdateArenaPoints(long startCycleTime, long currentTime)
    {
        Host.Current.Log.Info("[Arena] Update arena points");
        leaderboardManager.AddPoints(Enemies!.Enemies.ToDictionary(
            enemy => enemy.Id, enemy => GetUpdateArenaPoints(enemy, startCycleTime, currentTime)));
    }

    private void TimerUpdateArenaPoints()
    {
        if (arenaCycle.Cycle is not { } season || Enemies is not { } enemies) return;
        // A new round starts only when the last is used up, so each opponent has a turn before any
        // has a second. With 20 opponents and a period of 30 seconds, a round takes 10 minutes.
        if (updateStack.Count == 0)
            foreach (var enemy in enemies.Enemies.OrderBy(_ => Host.Current.Random.Value)) updateStack.Push(enemy.Id);
        if (!updateStack.TryPop(out var id)) return;
        leaderboardManager.AddPoints(
            id, GetUpdateArenaPoints(enemies.Enemies.First(enemy => enemy.Id == id), season.StartTimestamp, Now));
    }

    /// <summary>
    /// Returns the difference between the points due at the given time and those the opponent has,
    /// so it can be added at any time. It is negative if the opponent already has more.
    /// </summary>
    private int GetUpdateArenaPoints(ArenaEnemyData enemy, long startCycleTime, long currentTime)
    {
        var current = leaderboardManager.GetArenaMember(enemy.Id).ArenaPoints;
        var values = difficultyConfigs[enemy.DifficultyType];
        var elapsed = currentTime - startCycleTime;
        if (enemy.DifficultyType == EnemyDifficultyType.Follower)
        {
            var player = leaderboardManager.GetArenaMember(playerId).ArenaPoints;
            var day = elapsed / DailyCycleProcessor.SecondsPerDay + 1;
            var lead = enemy.PersonalCoefficient * (values.FollowerPointsCoefficient * player);
            // The daily limit wins over the lead. With a personal coefficient of 1, a points
            // coefficient of 0.125 and a player at 1000, the follower aims at 1125, but on day 2
            // with 500 points per day it is held at 1000. From 900 it gains 100.
            return (int)(Math.Min(player + lead, enemy.PersonalCoefficient * (day * values.FollowerDailyMaxPoints)) - current);
        }
        var period = config.UpdateArenaPointsPeriodSeconds;
        // Points come in whole periods, and a period of 0 leaves just the start points. With 5400
        // points per day and a period of 1600 seconds, each period brings 100. After 4000 seconds
        // that is 200, so 50 start points and a coefficient of 1.5 give 375 in total.
        var periods = period == 0 ? 0 : elapsed / period;
        var gained = (float)config.DailyUpArenaPoints / DailyCycleProcessor.SecondsPerDay * period * periods;
        return (int)(enemy.PersonalCoefficient * (gained + values.StartPoints) - current);
    }

    /// <summary>
    /// The start is checked as well, because it is where the cycle before ended. Repositories
    /// without a cycle block nothing.
    /// </summary>
    private bool CanUpdateArenaPoints(long now) => allArenaCycles.Select(repository => repository.Cycle).OfType<ArenaCycleData>()
        .All(cycle => CanUpdateArenaPoints(now, cycle.EndTimestamp) && CanUpdateArenaPoints(now, cycle.StartTimestamp));

    /// <summary>
    /// Both borders belong to the lock. With 60 seconds before and 30 after an end at 1000, points
    /// stand still from 940 to 1030 and may change at 939 and 1031.
    /// </summary>
    private bool CanUpdateArenaPoints(long now, long endCycle) =>
        endCycle + config.LockUpdateTimeRange.Max < now || now < endCycle - config.LockUpdateTimeRange.Min;
}
