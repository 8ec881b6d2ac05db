/*
 * Runs the race event service against small fakes of the services around it, without any screens.
 * StartGame builds a new service, debug mediator and activity source over the same clock,
 * repository, rewards and analytics, so a second call acts as a restart in which progress comes
 * back from what was saved. Tests then start a stage, win levels through the debug mediator, move
 * the clock by an offset from its start date and compare progress, results, rewards and reports. A
 * stage has to be started before wins count towards it.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Features;
using Skirmish.App;
using Skirmish.Battle.Map.Flow;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Events.Progress;
using Skirmish.Events.Race;
using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;
using Skirmish.Game.Tests.LiveOps;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Events;

public sealed class RaceEventTests : GameTest
{
    // The bots of the first stage have the coefficients 0.75 and 0.5, and one boost unit is two steps.
    private const string Config = """
        {
          activityId: 'race_event_activity', firstBoostCount: 2, firstBoostTime: 60, botBoostCoefficient: 0.125,
          botDifficultyCoefficients: [0.25, 0.75, 0.5], winLevelProgressConfig: { key: 'winLevel', targetEnemyId: 'any' },
          stageParameters: [
            {
              id: 'a', levelToFinishCount: 16, botCount: 2, timeToLoose: 2000, additionalBoostTime: 100,
              movingBotBoostParameter: { '4': 2 }, rewards: [{ key: 'coin', amount: 10 }, { key: 'diamond', amount: 5 }]
            },
            { id: 'b', levelToFinishCount: 1, botCount: 1, timeToLoose: 2000, additionalBoostTime: 100 }
          ]
        }
        """;

    /// <summary>
    /// These four objects live as long as the test and so carry saved state, time, granted rewards
    /// and reports across restarts.
    /// </summary>
    private readonly FixedClock clock = new(new DateTime(2030, 1, 1));
    private readonly MemoryRepositoryService repository = new();
    private readonly Rewards rewards = new();
    private readonly Analytics analytics = new();
    /// <summary>
    /// StartGame replaces these three. Anything taken from an earlier service, such as a stage or a
    /// race, belongs to the game before the restart, which is why the properties below look it up
    /// again on each use.
    /// </summary>
    private RaceEventDebugMediator debug = null!;
    private Activities activities = null!;
    private IRaceEventService service = null!;

    private IRaceEvent Race => service.RaceEvent!;
    private RaceEventStageProcessor Stage => Race.CurrentStage;

    /// <summary>The strongest bot first.</summary>
    private int[] BotProgress =>
        [.. Stage.MembersContainer.Bots.OrderByDescending(bot => bot.DifficultyCoefficient).Select(bot => bot.GetProgress())];

    /// <summary>
    /// Wins are those added in a step, not the total. After two wins the bots stand at 2 * 0.75 =
    /// 1.5, read as 1, and 2 * 0.5 = 1. At second 61 the first boost of two units, or four steps,
    /// adds 3 and 2, which gives 4.5, read as 4, and 3. At second 299 the player has 3 against 5
    /// and 3 and is second, so a tie goes to the player.
    /// </summary>
    [Fact]
    public void Bots_follow_the_player_and_get_each_boost_once_across_restarts()
    {
        StartGame();
        Stage.StartStage();
        (int Second, int Wins, int[] Bots, int Place)[] steps =
        [
            (0, 0, [0, 0], 1), (60, 2, [1, 1], 1), (61, 0, [4, 3], 3), (299, 1, [5, 3], 2),
            (300, 1, [8, 5], 3), (600, 0, [8, 8], 3), (600, 4, [11, 10], 3),
        ];
        foreach (var (second, wins, bots, place) in steps)
        {
            clock.SetOffset(TimeSpan.FromSeconds(second));
            Win(wins);
            Stage.Refresh();
            // Restarting between the refresh and the assertions makes them read restored
            // positions. A boost that was not saved as used would be added again in a later step
            // and push the bots too far.
            StartGame();
            Assert.Equal(bots, BotProgress);
            Assert.Equal(place, Stage.PlayerPlace);
        }
    }

    /// <summary>
    /// The last three cases pin the order of the checks. With 15 earlier wins the next one reaches
    /// 16 and wins at second 61, while 14 lose to a bot at the same second. At second 2000, which
    /// is already the limit, even the win that reaches 16 comes too late.
    /// </summary>
    [Theory]
    [InlineData(15, 0, RaceEventResultType.Win)]
    [InlineData(15, 61, RaceEventResultType.Win)]
    [InlineData(14, 61, RaceEventResultType.BotsWin)]
    [InlineData(15, 2000, RaceEventResultType.TimeOver)]
    [InlineData(0, 2000, RaceEventResultType.TimeOver)]
    public void Stage_result_checks_the_time_limit_then_the_player_then_the_bots(
        int wins, int second, RaceEventResultType expected)
    {
        StartGame();
        var results = new List<RaceEventResultType>();
        // The handler is attached to this stage object, so the test must not call StartGame again
        // before it reads the results.
        Stage.StageCompleted += (_, result) => results.Add(result);
        Stage.StartStage();
        Win(wins);

        clock.SetOffset(TimeSpan.FromSeconds(second));
        // The first of these wins settles the stage in each case and the second must change
        // nothing. That is why progress is expected to be wins + 1 and the list to hold a single
        // result.
        Win(2);

        Assert.Equal([expected], results);
        Assert.Equal((wins + 1, expected == RaceEventResultType.Win), (Stage.Progress, Stage.CanClaimReward()));
        if (expected != RaceEventResultType.Win) Assert.Equal(16, BotProgress[0]);
    }

    [Fact]
    public void Bots_keep_their_places_after_a_restart_if_one_was_past_the_finish_when_the_time_ended()
    {
        // Without the first boost, nine units at level 16 carry the strongest bot beyond the
        // finish, yet its progress reads 16. Replace leaves the text as it is when it finds no
        // match, so these strings must follow any change to Config.
        StartGame(Config.Replace("firstBoostCount: 2", "firstBoostCount: 0").Replace("'4': 2", "'16': 9"));
        Stage.StartStage();
        Win(15);
        clock.SetOffset(TimeSpan.FromSeconds(2000));
        Win(1);
        Assert.Equal(16, BotProgress[0]);
        var progress = BotProgress;
        // This start uses the unchanged Config, so the places have to stay the same although the
        // boost settings differ from those of the first start.
        StartGame();
        Assert.Equal(progress, BotProgress);
    }

    [Fact]
    public void Only_wins_after_the_start_count_and_each_counts_once()
    {
        StartGame();
        // Changing to the stage that is already current must not make a later win count twice.
        // Progress is 1 at the end because the win before StartStage is ignored and the one after
        // it is added once.
        Race.ChangeStage(0);
        Assert.Contains("index 5", Assert.Throws<ArgumentOutOfRangeException>(() => Race.ChangeStage(5)).Message);
        Win(1);
        Stage.StartStage();
        Win(1);

        Assert.Equal((0, 1), (Race.CurrentStageIndex, Stage.Progress));
    }

    [Fact]
    public void Repeated_claim_grants_only_what_failed_before()
    {
        StartGame();
        Stage.StartStage();
        debug.CompleteRaceEventStage();
        rewards.FailingType = typeof(DiamondReward);
        // A claim that fails in part returns null although the coins were granted. The stage has
        // to save which rewards were paid, because the next claim comes after a restart and may
        // return the diamonds alone.
        Assert.Null(Stage.ClaimReward());

        rewards.FailingType = null;
        StartGame();

        Assert.IsType<DiamondReward>(Assert.Single(Stage.ClaimReward()!));
        Assert.Null(Stage.ClaimReward());
        Assert.Equal([typeof(CoinReward), typeof(DiamondReward)], rewards.Granted);
    }

    [Fact]
    public void Reward_that_can_never_be_granted_does_not_hold_back_the_others()
    {
        StartGame();
        Stage.StartStage();
        debug.CompleteRaceEventStage();
        (rewards.RemovedType, rewards.FailingType) = (typeof(CoinReward), typeof(CoinReward));
        Assert.True(Stage.CanClaimReward());
        Assert.IsType<DiamondReward>(Assert.Single(Stage.ClaimReward()!));
        Assert.False(Stage.CanClaimReward());
    }

    [Fact]
    public void A_period_reports_its_milestones_and_the_next_one_starts_afresh()
    {
        StartGame();
        // Stage 1 is won, then stage 2, then stage 1 is lost and won again. This gives four
        // starts, three wins and one failure in the result, and both kinds of restart report,
        // after a win and after a failure.
        foreach (var (index, isWin) in ((int, bool)[])[(0, true), (1, true), (0, false), (0, true)])
        {
            Stage.ClearLocalData();
            Race.ChangeStage(index);
            Stage.StartStage();
            // One hour is 3600 seconds and exceeds the limit of 2000, so completing the stage now
            // fails it. The same 3600 appears as active_time in the result.
            if (!isWin) clock.SetOffset(TimeSpan.FromHours(1));
            debug.CompleteRaceEventStage();
            Stage.ClaimReward();
        }
        Stage.ClearLocalData();
        Race.ChangeStage(1);
        StartGame();
        // The old race must be kept here, since the Race property returns the new one after the
        // next activation.
        var ended = Race;
        activities.Deactivate(Period(0));
        activities.Activate(Period(1));

        Assert.Equal(
            "available started stage_1_started stage_1_win stage_1_claimed stage_2_started stage_2_win stage_2_claimed "
            + "stage_1_restarted_win stage_1_failed stage_1_restarted_fail stage_1_win stage_1_claimed stage_b_failed "
            + "result available",
            string.Join(' ', analytics.Events.Select(report => report.Name)));
        var result = JObject.Parse("""
            {
              event_name: 'race_event_1', event_type: 'race', max_stage: 2, active_stage: 2, lvl_count: 0, lvl_completed: 0,
              lvl_failed: 0, active_time: 3600, total_starts: 4, total_wins: 3, total_fails: 1, stage_1_starts: 3,
              stage_2_starts: 1, stage_3_starts: 0, stage_1_wins: 2, stage_2_wins: 1, stage_3_wins: 0, stage_1_fail: 1,
              stage_2_fail: 0, stage_3_fail: 0
            }
            """);
        // The comparison is between texts, so the order of the properties matters as well as their
        // values. The result is second to last because the next period reports itself as available
        // after it.
        Assert.Equal(result.ToString(Formatting.None), analytics.Events[^2].Json);
        Assert.Contains("race_event_2", analytics.Events[^1].Json);
        Assert.Equal((false, 0, true), (ended.IsActive, Race.CurrentStageIndex, Race.IsFirstLaunch));
    }

    [Theory]
    [InlineData("BotStorageDatas")]
    [InlineData("SpecificLevelForBoostBot")]
    public void Started_stage_goes_on_without_a_part_of_its_saved_state(string missing)
    {
        StartGame();
        Stage.StartStage();
        Win(5);
        var saved = repository.Load<JObject>("race_event_data")!;
        // Single throws unless exactly one property has this name, so a renamed field fails the
        // test instead of letting it pass with nothing removed.
        saved.Descendants().OfType<JProperty>().Single(value => value.Name == missing).Remove();
        StartGame();
        Stage.Refresh();
        Assert.Equal((5, 2), (Stage.Progress, Stage.MembersContainer.Bots.Count()));
    }

    [Fact]
    public void Race_restarts_if_an_update_removed_the_saved_stage()
    {
        StartGame();
        Race.ChangeStage(1);
        Stage.StartStage();
        var config = JObject.Parse(Config);
        config["stageParameters"]![1]!.Remove();
        // The saved index 1 lies outside the shortened list of stages. The race must fall back to
        // stage 0 and leave it unstarted.
        StartGame(config.ToString());
        Assert.Equal((0, "a", false), (Race.CurrentStageIndex, Stage.ID, Stage.IsStarted));
    }

    [Fact]
    public void Race_goes_on_while_its_duration_changes()
    {
        StartGame();
        Race.ChangeStage(1);
        Stage.StartStage();
        debug.CompleteRaceEventStage();
        // The period starts on 1 January each time while its length goes from one day to two,
        // three and back to one. The saved end is then 4 January, so the longest duration stays in
        // force after the shorter one.
        foreach (var days in (int[])[2, 3, 1])
        {
            StartGame(duration: days * 86400);
            Assert.Equal((1, true), (Race.CurrentStageIndex, Stage.CanClaimReward()));
        }
        // An older version restarts the race if this is earlier than the end that it knows.
        var cycle = repository.Load<JObject>("race_event_data")!["race_event_cycle_repository"]!;
        Assert.Equal(new DateTime(2030, 1, 4).ToTimestamp(), (long)cycle["event_end_time"]!);

        activities.Deactivate(Period(0));
        // The new period starts on 3 January, before the saved end of 4 January. It must still
        // begin a new race, so the saved end alone cannot decide whether a period is the same.
        activities.Activate(Period(2));
        Assert.Equal((0, false), (Race.CurrentStageIndex, Stage.IsStarted));
    }

    /// <summary>
    /// Four bots exceed the three difficulty coefficients, a stage needs at least one bot, and the
    /// renamed key leaves the win progress without its settings. Each text has to occur in Config
    /// as written, or the race would start normally.
    /// </summary>
    [Theory]
    [InlineData("botCount: 2", "botCount: 4", "botDifficultyCoefficients")]
    [InlineData("botCount: 1", "botCount: 0", "botCount")]
    [InlineData("winLevelProgressConfig", "other", "winLevelProgressConfig")]
    public void Broken_configuration_is_logged_and_starts_no_race(string text, string replacement, string logged)
    {
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry => EventLog.Add(entry.Text);

        StartGame(Config.Replace(text, replacement));

        Assert.False(service.IsRaceEventActive);
        Assert.Single(EventLog, entry => entry.Contains(logged));
    }

    /// <summary>
    /// The two forms without a version show that a large value is converted while a small one is
    /// kept. With version 1 the number is taken as it stands.
    /// </summary>
    [Theory]
    [InlineData("{ event_end_time: 621356832000000000 }")]
    [InlineData("{ event_end_time: 86400 }")]
    [InlineData("{ version: 1, event_end_time: 86400 }")]
    public void Saved_period_is_read_as_timestamps(string json) =>
        Assert.Equal(86400, JsonConvert.DeserializeObject<RaceEventCycleData>(json, new JsonVersioningConverter())!.EventEndTime);

    private void Win(int levels)
    {
        for (var i = 0; i < levels; i++) debug.CompleteRaceEventLevel();
    }

    /// <summary>
    /// Omitted arguments mean the default Config and a period of one day, even if the previous
    /// start used others. The old service gets no further wins or periods, because the debug
    /// mediator and the activities are new.
    /// </summary>
    private void StartGame(string json = Config, int duration = 86400)
    {
        (debug, activities) = (new(), new());
        var section = new Section(json);
        var levels = Observable.Never<ILevelManager>();
        var progress = new ProgressFactory(
            clock, null!, null!, levels, levels, null!, null!, null!, null!, null!, "player", null!, null!, null!, null!);
        var avatars = new ProfileIconsStorage(new AssetStorageService(), section);
        service = Host.Run(() => new RaceEventServiceFactory(
            rewards, debug, progress, analytics, avatars, activities, clock, repository, section).CreateService());
        // The fake only raises an event and remembers nothing, so the service must exist before
        // the activation or it would never learn of the period.
        activities.Activate(Period(0, duration));
    }

    /// <summary>
    /// The day is counted from 1 January 2030 and the duration is in seconds. In this raw string
    /// single braces belong to the JSON and double braces insert values.
    /// </summary>
    private static IActivity Period(int day, int duration = 86400) => new Section($$"""
        {
          key: 'common', id: 'race_event_activity',
          parameters: [
            { key: 'duration', value: {{duration}} },
            { key: 'start_time', value: {{new DateTime(2030, 1, 1 + day).ToTimestamp()}} }
          ]
        }
        """).Get<IActivity>("")!;

    private sealed class Section(string json) : IConfigDataService
    {
        /// <summary>
        /// The key is ignored and the whole text is read as the requested type, so one text serves
        /// several readers. Each call builds a new object.
        /// </summary>
        public T? Get<T>(string key) => JsonConvert.DeserializeObject<T>(json, CommonConverters.JsonConverters);
    }

    /// <summary>
    /// Activation raises the event without looking at the clock or at the dates of the period,
    /// which lets a test switch periods while time stands still.
    /// </summary>
    private sealed class Activities : IActivitiesService
    {
        public event Action<IActivity>? ActivityActivated, ActivityDeactivated;

        IReadOnlyDictionary<string, IActivity> IActivitiesService.Activities => throw new NotSupportedException();
        public IReadOnlyDictionary<string, IActivity> ActiveActivities => throw new NotSupportedException();

        public void Activate(IActivity activity) => ActivityActivated?.Invoke(activity);
        public void Deactivate(IActivity activity) => ActivityDeactivated?.Invoke(activity);
        public void Initialize(IEnumerable<IActivity> activities) => throw new NotSupportedException();
        public bool CanActivate(IActivity activity) => true;
        public bool CanDeactivate(IActivity activity) => true;
        public void Register(IActivityProcessor processor) => throw new NotSupportedException();
        public void Unregister(IActivityProcessor processor) => throw new NotSupportedException();
    }

    private sealed class Rewards : IRewardsService
    {
        public Type? FailingType { get; set; }
        public Type? RemovedType { get; set; }
        public List<Type> Granted { get; } = [];

        /// <summary>
        /// With RemovedType left at null this accepts any reward, because the type of an object is
        /// never null.
        /// </summary>
        public bool CanReceive(IReward reward, string placement, params IParameter[] parameters) =>
            reward.GetType() != RemovedType;

        public IRewardResult Receive(IReward reward, string placement, params IParameter[] parameters)
        {
            if (reward.GetType() == FailingType) return new RewardResultFail(reward, placement, "", 0);
            Granted.Add(reward.GetType());
            return new RewardResultSuccess(reward, placement, reward);
        }

        public void Register<T>(T processor) where T : IRewardProcessor => throw new NotSupportedException();
        public void Unregister<T>(T processor) where T : IRewardProcessor => throw new NotSupportedException();
        public IRewardProcessor GetProcessor(IReward reward) => throw new NotSupportedException();
    }

    /// <summary>
    /// Reports are kept in the order of the calls. Milestones and opened screens keep their own
    /// names, the rest get fixed ones, and the seconds of a milestone are dropped.
    /// </summary>
    private sealed class Analytics : IRaceEventAnalytics
    {
        public List<(string Name, string Json)> Events { get; } = [];

        public void TrackInGameEventAvailable(string json) => Events.Add(("available", json));
        public void TrackInGameEventScreenOpen(string name, string json) => Events.Add((name, json));
        public void TrackInGameEventStarted(string json) => Events.Add(("started", json));
        public void TrackInGameEventMilestone(string name, int seconds, string json) => Events.Add((name, json));
        public void TrackInGameEventResult(string json) => Events.Add(("result", json));
    }
}
