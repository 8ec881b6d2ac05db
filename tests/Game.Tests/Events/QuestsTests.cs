/*
 * Checks the quest rules without screens: claims, daily cycles, long durations, broken lists and
 * the analytics text. Tests put a small quest list into the daily section, start the game, earn
 * coins through the rewards service and move the clock. A quest pays quest points, and these in
 * turn unlock the chest, so claims have to follow that order. Analytics calls are recorded by a
 * proxy and compared as strings.
 */
using System.Reflection;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Datetime;
using Skirmish.Game.Tests.App;
using Skirmish.Game.Tests.LiveOps;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Locators;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Events;

public sealed class QuestsTests : JourneyTest
{
    private const string EarnCoins =
        "targetProgress: 10, progress: { key: 'currencyMovement', isEarn: true, currencyId: 'coin' }";

    /// <summary>
    /// The two inner arrays are the sets for alternate cycles; quest "b" exists only in the second
    /// and completes through "a". The 5 points of the first quest are just enough for the chest. In
    /// this raw string only double braces insert a value, so single ones belong to the JSON.
    /// </summary>
    private const string List = $$"""
        {
          id: 'list', enableViewAfterLevel: 0, cycleData: { key: 'daily', durationSeconds: 86400 },
          quests: [
            [{ id: 'a', {{EarnCoins}}, rewards: [{ key: 'quest_points', amount: 5 }, { key: 'diamond', amount: 2 }] }],
            [{ id: 'a', {{EarnCoins}} }, { id: 'b', targetProgress: 1, progress: { key: 'questComplete', questIds: ['a'] } }],
          ],
          progress: [{ id: 'chest', targetProgress: 5,
            rewards: [{ key: 'quest_points', amount: 1 }, { key: 'diamond', amount: 7 }] }],
        }
        """;

    /// <summary>
    /// The proxy implements the interface and derives from Recorder, which is why Events can cast
    /// it back to read the calls.
    /// </summary>
    private readonly IAnalyticsManager analytics = DispatchProxy.Create<IAnalyticsManager, AnalyticsTests.Recorder>();

    private IReadOnlyDictionary<string, IQuestsFacade> Lists => Get<IServicesContainer>().Get<IQuestsService>().QuestsManagers;
    private IQuestsFacade Daily => Lists["list"];
    private List<string> Events => ((AnalyticsTests.Recorder)analytics).Calls;

    [Fact]
    public void Quest_and_chest_grant_once_and_only_when_complete()
    {
        StartAtNoon();
        // The 8 coins must survive the restart. With 5 more the sum is 13, and progress stops at
        // the target of 10.
        Earn(8);
        Restart();
        var quest = Daily.Quests["a"];
        var chest = Daily.ProgressRewards["chest"];
        var diamonds = Me.Diamonds;
        Assert.Throws<InvalidOperationException>(() => quest.ClaimRewards("test"));

        Earn(5);
        Assert.Equal(10, quest.Progress.Value);
        // The quest is complete but not claimed, so its points have not reached the chest yet.
        Assert.Throws<InvalidOperationException>(chest.Claim);
        Assert.Equal(["quest_points", "diamond"], quest.ClaimRewards("test").Select(reward => reward.Id));
        Assert.Equal(["diamond"], chest.Claim().Select(reward => reward.Id));

        Assert.Throws<InvalidOperationException>(() => quest.ClaimRewards("test"));
        Assert.Throws<InvalidOperationException>(chest.Claim);
        // The diamonds are 2 from the quest and 7 from the chest. The quest point listed in the
        // chest is not paid, so progress stays at 5.
        Assert.Equal((5, diamonds + 9), (Daily.CurrentProgress.Value, Me.Diamonds));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(90, true)]
    public void Next_cycle_brings_the_next_set_and_clears_all_progress(int days, bool isRestarted)
    {
        StartAtNoon();
        ClaimEverything();
        var claimableAtEnd = false;
        // Looks again one frame after the cycle has ended, to catch goals that can be claimed for
        // a moment during the change.
        Daily.Subscribe((QuestFacadeCycleEndedEventData _) =>
            Frames.Every.Take(1).Subscribe(_ => claimableAtEnd = Daily.Goals.Any(goal => goal.CanClaim)));

        MoveClock(days);
        if (isRestarted) Restart();
        Host.Step(150);

        Assert.False(claimableAtEnd);
        // The second set is expected after 90 days as well as after one. Skipped days do not
        // advance the sets, as an even number of steps would lead back to the first.
        Assert.Equal([("a", 0), ("b", 0)], Daily.Quests.Values.Select(quest => (quest.Id, quest.Progress.Value)));
        Assert.Equal((0, false), (Daily.CurrentProgress.Value, Daily.ProgressRewards["chest"].IsClaimed));
        // Ten coins complete "a", and its completion alone completes "b"; no claim is needed in
        // between.
        Earn(10);
        Assert.All(Daily.Quests.Values, quest => Assert.True(quest.CanClaim));
    }

    [Fact]
    public void Clock_set_back_renews_nothing()
    {
        StartAtNoon();
        ClaimEverything();
        // The first move goes three days back and the second returns to the starting day. Neither
        // may count as a new cycle.
        foreach (var days in new[] { -3, 3 })
        {
            MoveClock(days);
            Restart();
            Assert.True(Daily.Quests["a"].IsRewardClaimed && Daily.ProgressRewards["chest"].IsClaimed);
        }
    }

