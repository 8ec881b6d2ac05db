/*
 * Checks what a fight in the arena does to points, coins, attempts and seasons. StartArena
 * prepares the arena, StartFight begins a fight and returns the id of its opponent, and Win, Lose
 * or CancelFight ends it. MoveTo only changes the time, while Tick lets the arena act on it, so
 * the tests can look at the state in between. Expected amounts are calculated from the
 * configuration and from ranks read before the fight ends.
 */
using Skirmish.Arena;
using Skirmish.Arena.Configs;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Arena;

public sealed class ArenaFightTests : ArenaTest
{
    [Fact]
    public void Win_moves_points_and_pays_and_loss_moves_fewer_points()
    {
        StartArena();
        var events = new List<CompleteArenaFightEvent>();
        Arena.Subscribe((CompleteArenaFightEvent fight) => events.Add(fight));
        var coins = Me.Coins;
        var arenaCoins = BalanceOf<ArenaCoinsReward>();
        var id = StartFight();
        // Read before the win, because they depend on the opponent's rank, which the win can
        // change.
        var winPoints = Arena.GetWinPoints(id);
        var opponentPoints = PointsOf(id);
        // The fraction is cut off: rank 10 gives 50 / 1.5 = 33.3, so 33 points.
        Assert.Equal((int)((60 - Arena.Leaderboard.GetRank(id)) / 1.5), winPoints);
        var list = Arena.ChallengeListManager.GetFightList();
        var won = Arena.Win(id, countBuildings: 4, NoData);

        Assert.Equal((0, winPoints), (won.AttackerData.PreviousPoints, won.AttackerData.CurrentPoints));
        // The opponent loses as many points as the player wins, but never drops below zero.
        Assert.Equal(Math.Max(0, opponentPoints - winPoints), PointsOf(id));
        int[] paid = [GetCoins(countBuildings: 4), Config.AdditionalRewards.OfType<ArenaCoinsReward>().Sum(reward => reward.Amount)];
        Assert.Equal((coins + paid[0], arenaCoins + paid[1]), (Me.Coins, BalanceOf<ArenaCoinsReward>()));
        Assert.Equal(paid, won.Rewards.Where(reward => reward.Amount > 0).Select(reward => reward.Amount));
        // Each reward is multiplied and cut off by itself, not as a sum.
        Assert.Equal(paid.Select(amount => (int)(amount * Config.RewardsMultiplier)),
            won.MultipliedRewards.Where(reward => reward.Amount > 0).Select(reward => reward.Amount));
        // A win brings a new list of opponents, so the old object must not be returned again.
        Assert.NotSame(list, Arena.ChallengeListManager.GetFightList());
        Assert.Equal(4, Arena.Attempts.CountAttempts());
        // The fight is already over, so the same win can't be booked twice.
        Assert.Throws<InvalidOperationException>(() => Arena.Win(id, 0, NoData));

        id = StartFight();
        var losePoints = Arena.GetLosePoints(id);
        // Here the division is between whole numbers: rank 10 gives 50 / 6 = 8, and the method
        // returns it as -8.
        Assert.Equal((60 - Arena.Leaderboard.GetRank(id)) / 6, -losePoints);
        var lost = Arena.Lose(id, NoData);
        Assert.Equal(winPoints + losePoints, lost.AttackerData.CurrentPoints);
        Assert.Empty(lost.Rewards);
        // The first event takes its id from the result, because the variable now holds the second
        // opponent.
        Assert.Equal([new(true, won.OpponentData.Id, 0, winPoints), new(false, id, winPoints, winPoints + losePoints)], events);
    }

    [Fact]
    public void Coins_of_a_win_contain_the_bonus_of_the_account_level_and_are_multiplied_with_it()
    {
        StartArena();
        // A single level with a bonus of 10 percent applies to the player from the start.
        Db.Instance.Content.AccountLevelSettings = new() { LevelUpgradeInfo = [new(100, 0, GoldBonus: 10)] };
        var coins = Me.Coins;
        var won = Arena.Win(StartFight(), countBuildings: 4, NoData);
        var (shown, multiplied) = (won.Rewards.OfType<CoinReward>().Single(), won.MultipliedRewards.OfType<CoinReward>().Single());
        // The bonus is rounded up, so 95 coins would become 104.5 and then 105. The decimal factor
        // avoids the small errors of binary fractions, which could push a whole result up by one.
        var paid = (int)Math.Ceiling(GetCoins(countBuildings: 4) * 1.1m);
        // The multiplied reward keeps the bonus apart, so both parts are added before the
        // comparison.
        Assert.Equal((coins + paid, paid, (int)(paid * Config.RewardsMultiplier)),
            (Me.Coins, shown.Amount, multiplied.Amount + multiplied.BonusAmount));
    }

