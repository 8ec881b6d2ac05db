/*
 * Turns arena events into analytics calls and keeps the counters those calls need.
 * SubscribeAnalytics connects the cycle, attempt and refresh events to their handlers, while
 * reward claims and finished fights reach RewardClaimAnalytics and CompleteBattleAnalytics by
 * other routes. Handlers raise the stored counter of the current day first and then build a
 * snapshot with GetAnalyticsParameters, so the snapshot is taken after the change. The days of the
 * last started and last ended daily cycle are kept in Analytics and link a cycle's start, its
 * completion and the later claim of its reward.
 */
using System.Reactive.Disposables;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Fights;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena;

public sealed partial class ArenaFacade
{
    private int SeasonNumber => seasonCycle.CycleNumber;
    private int PlayerCombatPower => combatPowerCalculator.Calculate(user.Value.SelectedUserUnitsArray);

    /// <summary>
    /// Flattens the enemy groups into one list and keeps the group as a prefix: under key e1, a
    /// unit with Id u1, RareType Rare and Level 3 becomes e1/u1/Rare/3. Player units have no
    /// prefix.
    /// </summary>
    public void SendStartFightData(
        int levelNumber, string levelName, IEnumerable<UpgradedUnitData> playerUnits,
        IReadOnlyDictionary<string, IReadOnlyList<UpgradedUnitData>> enemiesData)
    {
        Analytics.StartBattle(levelNumber, levelName, [.. playerUnits.Select(Describe)],
            [.. enemiesData.SelectMany(enemy => enemy.Value.Select(unit => $"{enemy.Key}/{Describe(unit)}"))]);

        static string Describe(UpgradedUnitData unit) => $"{unit.Id}/{unit.RareType}/{unit.Level}";
    }

    /// <summary>
    /// The declared parameter type of each lambda selects the event, since both cycles offer a
    /// started and a completed one. The caller owns the result and must dispose it to stop the
    /// reports.
    /// </summary>
    private IDisposable SubscribeAnalytics() => new CompositeDisposable(
        dailyCycle.Subscribe((ArenaCycleStartedEventData _) => DailyCycleStartAnalytics()),
        dailyCycle.Subscribe((CompleteArenaCycleData _) => DailyCycleCompleteAnalytics()),
        seasonCycle.Subscribe((ArenaCycleStartedEventData _) => SeasonCycleStartAnalytics()),
        seasonCycle.Subscribe((CompleteArenaCycleData _) => SeasonCompleteAnalytics()),
        Attempts.Subscribe(BuyAttemptAnalytics),
        ChallengeListManager.Subscribe(UseRefreshAnalytics));

    /// <summary>The 1-based day of the season.</summary>
    private int GetDayNumber() =>
        (datetimeService.Now - seasonCycle.GetCurrentCycle()!.StartTimestamp.FromTimestamp()).Days + 1;

    private void SeasonCycleStartAnalytics() =>
        Analytics.CycleStart(ArenaConstants.WEEKLY_CYCLE_NAME, SeasonNumber, GetDayNumber());

    /// <summary>
    /// Stores the day it reports, because the cycle may be completed on a later day and must still
    /// be reported under the day it began. ActiveDays therefore counts started daily cycles, with
    /// or without a fight.
    /// </summary>
    private void DailyCycleStartAnalytics()
    {
        var day = GetDayNumber();
        Analytics.CycleStart(ArenaConstants.DAILY_CYCLE_NAME, SeasonNumber, day);
        Analytics.PreviousStartedDayCycle = day;
        seasonCycleRepository.ActiveDays++;
    }

    private void DailyCycleCompleteAnalytics()
    {
        // Takes the stored start day instead of today's: a cycle begun on day 2 and completed on
        // day 4 is reported as day 2.
        var day = Analytics.PreviousStartedDayCycle;
        Analytics.PreviousEndedDayCycle = day;
        Analytics.CycleComplete(ArenaConstants.DAILY_CYCLE_NAME, SeasonNumber, day, GetAnalyticsParameters(day));
    }

