/*
 * Plays the game with a fake computer clock that jumps ahead, falls back or stands years off, and
 * checks that timed features keep their state. PrepareEveryFeature builds a save with something at
 * stake, Play copies it and restarts the game once per listed day, and Describe turns the state
 * into lines so that two runs can be compared. Configure ties them together: it reads
 * copiedFolder, computerClock and isDeveloper while the game is being set up, so a test has to set
 * these before Start or Restart.
 */
using System.Globalization;
using Skirmish.Arena;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Debug.Startup;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.App;
using Skirmish.Game.Tests.Framework;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Vips;
using Skirmish.Playtest;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class WrongClockTests : MenuJourneyTest
{
    /// <summary>
    /// Seconds in a day, 86,400, because the VipReward below takes its duration and period in
    /// seconds.
    /// </summary>
    private const int Day = 24 * 60 * 60;

    /// <summary>
    /// These are prefixes, as AssertAllRun compares with StartsWith, so a running id may carry a
    /// suffix.
    /// </summary>
    private static readonly string[] events =
        ["race_event", "battle_pass", "front_line_supplies", "summon", "weekly_shop", "daily_quests", "weekly_quests"];

    /// <summary>
    /// Day 0 of the day numbers in these tests. The zero offset makes firstDay.DateTime the UTC
    /// time, which is compared with the game's Now.
    /// </summary>
    private static readonly DateTimeOffset firstDay = new(2025, 6, 2, 10, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Lives as long as the test and not just one run of the game, so a restarted game sees the
    /// time that was set last.
    /// </summary>
    private readonly FakeTimeProvider computerClock = new(firstDay);
    /// <summary>
    /// Null until Play makes a copy; from then on Configure uses the copy instead of the folder in
    /// the base options.
    /// </summary>
    private string? copiedFolder;
    private bool isDeveloper;

    private protected override HostOptions Configure(HostOptions options)
    {
        var folder = copiedFolder ?? options.UserFolder!;
        // The files would otherwise carry the date on which the tests are run, which has nothing
        // to do with the days of the fake clock.
        foreach (var file in Directory.GetFiles(folder, "*.json"))
            File.SetLastWriteTimeUtc(file, computerClock.Time.UtcDateTime);
        return (options with
        {
            UserFolder = folder,
            Start = host =>
            {
                // The fake clock has to be in place before the base start runs, or code started
                // there would read another time. The name options still means the value passed in,
                // so the next line calls the base start and not this lambda again.
                SteadyClock.ComputerClock.Value = computerClock;
                options.Start!(host);
            },
        }).WithSettings(settings => settings with { HasDeveloperScreens = isDeveloper });
    }

    [Fact]
    public void Every_event_runs_again_after_one_run_with_the_clock_a_year_ahead()
    {
        StartInMenu(level: 66);
        AssertAllRun();

        // Each move comes before its restart, so one whole run begins a year ahead and the next
        // begins with the date set back.
        MoveClock(TimeSpan.FromDays(365));
        Restart();
        MoveClock(-TimeSpan.FromDays(365));
        Restart();
        AssertAllRun();
    }

    /// <summary>
    /// The first list has the days that the computer's clock shows at each start of the game. Everything must be as with the
    /// second list, whose clock is never set back.
    /// </summary>
    [Fact]
    public void Wrong_clock_costs_no_more_than_an_absence()
    {
        var save = PrepareEveryFeature();
        // Results of the correct clock, keyed by their day list. Five runs share "0 0 1 2", which
        // is therefore played once.
        var correctRuns = new Dictionary<string, string[]>();
        (string Clock, string Correct)[] runs =
        [
            // One start with a wrong date, then the right one, the next day and the day after.
            ("-365 0 1 2", "0 0 1 2"),
            ("-20 0 1 2", "0 0 1 2"),
            ("-15 0 1 2", "0 0 1 2"),
            ("-5 0 1 2", "0 0 1 2"),
            ("-1 0 1 2", "0 0 1 2"),
            ("3 0 1 2", "3 3 4 5"),
            ("6 0 1 2", "6 6 7 8"),
            ("8 0 1 2", "8 8 9 10"),
            ("365 0 1 2", "365 365 366 367"),
            // An empty battery that is replaced after a month.
            ("-5000 -5000 -5000 -5000 30 31", "0 0 0 0 30 31"),
            // Back and forth by three days.
            ("3 0 3 0 3", "3 3 3 3 3"),
        ];
        // A clock that falls back must not take time back. In "3 0 1 2" it drops from day 3 to day
        // 0, so the second start still shows day 3, and the next two days count on from there as 4
        // and 5. A clock that was behind is simply corrected: "-5 0 1 2" equals "0 0 1 2".
        Assert.All(runs, run =>
        {
            if (!correctRuns.TryGetValue(run.Correct, out var expected))
                correctRuns[run.Correct] = expected = Play(save, run.Correct);
            // Compares the lines of each start in the run, so a loss that is made good by a later
            // start still fails.
            Assert.Equal(expected, Play(save, run.Clock));
        });
    }

    [Fact]
    public void Time_goes_on_after_a_run_that_was_killed()
    {
        PrepareEveryFeature();
        computerClock.Time = firstDay.AddDays(17);
        Restart();
        Game.Host.Run(Game.Host.Preferences.Commit);
        // Arguments are evaluated from left to right, so the running game is described before Play
        // restarts it. Play copies the files before that restart, so the copy has what was
        // committed above and nothing that quitting would write. The clock then stands 5000 days
        // back, yet day 17 must remain.
        Assert.Equal(Describe().ToArray(), Play(Game.Host.Options.UserFolder!, "-5000"));
    }

    /// <summary>Otherwise a player who has only looked at the game would have to choose between two saves.</summary>
    [Fact]
    public void Time_alone_does_not_change_the_save()
    {
        StartInMenu(level: 8);
        var changes = new List<string>();
        // Subscribes after the menu has opened, so changes made during the start do not count.
        foreach (var chunk in Game.Get<ChunkStorageData[]>()) chunk.PropertyChanged += (_, _) => changes.Add(chunk.Key);
        computerClock.Advance(2 * 60 * 60);
        Game.Host.IsFocused.Value = false;
        Game.Wait(5);
        Assert.Empty(changes);
    }

    [Fact]
    public void Everything_goes_on_when_the_clock_is_set_back_in_the_menu()
    {
        PrepareEveryFeature();
        Restart();
        // Describe is lazy; without ToArray the expected lines would be read from the game again
        // at each comparison.
        var expected = Describe().ToArray();
        foreach (var days in new[] { -20, -5000, 0 })
        {
            computerClock.Time = firstDay.AddDays(days);
            Game.Wait(3);
            Assert.Equal(expected, Describe());
        }
    }

    [Fact]
    public void Time_of_a_free_product_is_kept_after_2038()
    {
        StartInMenu(level: 8);
        // Later than January 2038, when a signed 32-bit count of seconds since 1970 overflows.
        computerClock.Time = new DateTimeOffset(2052, 1, 1, 0, 0, 0, TimeSpan.Zero);
        Restart();
        DataServiceFactory.UserService.UpdateUserTimeData(new UserTimeData("rare_chest", PurchaseClock.Now), isFree: true);
        computerClock.Time = computerClock.Time.AddHours(1);
        Restart();
        // The claim was stored before the last restart, and the clock moved one hour in between,
        // so 3600 seconds must have passed.
        Assert.Equal(60 * 60, PurchaseClock.Now - Assert.Single(Me.FreeTimeData).LastTime);
    }

    [Fact]
    public void Developer_returns_to_the_time_of_the_computer()
    {
        computerClock.Time = firstDay.AddDays(3);
        Start();
        (computerClock.Time, isDeveloper) = (firstDay, true);
        // The clock is back on day 0, but the time reached in the first run, day 3, holds until
        // the reset button is pressed. Configure reads isDeveloper during this start, so it is set
        // on the line before.
        Start();
        Game.Wait(1);
        Game.Press(Game.Find<DevelopersLogsScreen>()!.saveButton);
        Game.Wait(1);
        Assert.Equal(firstDay.AddDays(3).DateTime, Game.Get<IDatetimeService>().Now);
        Game.Press(Game.Find<DateTimeOffsetLayout>()!.resetOldOffset);
        Assert.Equal(firstDay.DateTime, Game.Get<IDatetimeService>().Now);
    }

    /// <summary>Returns the folder of a save in which every feature has something to lose.</summary>
    private string PrepareEveryFeature()
    {
        StartInMenu(level: 66);
        var pass = Assert.Single(Game.Service<IBattlePassService>().GetBattlePasses());
        for (var i = 0; i < 5; i++) Game.Get<BattlePassDebugMediator>().CompleteLevel();
        // Grants the columns after the first key, so the column count in Describe would drop if a
        // pass were reset.
        var columns = pass.RewardColumns.Keys.Skip(1).Select(column => new BattlePassColumnReward(pass.Id, column));
        Game.Get<IRewardsService>().Receive([.. columns, new VipReward(30 * Day, [new DiamondReward(3)], Day)], "test");

        var arena = Game.Get<IArenaFacade>();
        arena.Leaderboard.LeaderboardManager.AddPoints(arena.PlayerId, 100);
        arena.Attempts.AttemptsManager.SpendAttempt();

        // The current stage is played through to its claimed reward before ChangeStage moves on,
        // so the save holds a race that is under way in a later stage.
        Race.CurrentStage.StartStage();
        Game.Get<RaceEventDebugMediator>().CompleteRaceEventStage();
        Race.CurrentStage.ClaimReward();
        Race.CurrentStage.ClearLocalData();
        Race.ChangeStage(1);
        Race.CurrentStage.StartStage();

        // Completes one quest in each list and one of the supplies, which gives Describe a count
        // that a wrongly renewed list would lose.
        foreach (var quest in QuestLists.Select(list => list.Quests.Values.First()).Append(Supplies.QuestsGrid[0, 0]))
            Game.Host.Broker.Publish(new DebugCompleteQuestData(quest.Id));
        DataServiceFactory.UserService.UpdateUserTimeData(new UserTimeData("rare_chest", PurchaseClock.Now), isFree: true);
        Game.Wait(2);

        // The path is read while the game still runs; Quit then ends it, so that Play copies files
        // that are no longer being written.
        var folder = Game.Host.Options.UserFolder!;
        Quit();
        return folder;
    }

    /// <summary>Describes every feature at each start.</summary>
    private string[] Play(string save, string clockDays)
    {
        copiedFolder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            // The lock file of a running game cannot be copied.
            foreach (var file in Directory.GetFiles(save, "*.json"))
                File.Copy(file, Path.Combine(copiedFolder, Path.GetFileName(file)));
            // The spread runs the whole sequence here, before the finally block quits the game and
            // deletes its folder. ToArray inside is needed as well, because the next day's Restart
            // replaces the game that Describe reads.
            return [.. clockDays.Split(' ').SelectMany(day =>
            {
                computerClock.Time = firstDay.AddDays(int.Parse(day, CultureInfo.InvariantCulture));
                Restart();
                return Describe().ToArray();
            })];
        }
        finally
        {
            // The game goes first, since it still has files open in the folder.
            Quit();
            Directory.Delete(copiedFolder, recursive: true);
        }
    }

    private IEnumerable<string> Describe()
    {
        var now = Game.Get<IDatetimeService>().Now;
        // One decimal is a tenth of a day, 2.4 hours, so a few seconds more or less between two
        // runs do not show here.
        yield return $"day {(now - firstDay.DateTime).TotalDays:0.0}, {Me.Diamonds} diamonds";
        yield return $"VIP until {Game.Get<ISubscriptionService>().GetVip()!.GetEndTime()}";
        foreach (var pass in Game.Service<IBattlePassService>().GetBattlePasses())
        {
            yield return $"{pass.Id} until {pass.EndTime}, level {pass.GetProgress().Level}, "
                + $"{pass.GetAvailableColumns().Count} columns";
        }
        var arena = Game.Get<IArenaFacade>();
        yield return $"arena season {arena.SeasonCycle.CycleNumber}, day {arena.DailyCycle.CycleNumber}, "
            + $"{arena.Leaderboard.GetMemberData(arena.PlayerId).ArenaPoints} points, {arena.Attempts.CountAttempts()} attempts";
        // Race and Supplies can be null despite their types, as the ! in these properties checks
        // nothing. A missing event leaves a gap in the text, and the comparison fails with
        // readable lines instead of an exception.
        yield return $"race until {Race?.EndActivityTime}, stage {Race?.CurrentStageIndex}";
        foreach (var list in QuestLists)
            yield return $"{list.Id} until {list.Cycle.EndTime}, {CountCompleted(list.Quests.Values)} completed";
        yield return $"supplies until {Supplies?.Activity.GetPlannedEnd()}, "
            + $"{CountCompleted(Supplies?.QuestsGrid.Cast<Quest>() ?? [])} completed";
        yield return $"patrol for {Game.Get<IIdleIncomeService>().Get("patrol").ElapsedTime}";
        // Gives the age and not the stored time, so it also shows when the purchase clock itself
        // has jumped.
        foreach (var claim in Me.FreeTimeData) yield return $"{claim.Id} taken {PurchaseClock.Now - claim.LastTime} s ago";

        static int CountCompleted(IEnumerable<Quest> quests) => quests.Count(quest => quest.IsCompleted);
    }

    private IRaceEvent Race => Game.Service<IRaceEventService>().RaceEvent!;
    private IFrontLineSupplies Supplies =>
        Game.Service<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.FirstOrDefault()!;
    private IEnumerable<IQuestsFacade> QuestLists => Game.Service<IQuestsService>().QuestsManagers.Values;

    private void AssertAllRun()
    {
        var now = Game.Get<IDatetimeService>().Now;
        // An activity can be active before its start time, so those that start later are left out.
        // Quest lists are filtered in the same way by their cycle below.
        var activities = Game.Get<IActivitiesService>().ActiveActivities.Values
            .Where(activity => activity.GetParameter<StartTimeParameter>()!.Value <= DatetimeExtensions.ToTimestamp(now))
            .Select(activity => activity.Id);
        var quests = Game.Service<IQuestsService>().QuestsManagers.Values
            .Where(list => list.Cycle.StartTime <= now).Select(list => list.Id);
        string[] running = [.. activities, .. quests];
        Assert.All(events, name => Assert.Contains(running, id => id.StartsWith(name)));
    }
}
