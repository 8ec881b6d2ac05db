/*
 * Checks the battle pass rules without going through its screens: points, claims, turns between
 * passes, the last chance and broken configs. StartWith builds both config sections from the two
 * JSON templates, gives every pass its id and starts the game; calling it again begins a new run
 * with another config while saved progress remains. Tests add points through the debug mediator
 * and end a pass by moving the clock. Pass insists on exactly one running pass, so reading it also
 * proves that no second one has started.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Events;

public sealed class BattlePassTests : JourneyTest
{
    /// <summary>
    /// Two level costs lead to three reward rows, because row 0 is open from the start. The second
    /// free row is empty, so level 1 brings nothing to claim without the paid column. No base
    /// progress is configured, which leaves the points to the tests. The id is added by StartWith.
    /// </summary>
    private const string PassJson = """
        {
          hasLastChance: true, lastChanceCountLevels: 1, baseProgressConfigs: [],
          amountPointsToNextLevel: [100, 200],
          battlePassRenewableLevelConfig: { levelPoints: 50, battlePassRewards: [{ key: 'diamond', amount: 2 }] },
          battlePassColumnConfigs: [
            { id: 'free', price: { key: 'free' }, battlePassRewardColumns: [
              { battlePassRewards: [{ key: 'coin', amount: 1 }, { key: 'coin', amount: 2 }] },
              { battlePassRewards: [] }, { battlePassRewards: [{ key: 'coin', amount: 4 }] }] },
            { id: 'paid', price: { key: 'in-app', productId: 'battle_pass_premium' }, battlePassRewardColumns: [
              { battlePassRewards: [{ key: 'profile_icon', id: 'Skull' }, { key: 'coin', amount: 10 }] },
              { battlePassRewards: [{ key: 'coin', amount: 20 }, { key: 'token', id: 'Badger', amount: 3 }] },
              { battlePassRewards: [{ key: 'profile_icon', id: 'Badger' }, { key: 'coin', amount: 40 }] }] }],
          battlePassViewConfig: {
            battlePassColumnIconsPaths: ['', ''],
            mainLayoutViewConfig: {}, firstLaunchLayoutViewConfig: {}, battlePassInfoLayoutViewConfig: {},
            columnOfferLayoutViewConfig: { offerHeaderLineSpritePaths: ['', ''], lastChanceColumnBackgroundSprite: [''] } }
        }
        """;

    /// <summary>
    /// A pass lasts 3600 seconds, and StartWith replaces that number as text to get other
    /// durations. The conditions let a pass start again without a cooldown, but not while it is
    /// active.
    /// </summary>
    private const string ActivityJson = """
        {
          key: 'common', parameters: [{ key: 'duration', value: 3600 }], deactivateConditions: [{ key: 'is_ended' }],
          activateConditions: [
            { key: 'is_enabled' }, { key: 'on_cooldown', cooldown: 0 }, { key: 'not', condition: { key: 'is_active' } }]
        }
        """;

    private IBattlePass Pass => Assert.Single(Get<IBattlePassService>().GetBattlePasses());
    private BattlePassDebugMediator Points => Get<BattlePassDebugMediator>();

    /// <summary>
    /// The levels cost 100 and 200. With 80 + 19 points the pass stays at level 0 with 99. With 80
    /// + 300 = 380, both levels take 300 and 80 are left: one renewable level of 50 and 30 points.
    /// A renewable cost of 0 switches that track off, and the 80 left over are dropped.
    /// </summary>
    [Theory]
    [InlineData(50, 19, 0, 99, 0, 0)]
    [InlineData(50, 300, 2, 0, 1, 30)]
    [InlineData(0, 300, 2, 0, 0, 0)]
    public void Points_carry_over_to_the_next_level_and_then_to_the_renewable_track(
        int renewableCost, int added, int level, int points, int renewableLevel, int renewablePoints)
    {
        StartWith(["a"], pass => pass["battlePassRenewableLevelConfig"]!["levelPoints"] = renewableCost);

        Points.AddPoints(80);
        Points.AddPoints(added);

        Assert.Equal(new BattlePassProgress(level, points), Pass.GetProgress());
        Assert.Equal(new BattlePassProgress(renewableLevel, renewablePoints), Pass.GetRenewableProgress());
        Assert.Equal(renewableLevel > 0, Pass.CanClaimRenewableReward(out _));
    }

    [Fact]
    public void Pass_can_last_a_century_and_its_levels_can_need_a_million_points()
    {
        // The duration is 36,500 days in seconds, which does not fit into a 32-bit integer.
        StartWith(["a"], pass => pass["amountPointsToNextLevel"]![0] = 1_000_000, duration: 3_153_600_000);
        Points.AddPoints(150_000);
        Restart();
        Assert.Empty(Errors);
        Assert.Equal(new BattlePassProgress(0, 150_000), Pass.GetProgress());
    }

    [Fact]
    public void Reward_needs_its_level_and_column_and_is_granted_once()
    {
        StartWith(["a"]);
        var (coins, diamonds) = (Me.Coins, Me.Diamonds);
        Assert.False(Pass.CanClaimReward(2, "free", 0) || Pass.CanClaimReward(0, "paid", 0));
        // The claims below must go through although this subscriber throws.
        Pass.Subscribe((BattlePassRewardClaimed _) => throw new InvalidOperationException());
        // Reward 1 of the cell is claimed before reward 0. The saved state checked below lists the
        // indexes in that order, [1, 0].
        Pass.ClaimReward(0, "free", 1, "test");
        Assert.True(Pass.HasUnclaimedRewards());
        Pass.ClaimReward(0, "free", 0, "test");
        Points.CompleteLevel();
        Assert.False(Pass.HasUnclaimedRewards());
        // The 200 points finish the second level and the other 150 fill three renewable levels. At
        // 2 diamonds each, that gives the 6 diamonds expected below.
        Points.AddPoints(200 + 3 * 50);
        Pass.ClaimRenewableRewards("test");

        Restart();

        Assert.Throws<InvalidOperationException>(() => Pass.ClaimReward(0, "free", 1, "test"));
        Assert.Throws<InvalidOperationException>(() => Pass.ClaimRenewableRewards("test"));
        Assert.Equal((coins + 3, diamonds + 6), (Me.Coins, Me.Diamonds));
        var saved = Get<IRepositoryService>().Load<JObject>("battle_pass_data")!;
        Assert.Equal(JToken.Parse("{ level_reward_states: { free: { '0': [1, 0] } } }"), saved["a"]!["status"]!,
            JToken.DeepEquals);
        // The path has to match the key exactly as it is spelled in the saved data.
        Assert.Equal(3, (int)saved.SelectToken("a.renewalbe_progress.level")!);
        Assert.Equal(2,
            (int)saved.SelectToken("battle_pass_data.battle_pass_analytics_common_data.battle_pass_life_cycle_number")!);
    }

    [Fact]
    public void Passes_take_turns_from_zero_and_an_ended_one_stops_counting()
    {
        StartWith(["a", "b"]);
        Points.AddPoints(10);
        Get<IRewardsService>().Receive(new BattlePassColumnReward("a", "paid"), "test");

        EndPass();
        // The paid column was already owned, so the ended pass has nothing left to sell.
        Assert.False(Get<LastChanceBattlePassContainer>().HasBattlePassToShow());
        // A column reward for a pass that is no longer running is answered with a failure, not an
        // exception.
        Assert.IsType<RewardResultFail>(Get<IRewardsService>().Receive(new BattlePassColumnReward("a", "paid"), "test"));
        Assert.Equal("b", Pass.Id);
        EndPass();
        Points.AddPoints(7);
        Restart();

        // The third turn is the second one of "a". It holds the 7 new points only: the earlier 10,
        // the paid column and the first launch mark have all been reset.
        Assert.Equal(("a", 7, 3), (Pass.Id, Pass.GetProgress().Points, Pass.AnalyticsRepository.AnalyticsData.LifeTimeNumber));
        Assert.Equal(["free"], Pass.GetAvailableColumns());
        Assert.True(Pass.CycleRepository.LoadIsFirstLaunch());
    }

    /// <summary>
    /// Pass "a" starts at minute 0 and "b" at minute 20, each for an hour. At minute 70 only "b"
    /// still runs, with 120 points giving level 1 and 20 points. When it ends, the turn goes to the
    /// id after "b" in the queue, wrapping round to the front: "a" for both two-pass queues, or the
    /// only id listed.
    /// </summary>
    [Theory]
    [InlineData("a", "a", "b")]
    [InlineData("a", "b", "a")]
    [InlineData("b", "b")]
    [InlineData("a", "a")]
    public void Second_running_pass_keeps_its_progress_when_the_first_one_ends(string next, params string[] queue)
    {
        StartWith(["a"]);
        MoveClock(minutes: 20);
        // The second pass starts because this configuration lacks the first one.
        StartWith(["b"]);
        Get<IRewardsService>().Receive(new BattlePassColumnReward("b", "paid"), "test");
        Points.AddPoints(120);
        StartWith(["a", "b"], queue: queue);
        Assert.Equal(2, Get<IBattlePassService>().GetBattlePasses().Count);

        MoveClock(minutes: 50);
        // The end of "a" is handled by a new run, which must not touch the progress or columns of
        // "b".
        Restart();

        Assert.Equal(("b", new BattlePassProgress(1, 20)), (Pass.Id, Pass.GetProgress()));
        Assert.Equal(["free", "paid"], Pass.GetAvailableColumns());
        EndPass();
        Assert.Equal(next, Pass.Id);
    }

    /// <summary>
    /// Each string is one start, and each letter in it is an id in the queue. The running pass must
    /// survive every change, even an empty queue. Afterwards the last queue decides: with "cab" the
    /// turn passes from "a" to "b", not to the front.
    /// </summary>
    [Theory]
    [InlineData("a", "b", "ab", "b")]
    [InlineData("a", "b", "ab", "b", "ab")]
    [InlineData("a", "c", "ab", "b", "c")]
    [InlineData("a", "b", "ab", "", "b")]
    [InlineData("a", "b", "ab", "cab")]
    public void Running_pass_keeps_its_turn_while_the_queue_changes(string running, string next, params string[] queues)
    {
        foreach (var queue in queues)
        {
            StartWithQueue(queue);
            Assert.Equal(running, Pass.Id);
        }
        EndPass();
        Assert.Equal(next, Pass.Id);
    }

    /// <summary>
    /// The queue changes while the player is still below the required level, so nothing has started
    /// yet. After "ab", "b" and "ab" again, "b" is expected: returning to the front does not give
    /// "a" its turn back.
    /// </summary>
    [Theory]
    [InlineData("b", "ab", "b")]
    [InlineData("c", "ab", "b", "c")]
    [InlineData("b", "ab", "b", "ab")]
    public void Pass_that_left_the_queue_before_it_could_start_does_not_start_beside_another(
        string expected, params string[] queues)
    {
        foreach (var queue in queues) StartWithQueue(queue, level: 5);
        CompleteLevels(5);
        Assert.Equal(expected, Pass.Id);
    }

    [Fact]
    public void Pass_that_was_enabled_before_another_one_started_does_not_start_beside_it()
    {
        StartWith(["a", "b"], level: 5);
        StartWith(["b"], level: 5);
        CompleteLevels(5);
        // Here "a" is missing from the config when "b" starts, and comes back with its start
        // condition met. It still has to wait.
        StartWith(["a", "b"], level: 5);
        Assert.Equal("b", Pass.Id);
    }

    [Fact]
    public void New_pass_takes_its_turn_after_one_that_ended_while_the_game_was_closed()
    {
        StartWith(["a", "b"]);
        // The pass ends at minute 60, but no frame runs before the next start, so the new run is
        // the one to find it ended.
        MoveClock(minutes: 70);
        StartWith(["a", "new", "b"]);
        Assert.Equal("new", Pass.Id);
    }

    [Fact]
    public void Single_pass_keeps_its_last_chance_while_its_next_turn_runs()
    {
        StartWith(["a"]);
        // Lets the purchase below finish without answering the store.
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        // An avatar that is already owned must not fail the purchase.
        Get<IRewardsService>().Receive(new ProfileIconReward { Id = "Skull" }, "test");
        var coins = Me.Coins;
        Points.CompleteLevel();
        EndPass();

        var ended = Get<LastChanceBattlePassContainer>().GetBattlePassToShow();
        // Marks this turn's offer as shown. The offer found at the end of the test therefore has
        // to come from the next turn.
        ended.SetLastChanceShown();
        var column = Assert.Single(ended.GetLastChanceData());
        var granted = Host.Run(() => column.Purchase("test")).GetReceivedRewards();

        // A unit and its avatar have the same id.
        Assert.Equal([typeof(CoinReward), typeof(TokenReward), typeof(ProfileIconReward)],
            granted.Select(reward => reward.GetType()));
        // Level 1 opens two rows and the last chance adds one, so the coins are 10 + 20 + 40 = 70.
        // The avatar owned beforehand is missing from the granted rewards.
        Assert.Equal((true, false, coins + 70), (column.IsBought(), ended.HasLastChanceBuy(), Me.Coins));
        Assert.Equal(new BattlePassProgress(), Pass.GetProgress());
        EndPass();
        Assert.True(Get<LastChanceBattlePassContainer>().HasBattlePassToShow());
    }

    [Fact]
    public void Entering_the_game_counts_once_a_day()
    {
        // Entering the game is the only source of points here, so the second entry on the same day
        // would show up as a 2.
        StartWith(["a"], pass => pass["baseProgressConfigs"] = JArray.Parse("[{ key: 'enterGame' }]"));
        Host.Step(90);
        Restart();
        Host.Step(90);

        Assert.Equal(1, Pass.GetProgress().Points);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("amountPointsToNextLevel")]
    [InlineData("battlePassRenewableLevelConfig")]
    [InlineData("battlePassColumnConfigs[1].battlePassRewardColumns")]
    [InlineData("battlePassViewConfig.battlePassColumnIconsPaths")]
    public void Incomplete_pass_is_logged_and_the_next_one_runs(string missingPath)
    {
        // The parent of the selected value is its property, so the key disappears together with
        // the value. Only "a" is damaged.
        StartWith(["a", "b"], pass => pass.SelectToken(missingPath)!.Parent!.Remove());

        Assert.Equal("b", Pass.Id);
        Assert.Contains("the pass \"a\" is disabled", Assert.Single(Errors));
    }

    /// <summary>
    /// All three passes stay configured, so a test changes nothing but the queue.
    /// </summary>
    private void StartWithQueue(string ids, int level = 0) =>
        StartWith(["a", "b", "c"], queue: [.. ids.Select(id => $"{id}")], level: level);

    /// <param name="level">The passes start after this level, or at once if it is 0.</param>
    private void StartWith(
        string[] ids, Action<JObject>? changeFirst = null, long duration = 3600, string[]? queue = null, int level = 0)
    {
        // Each id gets its own parsed copy of the template, which lets changeFirst alter the first
        // pass without touching the others.
        var passes = WithIds(PassJson);
        changeFirst?.Invoke((JObject)passes[0]);
        // Both sections are written before Start. Passes and activities are given the same ids,
        // and the queue follows the order of ids unless one is passed.
        SetSection("battle_pass",
            $"{new JObject { ["activity_id_queue"] = new JArray(queue ?? ids), ["battle_pass_configs"] = passes }}");
        var activities = WithIds(ActivityJson.Replace("3600", $"{duration}"));
        if (level > 0)
            foreach (var activity in activities)
                ((JArray)activity["activateConditions"]!).Add(JObject.Parse($"{{ key: 'after_level', level: {level} }}"));
        SetSection("activities_config", $"{activities}");
        Start();

        JArray WithIds(string json) => new(ids.Select(id => new JObject(JObject.Parse(json)) { ["id"] = id }));
    }

    private void CompleteLevels(int count)
    {
        // The index is one above the number of completed levels: 5 levels give index 6.
        Host.Run(() => UserService.SetLevelIndex(count + 1, isTutorial: false));
        Db.Instance.SyncUser();
    }

    private void EndPass()
    {
        // Taken before the clock moves, since Pass would later give the successor. The jump of 120
        // minutes is longer than the default hour, and the game then runs until the end is
        // noticed.
        var pass = Pass;
        MoveClock(minutes: 120);
        RunUntil(() => pass.HasEnded);
    }

    private void MoveClock(int minutes)
    {
        var clock = Get<IDatetimeService>();
        // Adds to the present offset, so several moves in one test accumulate.
        clock.SetOffset(clock.Offset + TimeSpan.FromMinutes(minutes));
    }
}