    [Fact]
    public void Fight_over_the_end_of_the_season_counts_for_its_season()
    {
        StartArena();
        var id = StartFight();
        // The season is over by the clock, but without a Tick both cycles still have number 1 and
        // the win counts for the old season.
        MoveTo(FirstDay.AddDays(7));
        Assert.Equal((1, 1), (Arena.SeasonCycle.CycleNumber, Arena.DailyCycle.CycleNumber));
        var points = Arena.Win(id, 1, NoData).AttackerData.CurrentPoints;
        Assert.True(points > 0);

        Tick();
        // Only the Tick starts season 2, where the player is back at 0 points.
        Assert.Equal((2, 0), (Arena.SeasonCycle.CycleNumber, PointsOf(Arena.PlayerId)));
        Assert.Null(Arena.CurrentFightData);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Opponent_of_an_old_list_is_refused()
    {
        StartArena();
        var id = Arena.ChallengeListManager.GetFightList()[0].Id;
        // The list was drawn before the season ended. Starting a fight from it must throw without
        // using one of the 5 attempts.
        MoveTo(FirstDay.AddDays(7));
        Assert.Throws<InvalidOperationException>(() => Arena.StartFight(id));
        Assert.Equal(5, Arena.Attempts.CountAttempts());
        Assert.Null(Arena.CurrentFightData);
    }

    [Fact]
    public void Fight_left_by_quitting_is_lost_once()
    {
        StartArena();
        // Gives the player points to lose, since a loss at 0 would not show.
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 100);
        var losePoints = Arena.GetLosePoints(StartFight());
        // The first restart books the loss. The second must find no open fight and leave points
        // and attempts as they are.
        for (var i = 0; i < 2; i++)
        {
            Restart();
            Tick();
            Assert.Equal(100 + losePoints, PointsOf(Arena.PlayerId));
            Assert.Equal(4, Arena.Attempts.CountAttempts());
            Assert.Null(Arena.CurrentFightData);
        }
    }

    [Fact]
    public void Every_change_of_the_attempts_is_reported_with_the_attempts_before_it()
    {
        StartArena();
        // BuyAttempt is paid for in diamonds.
        UserService.AddReward(new DiamondReward(100), "test");
        var changes = new List<(int, int)>();
        Get<ICurrencyAnalytics>().CurrencyChangeObservable.Where(change => change.Reward is ArenaAttemptsReward)
            .Subscribe(change => changes.Add((change.Total, ((ArenaAttemptsReward)change.Reward).Amount)));
        Arena.Lose(StartFight(), NoData);
        Arena.Attempts.BuyAttempt();
        Arena.Lose(StartFight(), NoData);
        MoveTo(FirstDay.AddDays(1));
        StartFight();
        // Each pair is the count before the change and the change itself. The new day refills the
        // attempts to 5 without an entry of its own, which is why the last two both start at 5.
        Assert.Equal([(5, -1), (4, 1), (5, -1), (5, -1)], changes);
    }

    [Fact]
    public void Fight_that_could_not_be_played_returns_the_attempt()
    {
        StartArena();
        StartFight();
        // Only one fight can be open at a time, and the refused start must not cost an attempt.
        Assert.Throws<InvalidOperationException>(() => StartFight());
        Arena.CancelFight();
        // The second call has nothing to cancel and must not return another attempt; the count
        // stays at 5.
        Arena.CancelFight();
        Assert.Equal((5, 0), (Arena.Attempts.CountAttempts(), PointsOf(Arena.PlayerId)));
        StartFight();
    }

    private ArenaConfig Config => Get<IConfigDataService>().Get<ArenaConfig>("arena")!;

    /// <summary>The coins of a win in the first level, without a bonus.</summary>
    private int GetCoins(int countBuildings) =>
        Config.Levels[0].CoinReward + countBuildings * TarnWrapper.ConfigManager.GetConfig().count_coins_per_building;
}
