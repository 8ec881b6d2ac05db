/*
 * Checks which analytics calls the game's trackers make and with what arguments. The manager is a
 * proxy that turns each call into a line of text, so a test compares lists of strings in call
 * order. Trackers keep their progress in a repository held in memory; creating a second tracker on
 * the same repository imitates a new session and shows what is remembered. Input comes through
 * direct calls or through events published on the host's broker.
 */
using System.Reflection;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Common;
using Skirmish.AdsAnalytics.Features;
using Skirmish.AdsAnalytics.Levels;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Publisher;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class AnalyticsTests : GameTest
{
    /// <summary>
    /// The generated proxy implements the interface and derives from Recorder, which is why Calls
    /// can cast it back.
    /// </summary>
    private readonly IAnalyticsManager manager = DispatchProxy.Create<IAnalyticsManager, Recorder>();
    private readonly MemoryRepositoryService repository = new();

    private List<string> Calls => ((Recorder)manager).Calls;

    /// <summary>
    /// Coins and diamonds have calls of their own, with the sign choosing income or outcome and the
    /// amount sent as positive: 10 + 5 gives 15, and -30 gives 30. Other rewards become general
    /// events, and NoAdsReward sends nothing. The observable still reports it and leaves out only
    /// the change of zero coins.
    /// </summary>
    [Fact]
    public void Currency_changes_are_routed_by_reward_type_and_sign()
    {
        var analytics = new CurrencyAnalytics(manager,
            new(typeof(DiamondReward), typeof(CoinReward), typeof(AccountLevelExpReward)));
        analytics.CurrencyChangeObservable.Subscribe(change => EventLog.Add(change.Reward.Key));
        IReward[] changes =
        [
            new CoinReward(10, 5), new DiamondReward(-30), new CoinReward(0), new AccountLevelExpReward(40),
            new ArenaCoinsReward(-3), new NoAdsReward(),
        ];
        analytics.TrackCurrency(new EventEconomicData([.. changes.Select(reward => new EventRewardWrapper(7, "shop", reward))]));

        Assert.Equal(
            [
                "TrackSoftIncome shop||15|7", "TrackHardOutcome shop||30|7", "TrackEvent player_account_level|40|7|shop|",
                "TrackEvent arenacoins_outcome|3|7|shop|",
            ],
            Calls);
        Assert.Equal(["coin", "diamond", "exp", "arena_coins", "noAds"], EventLog);
    }

    [Fact]
    public void Tutorial_step_number_is_reported_once_per_player()
    {
        // The instance is not kept because creating it subscribes it to the broker. The step with
        // an empty number is not reported, and the new tracker below finds 020 already stored,
        // although the name differs.
        _ = new TutorialStepsAnalytics(manager, repository);
        Host.Broker.Publish(new TutorialStepEvent("play_button", "020"));
        Host.Broker.Publish(new TutorialStepEvent("rate_us", ""));
        new TutorialStepsAnalytics(manager, repository).TrackStep("other_name", "020");
        Assert.Equal(["TrackTutorialStep FTUE|020_play_button"], Calls);
    }

    [Fact]
    public void Arena_events_name_the_season_and_the_day()
    {
        var arena = new ArenaAnalytics(manager, new ArenaAnalyticsRepository(repository));
        arena.ArenaAvailable();
        // The second tracker shares the repository, so the arena is reported as available only
        // once.
        new ArenaAnalytics(manager, new ArenaAnalyticsRepository(repository)).ArenaAvailable();
        arena.CycleStart("daily", 2, 3);
        ArenaCycleCompleteParams day = new(15, 300, 5, 3, 1, 0, 900);
        arena.CycleComplete("weekly", 2, 6, day with { ActiveTotalDays = 7, ActiveTotalDaysWithFight = 4 });
        arena.RefreshBattleList(2, 3, isPaidRefresh: true, day);
        // The arguments are given here as 3, 2 but appear in the event as 2|3, unlike those of
        // RefreshBattleList, which keep their order.
        arena.RewardClaimed(3, 2, new(IsDaily: true, [new(100, "coin"), new(5, "diamond")], 15, 300));
        arena.OpenScreen(12);

        // The closing brace is left out so that the season event can append its active days; the
        // refresh event closes the text itself.
        const string figures = "{'rank':15,'arena_points':300,'attempts':5,'wins':3,'refreshes':1,'attempts_paid':0,'power':900";
        Assert.Equal(
            [
                "TrackEvent arena_is_available||", "TrackEvent arena_day_started|2|3||",
                $"TrackEvent arena_season_completed|2|6|{figures},'active_days_total':7,'active_days_real':4}}",
                $"TrackEvent arena_refresh|2|3|{figures}}}|gems",
                "TrackEvent arena_reward_claim|2|3|{'rank':15,'arena_points':300}|"
                + "{'reward_type':'daily','loot':['coin/100','diamond/5']}",
                "TrackEvent event_screen_open|0|0|{'event_name':'arena_12','event_type':'arena'}|arena_layout",
            ],
            Calls);
        Assert.Throws<ArgumentOutOfRangeException>(() => arena.CycleStart("yearly", 1, 1));
    }

    [Fact]
    public void Progressive_offer_events_are_sent_once_per_run()
    {
        var analytics = new ProgressiveOfferAnalytics(manager, new ProgressiveOffersAnalyticsRepository(repository));
        // Ending an offer that was never started sends nothing.
        analytics.SendEnd("chain", 0, false);
        // Each run sends available, start and end once, although the first two are called twice,
        // so two runs make six calls. The end allows the next run to report again, and its number
        // becomes part of the name, as in chain_2.
        for (var run = 0; run < 2; run++)
        {
            for (var repeat = 0; repeat < 2; repeat++)
            {
                analytics.SendAvailable("chain");
                analytics.SendStart("chain");
            }
            analytics.SendEnd("chain", 3, isFullBought: false);
        }
        Assert.Equal(6, Calls.Count);
        Assert.Equal(
            "TrackEvent event_result|0|0|{'event_name':'chain_2','event_type':'progressive_offer','offers_taken':3,"
            + "'completion_type':'timer'}|",
            Calls[^1]);
    }

    /// <summary>
    /// Receiving one of three is reported as 2/3, what is left of the limit, while the statistics
    /// give the 1 received. A reset clears the counts and raises the number in the name, so the
    /// second report has no pack. Its 90 seconds are exact because the clock moves only when its
    /// offset is set.
    /// </summary>
    [Fact]
    public void Shop_statistics_cover_the_period_since_the_last_reset()
    {
        var clock = new FixedClock(new DateTime(2025, 6, 1));
        var analytics = new ShopsAnalytics(manager, repository, clock);
        analytics.TrackOfferReceived("arena", "pack", 3, 1);
        analytics.TrackResetStatistics("arena");
        clock.SetOffset(TimeSpan.FromSeconds(90));
        analytics.TrackResetStatistics("arena");
        Assert.Equal(
            [
                "TrackEvent event_milestone|0|0|{'event_name':'arena_0','pack':'2/3'}|arena_receive",
                "TrackEvent event_milestone|0|0|{'event_name':'arena_0','pack':1}|arena_receive_statistics",
                "TrackEvent event_milestone|90|0|{'event_name':'arena_1'}|arena_receive_statistics",
            ],
            Calls);
    }

    [Fact]
    public void Shop_statistics_keep_an_offer_without_a_limit()
    {
        var analytics = new ShopsAnalytics(manager, repository, new FixedClock(new DateTime(2025, 6, 1)));
        analytics.TrackOfferReceived("weekly", "tokens", -1, 2);
        // The limit of -1 is stored as it is, next to the count of 2.
        Assert.Equal((-1, 2), analytics.LoadAnalyticsData("weekly").OfferPurchaseData["tokens"]);
    }

    [Fact]
    public void Level_failures_are_counted_across_runs_until_a_win_or_another_level()
    {
        var stored = repository.Inner("common_data").Inner("analytics").Build();
        (int Level, LevelCompletionType Outcome, int Fails)[] battles =
        [
            (7, LevelCompletionType.Lose, 1), (7, LevelCompletionType.Restart, 2), (7, LevelCompletionType.Unknown, 2),
            (7, LevelCompletionType.LoseRestart, 3), (8, LevelCompletionType.Lose, 1), (8, LevelCompletionType.Win, 0),
        ];
        foreach (var (level, outcome, fails) in battles)
        {
            // A new observer for each battle has to read the count from the repository. Disposing
            // it at the end of the round keeps earlier observers from counting the next battle as
            // well.
            using var observer = new EventsObserver(repository, TarnWrapper.AnalyticsManager);
            Host.Broker.Publish(new StartLevelData(level, new Level("name")));
            Host.Broker.Publish(new CompleteLevelEventData(
                "name", level, outcome, default, default, 0, 0, 0, new Dictionary<string, int>(), [],
                new Dictionary<string, IReadOnlyList<UpgradedUnitData>>(), 1, default));
            var record = stored.Load<JObject>("analytic_level_fail_data")!;
            Assert.Equal((level, fails), ((int)record["level_index"]!, (int)record["fails_count"]!));
        }
    }

    /// <summary>
    /// Must stay public and open to inheritance, because the proxy type is generated at run time as
    /// a subclass.
    /// </summary>
    public class Recorder : DispatchProxy
    {
        public List<string> Calls { get; } = [];

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            // Null arguments become empty texts between the bars. Double quotes are turned into
            // single ones so that expected JSON can be written without escapes.
            Calls.Add($"{targetMethod!.Name} {string.Join('|', args!)}".Replace('"', '\''));
            return null;
        }
    }
}
