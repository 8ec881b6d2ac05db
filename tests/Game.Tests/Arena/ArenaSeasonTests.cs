/*
 * Covers the arena's rules over time: opening, days and seasons, place rewards, attempts,
 * refreshes, and recovery from lost or broken data. Most tests call StartArena, which sets the
 * clock to noon on a Monday, and then jump ahead with MoveTo, which ends due cycles. Restart makes
 * the game read its saved state again, so whatever is asserted afterwards has survived storage.
 * Others change the content or the saved data first and check that the arena starts, stays closed
 * or repairs itself.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using Skirmish.Arena;
using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Enemies;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Data.Units;
using Skirmish.Game.Tests.LiveOps;
using Skirmish.Publisher;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Arena;

public sealed class ArenaSeasonTests : ArenaTest
{
    [Fact]
    public void Season_starts_with_complete_opponents()
    {
        StartArena();
        var members = Arena.Leaderboard.GetLeaderboard().Members;
        Assert.Equal(49, members.Count);
        // The counts add up to 48, one less than the 49 members: the player belongs to none of the
        // difficulties.
        Assert.Equal([15, 15, 15, 3], Enum.GetValues<EnemyDifficultyType>()
            .Select(difficulty => members.Count(member => member.DifficultyType == difficulty)));
        Assert.All(members.Where(member => member.Id != Arena.PlayerId), member =>
        {
            Assert.NotEmpty(member.Username);
            Assert.Equal(4, member.Units.Count);
            Assert.True(member.CombatPower > 0);
        });
        Assert.Equal(5, Arena.ChallengeListManager.GetFightList().Count);
        Assert.Equal(5, Arena.Attempts.CountAttempts());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Opponents_have_the_default_avatar_while_no_other_is_open()
    {
        // The section has to be replaced before StartArena, because the opponents get their
        // avatars when the season starts.
        SetSection("profile_settings", "{}");
        StartArena();
        Assert.All(Arena.Leaderboard.GetLeaderboard().Members, member => Assert.Equal("Default", member.IconId));
    }

    [Fact]
    public void Arena_opens_after_its_level()
    {
        Start();
        foreach (var (completed, isOpen) in new[] { (9, false), (10, true) })
        {
            var tutorials = Db.Instance.Content.TutorialLevels.Count;
            // The level index leaves out the tutorials. With 3 tutorials, 10 completed levels
            // would mean index 7.
            Host.Run(() => UserService.SetLevelIndex(completed - tutorials, isTutorial: false));
            Db.Instance.SyncUser();
            Assert.Equal(isOpen, Arena.CanStart());
        }
    }

    [Fact]
    public void Day_and_season_end_once_and_pay_their_place_rewards_once()
    {
        StartArena();
        // Enough points for first place, which is why PlaceRewards[0] and a previous rank of 1 are
        // expected below.
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 10000);
        var oldMembers = Members;
        var diamonds = Me.Diamonds;
        // Seven days after a Monday noon, both the day and the season are over. The jump closes
        // one daily cycle, not seven, so both numbers go from 1 to 2.
        MoveTo(FirstDay.AddDays(7));

        Assert.Equal((2, 2), (Arena.SeasonCycle.CycleNumber, Arena.DailyCycle.CycleNumber));
        // The player is the only member carried over into the new season; the opponents are all
        // new.
        Assert.Equal(Arena.PlayerId, Assert.Single(Members.Intersect(oldMembers)).Id);
        Assert.Equal(0, PointsOf(Arena.PlayerId));
        foreach (var cycle in new[] { Arena.DailyCycle, Arena.SeasonCycle })
        {
            Assert.True(cycle.HasUnclaimedRewards());
            Assert.Equal(1, cycle.PreviousRank);
            Assert.Equal(cycle.PlaceRewards[0].Select(reward => (reward.Id, reward.Amount)),
                cycle.TakeRewards().Select(reward => (reward.Id, reward.Amount)));
            Assert.False(cycle.HasUnclaimedRewards());
            Assert.Empty(cycle.TakeRewards());
        }
        var paid = new[] { Arena.DailyCycle, Arena.SeasonCycle }
            .Select(cycle => cycle.PlaceRewards[0].OfType<DiamondReward>().Sum(reward => reward.Amount)).ToArray();
        Assert.All(paid, amount => Assert.True(amount > 0));
        Assert.Equal(diamonds + paid.Sum(), Me.Diamonds);

        // A second tick at the same time must not end a cycle again or bring back rewards that
        // were taken.
        Tick();
        Assert.Equal((2, 2), (Arena.SeasonCycle.CycleNumber, Arena.DailyCycle.CycleNumber));
        Assert.False(Arena.SeasonCycle.HasUnclaimedRewards());
    }

    [Fact]
    public void Rewards_of_days_and_seasons_add_up_until_they_are_taken()
    {
        StartArena();
        // Each of the four moves ends a daily cycle, while only days 7 and 14 also end a season.
        // That gives 4 daily rewards and 2 season rewards, added up into one amount per reward.
        foreach (var day in new[] { 1, 2, 7, 14 })
        {
            // Points fall back to 0 with a new season, so they are added before each move to keep
            // the player in first place.
            Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 10000);
            MoveTo(FirstDay.AddDays(day));
            // Restarting with two days unclaimed shows that the running sum is saved and that
            // later days are added to it.
            if (day == 2) Restart();
        }
        foreach (var (cycle, count) in new[] { (Arena.DailyCycle, 4), (Arena.SeasonCycle, 2) })
        {
            Assert.Equal(cycle.PlaceRewards[0].Select(reward => (reward.Id, reward.Amount * count)),
                cycle.TakeRewards().Select(reward => (reward.Id, reward.Amount)));
        }
        // After the sum has been taken, the next day must pay its own reward only, without the
        // four earlier ones.
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 10000);
        MoveTo(FirstDay.AddDays(15));
        Assert.Equal(Arena.DailyCycle.PlaceRewards[0].Sum(reward => reward.Amount),
            Arena.DailyCycle.TakeRewards().Sum(reward => reward.Amount));
    }

    [Fact]
    public void Opponents_have_their_points_from_the_first_second_of_a_season()
    {
        StartArena();
        // Date cuts the time to midnight, the very first moment of the second season. The
        // opponents must have points by then, which leaves the player, with none, near the end of
        // the 49.
        MoveTo(FirstDay.Date.AddDays(7));
        Assert.Equal(2, Arena.SeasonCycle.CycleNumber);
        Assert.True(Members[0].ArenaPoints > 300);
        Assert.True(Arena.Leaderboard.GetMyRank() > 40);
    }

    [Fact]
    public void Squads_grow_up_to_their_target_or_to_the_strongest_units()
    {
        Start();
        var power = Get<ICombatPowerCalculator>();
        // UpgradeUnits has to work without the two dependencies that are passed as null here.
        var enemies = Get<ArenaFactory>().GetEnemiesManager(Get<ArenaFactory>().LeaderboardManager!, null!, null!);
        var squad = Array.ConvertAll(
            Enum.GetValues<UnitType>(), type => new ArenaEnemyUnitData(type.ToString(), type, Level: 1));
        // Each target starts from the squad of the one before. The lower bound is the target
        // itself, so a squad may exceed it but not fall short.
        foreach (var target in new[] { 0, 500, 750, 1000 })
        {
            squad = enemies.UpgradeUnits(squad, target);
            Assert.InRange(squad.Sum(unit => power.Calculate(unit.Id, unit.Level)), target, int.MaxValue);
        }
        // No squad can reach this target, so upgrading has to stop by itself once each unit is a
        // relic at the highest level of its rarity.
        Assert.All(enemies.UpgradeUnits(squad, int.MaxValue), unit =>
        {
            var rarity = Get<IUnitUpgradeService>().Units[unit.Id].RareType;
            Assert.Equal((RareType.Relic, Get<IUnitUpgradeService>().Upgrades[rarity].MaxLevel), (rarity, unit.Level));
        });
    }

    [Fact]
    public void New_day_renews_attempts_and_refreshes_but_keeps_the_ladder()
    {
        StartArena();
        UserService.AddReward(new DiamondReward(1000), "test");
        Arena.Attempts.BuyAttempt();
        Arena.ChallengeListManager.BuyRefresh();
        for (var i = 0; i < 4; i++)
        {
            Arena.ChallengeListManager.UseRefresh();
            Assert.Distinct(Arena.ChallengeListManager.GetFightList().Select(opponent => opponent.Id));
        }
        // One attempt is bought on top of 5, giving 6 with 4 left for sale. One refresh is bought
        // on top of 3 free ones, and all 4 are used. Each purchase raises its price from 10 to 20.
        AssertStock(attempts: 6, attemptsForSale: 4, refreshes: 0, usedRefreshes: 4, price: 20);
        var members = Members.Select(member => member.Id).Order().ToArray();

        // Midnight is enough to renew the stock; 24 hours need not have passed. The bought attempt
        // is not kept, and the prices fall back to 10.
        MoveTo(FirstDay.Date.AddDays(1));
        AssertStock(attempts: 5, attemptsForSale: 5, refreshes: 3, usedRefreshes: 0, price: 10);
        // Sorted by id, because only the membership has to stay the same, not the ranking.
        Assert.Equal(members, Members.Select(member => member.Id).Order());
    }

    [Fact]
    public void Damaged_number_of_bought_refreshes_does_not_give_diamonds()
    {
        StartArena();
        // If the price kept growing by 10 per bought refresh, this count would lead to about
        // 3,000,000,000, beyond the int range. A wrapped value could change its sign, and a
        // positive amount would pay the player for refreshing.
        MetaRepository.Save("bought_refreshes_count", 300_000_000);
        Assert.InRange(Arena.ChallengeListManager.GetRefreshPrice().Amount, int.MinValue, -1);
    }

    [Fact]
    public void Claimed_rewards_are_reported_for_the_season_that_they_belong_to()
    {
        StartArena();
        GameSettings.Current = GameSettings.Current with { TrackEvents = true };
        // The player returns in the next season, and again on its second day.
        foreach (var days in new[] { 7, 8 })
        {
            Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 10000);
            MoveTo(FirstDay.AddDays(days));
            Arena.DailyCycle.TakeRewards();
        }
        Arena.SeasonCycle.TakeRewards();
        var events = File.ReadLines(Path.Combine(UserFolder, "events.jsonl"));
        // In the order of claiming: the daily reward taken on day 7 was earned on day 1 of season
        // 1, the one taken on day 8 on day 1 of season 2. The season reward comes last but still
        // belongs to season 1.
        Assert.Equal(["season 1, day 1", "season 2, day 1", "season 1, day 1"], events
            .Select(line => JObject.Parse(line)["values"]!)
            .Where(values => (string?)values["eventName"] == "arena_reward_claim")
            .Select(values => $"season {values["param1"]}, day {values["param2"]}"));
    }

    [Fact]
    public void Failing_place_reward_costs_no_other_and_none_is_paid_twice()
    {
        StartArena();
        // Writes unclaimed rewards straight into the saved data; the middle one fails because its
        // unit does not exist. The restart makes the game load them.
        var repository = new ArenaCycleRewardsRepository("daily_cycle_rewards", MetaRepository);
        (repository.PreviousRewards, repository.IsRewardsTaken) =
            ([new DiamondReward(7), new TokenReward(1, "no such unit"), new ArenaAttemptsReward(2, isPaid: false)], false);
        var diamonds = Me.Diamonds;
        Restart();
        Assert.Equal([7, 2], Arena.DailyCycle.TakeRewards().Select(reward => reward.Amount));
        // The failed reward is not kept for another try, so nothing is left to take.
        Assert.Empty(Arena.DailyCycle.TakeRewards());
        // 5 attempts at the start and 2 from the reward make 7.
        Assert.Equal((diamonds + 7, 7), (Me.Diamonds, Arena.Attempts.CountAttempts()));
    }

    [Fact]
    public void Failed_season_start_is_repeated()
    {
        StartArena();
        SetContent("Usernames/Usernames.txt", "");
        Restart();
        // Eight days later a new season is due, which needs new opponents and therefore the
        // usernames that are now empty. Now is set directly, because MoveTo would run the failing
        // start before the assertion.
        Now = FirstDay.AddDays(8);
        Assert.ThrowsAny<Exception>(() => Host.Run(Arena.Initialize));
        Assert.False(Arena.IsStarted);
        // After the failure the arena does not offer itself again in this run; the next try
        // follows the restart below.
        Assert.False(Arena.CanStart());

        SetContent("Usernames/Usernames.txt", "Ann\nBob\n");
        Restart();
        Tick();
        Assert.True(Arena.IsStarted);
        Assert.Equal(49, Arena.Leaderboard.GetLeaderboard().Members.Count);
    }

    /// <summary>
    /// Members and opponents are saved in separate places. The cases remove one entry or a whole
    /// list from either, and once the season as well, so that the two no longer match.
    /// </summary>
    [Theory]
    [InlineData("arena_enemies.enemies_data.enemies[3]")]
    [InlineData("arena_enemies.enemies_data")]
    [InlineData("arena_leaderboard.leaderboard.members[5]")]
    [InlineData("arena_leaderboard.leaderboard")]
    [InlineData("arena_leaderboard.leaderboard", "arena_meta.season_cycle")]
    public void Members_and_opponents_match_after_a_part_is_lost(params string[] paths)
    {
        StartArena();
        var root = Get<IRepositoryService>();
        var chunk = root.Load<JObject>("arena_data")!;
        // A named value hangs in a JProperty, which has to be removed with it; an array entry such
        // as members[5] is removed directly.
        foreach (var lost in paths.Select(path => chunk.SelectToken(path)!)) (lost.Parent as JProperty ?? lost).Remove();
        root.Save("arena_data", chunk);
        Now = FirstDay.AddDays(1);
        Restart();
        Tick();
        Assert.True(Arena.IsStarted);
        var views = Arena.Leaderboard.GetLeaderboard().Members;
        Assert.Equal(Members.Length, views.Count);
        // One lost entry may cost one member, so 48 is accepted as well as the full 49.
        Assert.InRange(views.Count, 48, 49);
        // Ending one more day must also work on the repaired ladder.
        MoveTo(FirstDay.AddDays(2));
    }

    [Theory]
    [InlineData("seasonConfig.duration", 40_000_000)]
    [InlineData("seasonConfig.duration", int.MaxValue)]
    [InlineData("leaderboardConfig.startPoints", 20_000_000)]
    [InlineData("attemptsConfig.startCount", 20_000_000)]
    [InlineData("dailyConfig.placeRewards[0].rewards[0].amount", 20_000_000)]
    public void Large_configured_numbers_are_read_again_after_a_restart(string path, int value)
    {
        // Starts from the real section and changes a single number, so that nothing else can be
        // the cause of a failure.
        var config = JObject.Parse(File.ReadAllText(Path.Combine(Program.Options.ContentFolder!, "config/arena.json")));
        config.SelectToken(path)!.Replace(value);
        SetSection("arena", $"{config}");
        StartArena();
        Arena.Leaderboard.LeaderboardManager.AddPoints(Arena.PlayerId, 10000);
        MoveTo(FirstDay.AddDays(1));
        // Taken before the restart and compared in depth afterwards: a season that could not be
        // read would be replaced by a new one and differ.
        var saved = MetaRepository.Load<JToken>("season_cycle");
        Restart();
        Tick();
        Assert.Empty(Errors);
        Assert.Equal(saved, MetaRepository.Load<JToken>("season_cycle"), JToken.DeepEquals);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("{\"afterLevel\": 10}")]
    [InlineData("{\"afterLevel\": \"soon\"}")]
    public void Broken_section_keeps_the_arena_closed(string json)
    {
        SetSection("arena", json);
        Start();
        // Well past the opening level, so only the broken section can keep the arena closed.
        Host.Run(() => UserService.SetLevelIndex(20, isTutorial: false));
        Db.Instance.SyncUser();
        Assert.Equal((false, false, false), (Arena.IsEnable, Arena.CanStart(), Arena.IsStarted));
        // The end-of-cycle check has to return without an exception even though no cycle exists.
        Get<ArenaCycleEndController>().TryStartNewCycles();
    }

    /// <summary>
    /// Seasons normally follow a grid that begins on a Monday: for 7 days, both Monday midnight and
    /// the last minute of Sunday give the same start. With 2 days, the steps from the 2nd reach the
    /// 4th, which covers the 5th. With isFromToday, the season starts at midnight of the current
    /// day.
    /// </summary>
    [Theory]
    [InlineData("2025-06-02 00:00", 7, false, "2025-06-02")]
    [InlineData("2025-06-08 23:59", 7, false, "2025-06-02")]
    [InlineData("2025-06-05 12:00", 7, true, "2025-06-05")]
    [InlineData("2025-06-05 12:00", 2, false, "2025-06-04")]
    public void Season_contains_the_time_of_its_start(string now, int days, bool isFromToday, string expectedStart)
    {
        var time = DateTime.Parse(now, CultureInfo.InvariantCulture);
        var cycle = new SeasonCycleProcessor(new FixedClock(time), days * 86400, isFromToday).GetStartCycleData();
        Assert.Equal(DateTime.Parse(expectedStart, CultureInfo.InvariantCulture),
            ArenaDateTimeExtensions.FromTimestamp(cycle.StartTimestamp));
        // The end is exclusive, so the last second inside the season is EndTimestamp - 1.
        Assert.InRange(ArenaDateTimeExtensions.ToTimestamp(time), cycle.StartTimestamp, cycle.EndTimestamp - 1);
    }

    [Fact]
    public void Unknown_reward_in_the_section_is_left_out()
    {
        using var host = new Host(Program.Options with { Start = null });
        var place = ContentJson.Deserialize<ArenaPlaceRewards>(
            "arena", "{rewards: [{key: 'diamond', amount: 5}, {key: 'moon', amount: 1}]}", new RewardsConverter());
        Assert.Equal(5, Assert.Single(place!.Rewards).Amount);
    }

    /// <summary>
    /// Expects one price for both goods, so attempts and refreshes must have been bought equally
    /// often. A refresh price is a negative amount, an attempt cost a positive one.
    /// </summary>
    private void AssertStock(int attempts, int attemptsForSale, int refreshes, int usedRefreshes, int price)
    {
        Assert.Equal((attempts, attemptsForSale), (Arena.Attempts.CountAttempts(), Arena.Attempts.CountPaidAttempts()));
        var list = Arena.ChallengeListManager;
        Assert.Equal((refreshes, usedRefreshes), (list.CountFreeRefreshes(), list.CountSpendRefreshes()));
        Assert.Equal((price, -price), (Arena.Attempts.GetCurrentAttemptCost().Amount, list.GetRefreshPrice().Amount));
    }
}
