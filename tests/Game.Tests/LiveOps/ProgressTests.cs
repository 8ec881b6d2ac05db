/*
 * Checks which game events move the progress counters, and by how much. AssertTotals builds a
 * counter for each JSON config through the real ProgressFactory, adds up its steps in totals while
 * the given action plays, and compares the sums with the expected ones. Battles, arena fights,
 * product purchases and quests come from subjects that the tests drive; currency, unit upgrades
 * and store transactions go through the services of the started game. Counters keep their state in
 * the game's repository, so a test can also restart the game and count on.
 */
using System.Reactive.Subjects;
using Newtonsoft.Json;
using Skirmish.AdsAnalytics.Ads;
using Skirmish.App;
using Skirmish.Battle.Map.Flow;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing;
using Skirmish.Events.Progress;
using Skirmish.Game.Tests.App;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class ProgressTests : JourneyTest
{
    /// <summary>
    /// The factory takes two level streams of the same type, so their order in the constructor call
    /// decides which one is the arena.
    /// </summary>
    private readonly Subject<ILevelManager> levels = new(), arenaLevels = new();
    private readonly Subject<BoughtProductData> purchases = new();
    private readonly Subject<CompleteArenaFightEvent> fights = new();
    private readonly Subject<string> claimedQuests = new(), completedQuests = new();
    /// <summary>
    /// One hour before midnight, so an offset of one hour is enough to reach the next day.
    /// </summary>
    private readonly FixedClock clock = new(new DateTime(2025, 6, 1, 23, 0, 0));
    /// <summary>
    /// Keyed by the config's JSON members. Another AssertTotals call with the same key starts its
    /// sum at zero, while the stored progress remains.
    /// </summary>
    private readonly Dictionary<string, int> totals = [];

    [Fact]
    public void Battle_counters_follow_the_latest_level_of_their_types()
    {
        Start();
        // Ids match in any letter case. A missing target or unit type matches nothing, unlike
        // 'any', and missing or empty level types leave the arena out: 'any' gives 1 win by
        // default and 2 with 'Arena' listed. Both Boss kills count for 'boss', even the one with
        // an empty first argument, while 'any' counts 2 of the three red losses.
        AssertTotals(
            new()
            {
                ["key: 'winLevel', targetEnemyId: 'ANY'"] = 1,
                ["key: 'winLevel'"] = 0,
                ["key: 'winLevel', targetEnemyId: 'red', affectedLevelTypes: []"] = 1,
                ["key: 'winLevel', targetEnemyId: 'any', affectedLevelTypes: [0, 'Arena']"] = 2,
                ["key: 'loseLevel', targetEnemyId: 'any', affectedLevelTypes: [1]"] = 0,
                ["key: 'loseLevel', targetEnemyId: 'any'"] = 1,
                ["key: 'killEnemy', enemyId: 'any', unitType: 'any'"] = 2,
                ["key: 'killEnemy', enemyId: 'RED', unitType: 'tank'"] = 1,
                ["key: 'killEnemy', enemyId: 'any', unitType: 'boss'"] = 2,
                ["key: 'killEnemy', enemyId: 'any'"] = 0,
                ["key: 'captureBuilding', buildingType: 'any', unitType: 'tank'"] = 1,
                ["key: 'arenaPoints'"] = 15,
                ["key: 'winArenaChallenge'"] = 2,
            },
            () =>
            {
                FakeLevel lost = new(), won = new(), arena = new();
                levels.OnNext(lost);
                lost.Emit(new CompleteLevelData(false, 0, ["red"]));
                levels.OnNext(won);
                // The lost level is no longer the latest one, so this kill must not count;
                // otherwise the 'tank' total would be 2.
                lost.Emit(new KillData("player", "red", "", "Tank"));
                // The events with "red" first are the enemy's own and count for nothing, which
                // keeps the captures at 1.
                won.Emit(
                    new KillData("player", "red", "", "Tank"), new KillData("red", "player", "", "Tank"),
                    new KillData("player", "red", "", "Boss"), new KillData("", "red", "", "Boss"),
                    new BuildingOwnerChangedEventData("player", "red", "Barracks", "Tank"),
                    new BuildingOwnerChangedEventData("red", "player", "Barracks", "Tank"),
                    new CompleteLevelData(true, 3, ["red"]));
                arenaLevels.OnNext(arena);
                arena.Emit(new KillData("player", "red", "", "Tank"), new CompleteLevelData(true, 3, ["red"]));
                // Points count only as a gain in a won fight: 115 - 100 gives 15, the win at 90
                // takes nothing away, and the 20 gained in the lost fight are ignored. Both wins
                // count for winArenaChallenge.
                foreach (var (isWin, points) in new[] { (true, 115), (true, 90), (false, 120) })
                    fights.OnNext(new CompleteArenaFightEvent(isWin, "rival", 100, points));
            });
    }

    [Fact]
    public void Menu_counters_follow_the_real_services()
    {
        Start();
        // The means for the upgrade are given and synced before the counters exist, so they are
        // not part of the totals.
        UserService.AddReward(new TokenReward(20, "Tank"), "test");
        UserService.AddReward(new CoinReward(100000), "test");
        Db.Instance.SyncUser();
        AssertTotals(
            new()
            {
                ["key: 'currencyMovement', currencyId: 'diamond', isEarn: true"] = 70,
                ["key: 'currencyMovement', currencyId: 'diamond'"] = 50,
                ["key: 'upgradeUnit', unitType: 'tank'"] = 1,
                ["key: 'upgradeUnit', unitType: 'Buffer'"] = 0,
                ["key: 'purchase'"] = 2,
                ["key: 'openChest', chestId: 'any', openChestType: 'Other'"] = 10,
                ["key: 'openChest', chestId: 'rare_chest'"] = 0,
                ["key: 'questComplete'"] = 2,
                ["key: 'questComplete', questIds: ['b']"] = 1,
                ["key: 'frontLineSuppliesQuestsClaimed'"] = 0,
            },
            () =>
            {
                UserService.AddReward(new DiamondReward(70), "test");
                UserService.AddReward(new DiamondReward(-50), "test");
                Assert.True(UserService.TryUpgradeUnit("Tank").IsUpgraded);
                Db.Instance.SyncUser();
                // The second sync brings no new level and must not count the same upgrade again.
                Db.Instance.SyncUser();
                purchases.OnNext(new BoughtProductData("rare_chest", null!, 10));
                // The other product shows that openChest with 'any' chest still ignores what is
                // not a chest: the total is 10, not 11.
                purchases.OnNext(new BoughtProductData("coins", null!, 1));
                foreach (var id in new[] { "a", "b" })
                {
                    // Both transactions are for the same product and differ by id, so they count
                    // as two purchases.
                    Get<IInAppStorage>()
                        .TransactionComplete(new InAppTransaction("pack", "shop", id, []).WithProductTransactionId(id));
                    completedQuests.OnNext(id);
                }
            });
    }

    [Fact]
    public void Entering_the_game_counts_each_calendar_day_once()
    {
        Start();
        AssertTotals(new() { ["key: 'enterGame'"] = 1 }, () => Host.Step(130));
        Restart();
        // The new counter reads what the first one stored before the restart, so the same day adds
        // nothing.
        AssertTotals(new() { ["key: 'enterGame'"] = 0 }, () => Host.Step(70));
        clock.SetOffset(TimeSpan.FromHours(1));
        Host.Step(130);
        Assert.Equal(1, totals.Values.Single());

        // Three days back count nothing, but a day that was counted a year ahead does not stop the counter.
        foreach (var (days, total) in new[] { (-3, 1), (365, 2), (1, 3) })
        {
            // Offsets count from the clock's first time, not from the last step, so the third case
            // goes back from a year ahead to one day ahead.
            clock.SetOffset(TimeSpan.FromDays(days));
            Host.Step(130);
            Assert.Equal(total, totals.Values.Single());
        }
    }

    [Fact]
    public void Throwing_counter_does_not_stop_the_others()
    {
        Start();
        var total = 0;
        // The throwing listener subscribes first and a subject calls its observers in order, so an
        // escaping exception would keep the second one from being reached.
        foreach (var count in (Action<int>[])[_ => throw new InvalidOperationException(), step => total += step])
            new QuestsClaimedObservable(new QuestCompleteProgressConfig(), completedQuests).Subscribe(count);
        completedQuests.OnNext("a");
        Assert.Equal(1, total);
    }

    /// <param name="expected">Totals by the JSON members of a progress config.</param>
    private void AssertTotals(Dictionary<string, int> expected, Action play)
    {
        var factory = new ProgressFactory(
            clock, Get<IInAppStorage>(), Get<IInAppStorageObservable>(), levels, arenaLevels, purchases, Db.Instance.User,
            Db.Instance.Content.Units, UserService, fights, "player", claimedQuests, completedQuests, Get<IAdsService>(),
            Get<ICurrencyAnalytics>());
        foreach (var members in expected.Keys)
        {
            var config = JsonConvert.DeserializeObject<IProgressConfig>($"{{{members}}}", CommonConverters.JsonConverters)!;
            // The repository path is the same in every call, which lets a counter find its
            // progress again after a restart.
            var progress = factory.Create(config, Get<IRepositoryService>().Inner("common_data").Inner("test").Build());
            // The entry must exist before Subscribe, because the handler adds to it and a step
            // could arrive at once.
            totals[members] = 0;
            progress.Subscribe(step => totals[members] += step);
            progress.SubscribeDebug();
        }
        // Subjects do not replay, so the events are played only after all counters have
        // subscribed.
        play();
        // Except compares key and value together, so what remains are the counters with a wrong
        // total, shown with the number they reached.
        Assert.Empty(totals.Except(expected));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// One subject carries all kinds of events, so Emit keeps their order across types, and each
    /// subscriber gets only those that fit its own type.
    /// </summary>
    private sealed class FakeLevel
        : ILevelManager, IObservable<ILevelCompleteData>, IObservable<KillData>, IObservable<IOwnerChangedEventData>
    {
        private readonly Subject<object> events = new();

        public void Emit(params object[] items) => Array.ForEach(items, events.OnNext);

        public Task Initialize(ILevelInitializeData levelData, IProgress<float>? progress = null) => Task.CompletedTask;
        public Task StartLevel(ILevelStartData startData) => Task.CompletedTask;
        public IDisposable Subscribe(IObserver<ILevelCompleteData> observer) => Listen(observer);
        public IDisposable Subscribe(IObserver<KillData> observer) => Listen(observer);
        public IDisposable Subscribe(IObserver<IOwnerChangedEventData> observer) => Listen(observer);

        private IDisposable Listen<T>(IObserver<T> observer) => events.OfType<T>().Subscribe(observer);
    }
}