    /// <summary>
    /// The first value is 3,650 days. The second is more seconds than a TimeSpan can hold, so it
    /// must work as a list without an end.
    /// </summary>
    [Theory]
    [InlineData("315360000")]
    [InlineData("999999999999")]
    public void List_can_last_for_years_or_for_ever(string seconds)
    {
        SetSection("daily_quests", List.Replace("86400", seconds));
        Start();
        ClaimEverything();
        Restart();
        Host.Step(150);
        Assert.Empty(Errors);
        Assert.True(Daily.Quests["a"].IsRewardClaimed);
    }

    /// <summary>
    /// The cases are an unknown progress kind, an unknown cycle kind, a missing progress section
    /// and an id that the weekly list already uses. In each, the weekly list alone remains.
    /// </summary>
    [Theory]
    [InlineData("key: 'questComplete'", "key: 'soon'")]
    [InlineData("key: 'daily'", "key: 'hourly'")]
    [InlineData("progress: [{", "chests: [{")]
    [InlineData("id: 'list'", "id: 'weekly_quests'")]
    public void Broken_list_is_logged_and_the_other_one_runs(string valid, string broken)
    {
        SetSection("daily_quests", List.Replace(valid, broken));
        Start();

        Assert.Equal(["weekly_quests"], Lists.Keys);
        Assert.Contains(Errors, error => error.Contains("_quests.json"));
    }

    [Fact]
    public void Analytics_name_the_cycle_and_its_set()
    {
        new QuestsAnalytics(new QuestsConfig { Id = "list", Quests = [[], []] }, analytics)
            .ProgressChestAvailable("chest", 4, 30, 2);

        // Cycle 4 is reported as 5, counting from one. With two sets, 4 % 2 = 0 picks the first,
        // which is reported as 1.
        Assert.StartsWith("TrackEvent quest_chest|30|2|chest|{'type':'list_5','list':'list_1'}", Assert.Single(Events));
    }

    [Fact]
    public void Supplies_analytics_count_runs_cells_and_seconds()
    {
        Start();
        Host.Run(() => UserService.SetLevelIndex(22, isTutorial: false));
        Db.Instance.SyncUser();
        var grid = Get<IServicesContainer>().Get<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.Single()
            .QuestsGrid;
        // Two cells and one row are completed and only the first cell is claimed. That gives 2
        // completed and 1 claimed quest, 1 available chest, and "b1" as the quest left unclaimed
        // in the result.
        foreach (var id in new[] { "a1", "b1", "row_1" }) Host.Broker.Publish(new DebugCompleteQuestData(id));
        grid[0, 0].ClaimRewards("test");
        // This clock moves only by its offset, which makes the reported seconds exact.
        var clock = new FixedClock(new DateTime(2030, 1, 1));
        var wrapper = new FrontLineSuppliesAnalyticsWrapper(new FrontLineSuppliesAnalytics(analytics),
            new FrontLineSuppliesAnalyticsRepository(new MemoryRepositoryService()), clock);

        wrapper.TrackAvailable("event");
        wrapper.TrackStarted("event");
        clock.SetOffset(TimeSpan.FromSeconds(120));
        wrapper.TrackQuestClaimed("event", grid, "a1");
        clock.SetOffset(TimeSpan.FromSeconds(150));
        wrapper.TrackQuestCompleted("event", grid, "row_1");
        wrapper.TrackResult("event", FrontLineSuppliesCompletion.Timeout, grid);

        const string name = "'event_name':'frontlinesupplying_1','event_type':'frontlinesupplying'";
        const string cells = "'q_completed':2,'q_claimed':1,'c_available':1,'c_claimed':0";
        // The first two events, available and started, are skipped. A milestone gives the seconds
        // since the previous one, so the second says 30 (150 - 120), while active_time counts from
        // the start.
        Assert.Collection(Events[2..],
            line => Assert.Contains($"event_milestone|120|0|{{{name},{cells},'active_time':120}}|quest_claimed_a1", line),
            line => Assert.Contains($"event_milestone|30|0|{{{name},{cells},'active_time':150}}|chest_available_row_1", line),
            line => Assert.Contains($"{{{name},'completion_type':'timeout',{cells},'active_time':150,'quests':['b1']}}", line));
    }

    private void StartAtNoon()
    {
        SetSection("daily_quests", List);
        Start();
        var clock = Get<IDatetimeService>();
        // Noon leaves hours on both sides of midnight, so no cycle ends by itself during a test
        // and a move by whole days lands at noon again.
        clock.SetOffset(clock.Now.Date.AddHours(12) - clock.Now);
    }

    private void MoveClock(int days) =>
        Get<IDatetimeService>().SetOffset(Get<IDatetimeService>().Offset + TimeSpan.FromDays(days));

    private void Earn(int coins) => Get<IRewardsService>().Receive(new CoinReward(coins), "test");

    private void ClaimEverything()
    {
        // The order matters: the coins complete the quest, and only its claimed points open the
        // chest. Claiming the chest first would throw.
        Earn(10);
        Daily.Quests["a"].ClaimRewards("test");
        Daily.ProgressRewards["chest"].Claim();
    }
}
