/*
 * Carries a fight from its start to its result. StartFight opens it, and Win, Lose or CancelFight
 * closes it; Win and Lose share CompleteFight for the change of state and ReportFight for the
 * announcement. The isFighting flag lives in memory and holds back new cycles during a fight,
 * while the fight's own data is kept in fightRepository.
 */
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Arena;

public sealed partial class ArenaFacade
{
    /// <summary>
    /// Set by StartFight and read when the finished fight is reported, to measure how long it took.
    /// </summary>
    private DateTime battleStartTime;

    public void StartFight(string id)
    {
        // Checked before anything changes, so a refused start leaves no flag, event or count
        // behind.
        if (Attempts.CountAttempts() < 1) throw new InvalidOperationException("Don't have attempts");
        arenaManager.StartFight(PlayerId, id);
        // Set only after the manager has accepted the fight; an exception there leaves the arena
        // free to start new cycles.
        isFighting = true;
        startFight.Publish(new StartArenaFightEvent(id));
        battleStartTime = datetimeService.Now;
        seasonCycleRepository.IncreaseCountFights(GetDayNumber());
    }

    public int GetWinPoints(string id) => arenaManager.PointsManager.GetWinPoints(id, GetFightList());
    public int GetLosePoints(string id) => arenaManager.PointsManager.GetLosePoints(id, GetFightList());

    public CompleteArenaBattleData Win(
        string opponentId, int countBuildings, IReadOnlyDictionary<string, object?> commonLevelData)
    {
        // Must be read before CompleteFight, which moves the index to the next level; the rewards
        // and the reported name belong to the level just played.
        var level = CurrentLevel;
        var (player, opponent) = CompleteFight(isWin: true, opponentId);
        // Uses the day of the win, so a fight begun on day 2 and won on day 3 adds its fight to
        // day 2 and its win to day 3.
        seasonCycleRepository.IncreaseCountWins(GetDayNumber());
        IReadOnlyList<IClientReward> granted = [.. rewardsService
            .Receive(CalculateArenaRewards(level, countBuildings), Constants.EconomicPlacements.LEVEL_COMPLETE,
                new CurrencyIncomeAnalyticsParameter(IncomeSource.free))
            .GetReceivedRewards().OfType<IClientReward>()];
        ReportFight(isWin: true, opponentId, level.Name, player, commonLevelData);
        // The multiplied rewards are only returned here; what has been paid at this point is the
        // plain list.
        return new CompleteArenaBattleData(player, opponent, granted, config.RewardsMultiplier,
            [.. granted.Multiply(config.RewardsMultiplier).OfType<IClientReward>()]);
    }

    public CompleteArenaBattleData Lose(string opponentId, IReadOnlyDictionary<string, object?> commonLevelData)
    {
        var level = CurrentLevel;
        var (player, opponent) = CompleteFight(isWin: false, opponentId);
        ReportFight(isWin: false, opponentId, level.Name, player, commonLevelData);
        return new CompleteArenaBattleData(player, opponent, [], 0, []);
    }

    /// <summary>
    /// Gives one attempt back and leaves points and level index as they are. The flag is cleared
    /// first, so a second call returns early and cannot add another attempt.
    /// </summary>
    public void CancelFight()
    {
        // A stored fight of an earlier run was left by quitting the game and is lost when the arena starts.
        if (!isFighting) return;
        isFighting = false;
        fightRepository.Data = null;
        Attempts.AttemptsManager.AddAttempts(1);
    }

    /// <summary>
    /// Coins and their bonus are merged into one reward, for example 100 and 20 into 120, followed
    /// by the diamonds and the configured extras.
    /// </summary>
    private IReward[] CalculateArenaRewards(Level level, int countBuildings)
    {
        var (coins, diamonds) = LevelRewards.CalculateBaseRewards(level, countBuildings);
        // The result screen shows no separate bonus, and a multiplier would not scale it.
        return [new CoinReward(coins.Amount + coins.BonusAmount), diamonds, .. config.AdditionalRewards];
    }

    private (ArenaPointsChangedData Player, ArenaPointsChangedData Opponent) CompleteFight(bool isWin, string opponentId)
    {
        if (fightRepository.Data == null) throw new InvalidOperationException("Fight isn't started");
        // Read before the manager applies the result, because GetPoints returns the current value
        // and the old one could not be recovered for the change data.
        var (playerPoints, opponentPoints) = (GetPoints(PlayerId), GetPoints(opponentId));
        if (isWin) arenaManager.Win(PlayerId, opponentId);
        else arenaManager.Lose(PlayerId, opponentId);
        isFighting = false;
        // Moves on after a defeat too and has no upper limit, since ArenaLevels wraps it: with 5
        // levels, index 7 plays the level at index 2.
        levelsRepository.CurrentLevelIndex++;
        adaptiveAiService.OnLevelCompleted(isWin);
        return (new(PlayerId, playerPoints, GetPoints(PlayerId)), new(opponentId, opponentPoints, GetPoints(opponentId)));
    }

    private void ReportFight(
        bool isWin, string opponentId, string levelName, ArenaPointsChangedData player,
        IReadOnlyDictionary<string, object?> commonLevelData)
    {
        CompleteBattleAnalytics(isWin, opponentId, levelName, commonLevelData);
        completeFight.Publish(new CompleteArenaFightEvent(isWin, opponentId, player.PreviousPoints, player.CurrentPoints));
    }

    private int GetPoints(string id) => arenaManager.LeaderboardManager.GetArenaMember(id).ArenaPoints;
    private FightListData GetFightList() => arenaManager.ChallengeListManager.GetFightList();
}