    private void SeasonCompleteAnalytics()
    {
        var days = seasonCycleRepository.GetDaysData().Values.ToArray();
        // Rank, points and combat power stay those of this moment; the counts of the single day
        // are replaced by sums over the season. Days with 3, 0 and 2 fights give 5 fights and 2
        // days with a fight.
        var parameters = GetAnalyticsParameters(GetDayNumber()) with
        {
            CountFights = days.Sum(day => day.CountFights),
            CountWins = days.Sum(day => day.CountWins),
            CountRefreshes = days.Sum(day => day.CountRefreshes),
            CountPaidAttempts = days.Sum(day => day.CountPaidAttempts),
            ActiveTotalDays = seasonCycleRepository.ActiveDays,
            ActiveTotalDaysWithFight = days.Count(day => day.CountFights > 0),
        };
        var lastDay = (int)Math.Ceiling(SeasonCycle.Duration.TotalDays) - 1;
        Analytics.CycleComplete(ArenaConstants.WEEKLY_CYCLE_NAME, SeasonNumber, lastDay, parameters);
        // Cleared only after the report, so that the next season adds up its fight time from zero.
        fightRepository.LevelsSpendTime = 0;
        seasonCycleRepository.PreviousUserCombatPower = PlayerCombatPower;
    }

    private void BuyAttemptAnalytics(BuyAttemptData data)
    {
        var day = GetDayNumber();
        seasonCycleRepository.IncreaseCountPaidAttempts(day);
        Analytics.BuyAttempts(SeasonNumber, day, GetAnalyticsParameters(day), data.Count, data.PriceCount);
    }

    private void UseRefreshAnalytics(UseRefresh data)
    {
        var day = GetDayNumber();
        seasonCycleRepository.IncreaseCountRefreshes(day);
        Analytics.RefreshBattleList(SeasonNumber, day, data.IsPaidRefresh, GetAnalyticsParameters(day));
    }

    /// <summary>
    /// After day 3 ends and day 4 starts, 3 is below 4 and the claim belongs to the current season.
    /// After day 7 ends and a new season starts on day 1, 7 is not below 1, so the claim goes to
    /// the season before.
    /// </summary>
    private void RewardClaimAnalytics(bool isDaily, IReadOnlyList<IClientReward> rewards)
    {
        var (endedDay, startedDay) = (Analytics.PreviousEndedDayCycle, Analytics.PreviousStartedDayCycle);
        // Within a season, the ended day is always before the started one. The season's own reward is paid in the next season.
        var season = !isDaily || endedDay >= startedDay ? SeasonNumber - 1 : SeasonNumber;
        var result = isDaily ? dailyCycleRewardsRepository : seasonCycleRewardsRepository;
        Analytics.RewardClaimed(endedDay, season, new ArenaRewardClaimedParams(
            isDaily, [.. rewards.Select(reward => new ArenaRewards(reward.Amount, reward.Id))],
            result.PreviousRank, result.PreviousArenaPoints));
    }

    private void CompleteBattleAnalytics(
        bool isWin, string opponentId, string previousLevelName, IReadOnlyDictionary<string, object?> commonLevelData)
    {
        // Adds whole seconds and drops the fraction, so a fight of 90.7 seconds adds 90. The sum
        // runs until the season is completed.
        fightRepository.LevelsSpendTime += (long)(datetimeService.Now - battleStartTime).TotalSeconds;
        var parameters = new CompleteArenaBattleParams(
            Leaderboard.GetMyRank(), Leaderboard.GetRank(opponentId), GetPoints(PlayerId), GetPoints(opponentId),
            commonLevelData);
        var levelNumber = levelsRepository.CurrentLevelIndex + 1;
        if (isWin) Analytics.Win(levelNumber, previousLevelName, SeasonNumber, parameters);
        else Analytics.Lose(levelNumber, previousLevelName, SeasonNumber, parameters);
    }

    private ArenaCycleCompleteParams GetAnalyticsParameters(int dayNumber)
    {
        // A day without an entry gives the default value, from which the counts are read. The
        // refreshes come from the challenge list instead of this entry.
        var day = seasonCycleRepository.GetDaysData().GetValueOrDefault(dayNumber);
        return new ArenaCycleCompleteParams(
            Leaderboard.GetMyRank(), GetPoints(PlayerId), day.CountFights, day.CountWins,
            ChallengeListManager.CountSpendRefreshes(), day.CountPaidAttempts, PlayerCombatPower);
    }
}
