/*
 * Checks the life cycle of configured activities: starting, ending, cooling down, saving and
 * loading, and taking turns in a queue. A test writes its configuration as loose JSON through
 * Common and StartWith, which also starts the game, then moves the clock, completes levels or
 * calls the service, and compares active ids, parameters and logged errors. Restart quits and
 * launches again, so what is seen after it comes from saved data and configuration. Services are
 * looked up on each access, because those of an earlier session must not be used after a restart.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Activities.Queues;
using Skirmish.Offers.Activities;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class ActivitiesTests : JourneyTest
{
    private const int Day = 86400;
    private const string NotActive = "{key: 'not', condition: {key: 'is_active'}}";

    /// <summary>
    /// The duration has a fraction on purpose: the recorded end is expected exactly 86400 seconds
    /// after the start. The cooldown is two days. NotActive keeps the start conditions from holding
    /// while the activity runs.
    /// </summary>
    private static readonly string sale = Common("sale",
        parameters: "{key: 'duration', value: 86400.7}, {key: 'cooldown', value: 172800}",
        activate: $"{{key: 'after_level', level: 1}}, {{key: 'on_cooldown'}}, {NotActive}",
        deactivate: "{key: 'is_ended'}");

    private IActivitiesServiceExtended Service => Get<IActivitiesServiceExtended>();
    private IDatetimeService Clock => Get<IDatetimeService>();
    /// <summary>
    /// Gives the place where the activities are saved, built from the current session's storage at
    /// each access. Tests that write during a quit take it beforehand and keep that instance.
    /// </summary>
    private IRepositoryService Saved => Get<IRepositoryService>().Inner("activities_data").Inner("activities").Build();
    private IEnumerable<string> ActiveIds => Service.ActiveActivities.Keys;

    /// <summary>
    /// Runs before each test. These sections would register activities of their own and upset the
    /// checks that compare the complete list of ids.
    /// </summary>
    public ActivitiesTests()
    {
        foreach (var section in (string[])["offers", "growth_funds", "progressive_offers", "relic_summon", "vip"])
            SetSection(section, "{}");
    }

    /// <summary>
    /// The same offer is started again with a longer and then a shorter duration. It is activated
    /// only if it is not running yet, so later rounds see a running offer whose planned end must
    /// follow the new configuration rather than the saved one.
    /// </summary>
    [Fact]
    public void Changed_duration_applies_to_a_running_offer()
    {
        foreach (var duration in new[] { 1000, 2000, 1500 })
        {
            StartWith("{key: 'offer', id: 'pack', offer: {key: 'offer', id: 'pack', price: {key: 'free'}, rewards: []}, "
                + $"parameters: [{{key: 'duration', value: {duration}}}]}}");
            var pack = Service.Activities["pack"];
            if (!pack.IsActive()) Service.Activate(pack);
            Assert.Equal(StartTime("pack") + duration, pack.GetPlannedEnd()!.Value.ToTimestamp());
        }
    }

    [Fact]
    public void Activity_starts_ends_cools_down_and_returns_across_restarts()
    {
        // Time since the first start runs 0, 0.5, 1.5, 2.5 and 3.5 days. The sale lasts one day
        // and cools down for two, so it runs at 0.5, rests at 1.5 and 2.5, and is back at 3.5.
        StartWith(sale);
        ShiftClock(0);
        Assert.Empty(ActiveIds);

        // No tick is awaited here: synchronising the user is enough to have the level condition
        // checked again.
        UserService.CompleteLevel(isTutorial: true);
        Db.Instance.SyncUser();
        Assert.Equal(["sale"], ActiveIds);
        var firstStart = StartTime("sale");

        ShiftClock(Day / 2);
        Restart();
        ShiftClock(0);
        Assert.Equal(["sale"], ActiveIds);
        Assert.Equal(firstStart, StartTime("sale"));

        ShiftClock(Day);
        Assert.Empty(ActiveIds);
        Restart();
        ShiftClock(Day);
        Assert.Empty(ActiveIds);
        // The end is recorded as planned, one day after the start, although the clock had jumped
        // to 1.5 days when it was noticed.
        Assert.Equal(firstStart + Day, Service.Activities["sale"].GetParameter<EndTimeParameter>()!.Value);

        ShiftClock(Day);
        Assert.Equal(["sale"], ActiveIds);
        Restart();
        Assert.Equal(["sale"], ActiveIds);
        // The shifts add up to 3.5 days; the upper bound leaves room for the time the test itself
        // takes. A new run must also drop the end time of the previous one.
        Assert.InRange(StartTime("sale") - firstStart, 3.5 * Day, 4 * Day);
        Assert.False(Service.Activities["sale"].ContainsParameter<EndTimeParameter>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Start_time_parameters_select_the_day_and_saved_state_overrides_only_dynamic_parameters()
    {
        StartWith(
            Common("today", "{key: 'from_today'}, {key: 'level', value: 5}, {key: 'duration', value: 10}"),
            Common("monday", "{key: 'week_start_point'}"),
            Common("friday", "{key: 'week_start_point', dayOfWeek: 5}"),
            Common("sunday", "{key: 'week_start_point', dayOfWeek: 9}"));
        // Gives the first Monday after today whatever the weekday: Sunday counts as 0 and adds 8
        // days, Monday adds 7, Saturday adds 2. The clock is then set to 13:00 on the Wednesday
        // after it.
        var monday = Clock.Now.Date.AddDays(8 - (int)Clock.Now.DayOfWeek);
        Clock.SetOffset(monday.AddDays(2).AddHours(13) - Clock.Now);
        foreach (var activity in Service.Activities.Values) Service.Activate(activity);
        // Start times fall on midnight: today is Wednesday, day 2, and the default week start is
        // Monday, day 0. Friday, 5, gives day 4, and the out-of-range 9 is limited to Sunday, day
        // 6.
        Assert.Equal([2, 0, 4, 6], Service.Activities.Keys.Select(id => (StartTime(id).FromTimestamp() - monday).TotalDays));

        // Three activities have left the configuration, so one remains active. Its level comes
        // from the save, 5 instead of 3, while its duration follows the configuration, 20 instead
        // of 10.
        StartWith(Common("today", "{key: 'level', value: 3}, {key: 'duration', value: 20}"));
        var restored = Assert.Single(Service.ActiveActivities).Value;
        Assert.Equal((5, 20f),
            (restored.GetParameter<LevelParameter>()!.Value, restored.GetParameter<DurationParameter>()!.Value));
    }

    [Fact]
    public void Saved_activities_of_a_newer_version_are_skipped_and_kept()
    {
        StartWith(sale);
        // One record has an unknown kind; the other has a known kind but an id that is no longer
        // configured and an unknown parameter. Neither may be registered, and neither may be lost.
        var records = JArray.Parse(
            "[{key: 'later_kind', id: 'new', prize: 7}, {key: 'common', id: 'gone', parameters: [{key: 'later'}]}]");
        var repository = Saved;
        Host.Preferences.SetString("newest_game_version", "99.0.0");
        // Writing while the game quits leaves these records for the next launch to find. The
        // repository is captured above because it belongs to the session that is ending.
        Host.Quitting += () => repository.Save("activities", records);

        Restart();
        Restart();

        Assert.Equal(["sale"], Service.Activities.Keys);
        // The records that could not be used come first and unchanged, followed by the session's
        // own activities.
        Assert.Equal(records, Saved.Load<JArray>("activities")!.Take(2), JToken.EqualityComparer);
    }

    [Fact]
    public void Unknown_parameters_are_left_out_if_configured_and_kept_if_a_newer_version_has_saved_them()
    {
        // The unknown parameter comes from the configuration. Had it been written to the save, the
        // next launch would have reported a damaged record.
        StartWith(Common("sale", "{key: 'level', value: 1}, {key: 'soon'}"));
        Restart();
        Assert.DoesNotContain(Errors, error => error.Contains("damaged"));

        var repository = Saved;
        Host.Preferences.SetString("newest_game_version", "99.0.0");
        Host.Quitting += () => repository.Save(
            "activities", JArray.Parse("[{key: 'common', id: 'sale', parameters: [{key: 'later', value: 7}]}]"));
        Restart();
        Service.Activate(Service.Activities["sale"]);
        Service.ForceDeactivate(Service.Activities["sale"]);
        // Starting and ending the sale adds its run state after the configured level. The
        // parameter from the newer save is kept at the end, while the unknown configured one does
        // not appear.
        var saved = Saved.Load<JArray>("activities")!.SelectTokens("[?(@.id == 'sale')].parameters[*]");
        Assert.Equal(["level", "active", "start_time", "end_time", "later"], saved.Select(record => (string?)record["key"]));
    }

    [Fact]
    public void Activities_of_a_loaded_cloud_save_are_not_overwritten()
    {
        StartWith(sale);
        // Builds a second chunk with the same key and writes through a repository on top of it, so
        // that the data lies at the path the game reads. Loading that chunk into the live one
        // imitates a cloud save arriving in mid-session.
        var cloudSave = new ChunkStorageData("activities_data");
        new StorageRepository([cloudSave]).Inner("activities_data").Inner("activities").Build()
            .Save("activities", JArray.Parse("[{key: 'common', id: 'sale', parameters: [{key: 'level', value: 40}]}]"));
        Get<ChunkStorageData[]>().Single(chunk => chunk.Key == "activities_data").Load(cloudSave);
        Get<Skirmish.Storage.IStorageService>().SaveAll();

        // The running session still holds a sale without a level. Neither losing focus nor the
        // quit in Restart may write that over the loaded level 40.
        Host.IsFocused.Value = false;
        Assert.Contains("40", Saved.Load<JArray>("activities")!.ToString());
        Restart();
        Assert.Equal(40, Service.Activities["sale"].GetParameter<LevelParameter>()!.Value);
    }

    /// <summary>
    /// The stored entry has a type other than the configured one, and the configuration names the
    /// id twice. The first mismatch falls back to the configured activity and the duplicate is
    /// rejected; exactly these two errors are expected, in this order.
    /// </summary>
    [Fact]
    public void Saved_activity_of_another_kind_does_not_replace_the_configured_one()
    {
        Start();
        Get<IActivitiesRepository>().Activities["sale"] = new OtherActivity("sale");
        Service.Initialize([new CommonActivity { Id = "sale" }, new CommonActivity { Id = "sale" }]);

        Assert.IsType<CommonActivity>(Get<IActivitiesRepository>().Activities["sale"]);
        Assert.Collection(Errors,
            error => Assert.Contains("Value must be of type", error),
            error => Assert.Contains("Activity with id sale already exists", error));
    }

    [Fact]
    public void Broken_activities_do_not_stop_the_others()
    {
        // The healthy activity sits in another section than the broken ones. The one with an
        // unknown condition must not get as far as being evaluated, while the one that throws on
        // evaluation is logged under its id.
        SetSection("offers", "{activities: [" + Common("last", activate: $"{{key: 'on_cooldown'}}, {NotActive}") + "]}");
        StartWith(
            "{key: 'unknown_kind'}",
            Common("unreadable", activate: "{key: 'on_cooldown'}, {key: 'unknown_condition'}"),
            Common("throws", activate: "{key: 'on_cooldown'}, {key: 'and', conditions: [{key: 'is_active'}]}"));
        ShiftClock(0);

        Assert.Equal(["last"], ActiveIds);
        Assert.Contains(Errors, error => error.StartsWith("Activity throws"));
        Assert.DoesNotContain(Errors, error => error.StartsWith("Activity unreadable"));
    }

    [Fact]
    public void Throwing_handler_does_not_hide_a_start_or_an_end_from_the_others()
    {
        StartWith(Common("sale", activate: NotActive));
        // The throwing handlers are attached before the recording ones, since a plain event call
        // would stop at the first exception. Each of the two failures must be logged and the
        // recorders still be called.
        Service.ActivityActivated += _ => throw new InvalidOperationException();
        Service.ActivityDeactivated += _ => throw new InvalidOperationException();
        var seen = new List<string>();
        Service.ActivityActivated += activity => seen.Add($"{activity.Id} starts");
        Service.ActivityDeactivated += activity => seen.Add($"{activity.Id} ends");
        Service.Activate(Service.Activities["sale"]);
        Service.ForceDeactivate(Service.Activities["sale"]);
        Assert.Equal(["sale starts", "sale ends"], seen);
        Assert.Equal(2, Errors.Count(error => error.StartsWith("Activity sale")));
    }

    /// <summary>
    /// The first activity is marked active but has no offer to show. The second has an unknown
    /// parameter next to its active flag, which must be dropped without losing the flag.
    /// </summary>
    [Fact]
    public void Active_offer_that_became_unreadable_does_not_stop_the_startup()
    {
        const string Active = "{key: 'active', value: true}";
        StartWith($"{{key: 'offer', id: 'broken', parameters: [{Active}]}}", Common("last", $"{{key: 'unknown'}}, {Active}"));
        Assert.Contains("last", ActiveIds);
        Assert.Contains(Errors, error => error.StartsWith("Activity broken"));
    }

    /// <summary>
    /// The activity is active from the configuration alone, with no offer saved for it, so the
    /// offer has to be taken from the configuration.
    /// </summary>
    [Fact]
    public void Active_offer_that_was_lost_is_the_configured_one()
    {
        const string Offer = "{key: 'offer', id: 'pack', price: {key: 'free'}, rewards: []}";
        StartWith($"{{key: 'offer', id: 'pack', offer: {Offer}, parameters: [{{key: 'active', value: true}}]}}");
        Assert.Equal("pack", Assert.IsType<OfferActivity>(Service.Activities["pack"]).Offer.Id);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Broken_section_switches_off_only_its_own_activities()
    {
        SetSection("offers", "\"nonsense\"");
        StartWith(sale);
        Assert.Equal(["sale"], Service.Activities.Keys);
        // The same message may be logged more than once, so only distinct texts are counted.
        Assert.Contains("offers.json", Assert.Single(Errors.Distinct()));
    }

    /// <summary>
    /// Initialize enables a and reports the switch. Ending a moves on to b, past the id that is not
    /// registered. After the restart the new queue finds b current and reports nothing, so ending b
    /// wraps round to a and the list reads a, b, a.
    /// </summary>
    [Fact]
    public void Queue_loops_through_registered_activities_and_keeps_its_position()
    {
        const string Enabled = "{key: 'or_activity', conditions: [{key: 'debug_active'}, {key: 'is_enabled'}]}";
        StartWith(Common("a", activate: Enabled), Common("b", activate: Enabled));
        var switched = new List<string>();
        var queue = CreateQueue();
        Advance("a");

        Restart();
        queue = CreateQueue();
        Assert.Equal(["b"], ActiveIds);
        Advance("b");
        Assert.Equal(["a"], ActiveIds);
        Assert.Equal(["a", "b", "a"], switched);

        // A queue without a single registered id has nothing to enable, and must cope with both
        // calls without logging.
        var missing = new QueueActivitySwitcher(["missing"], Service);
        missing.Initialize();
        missing.MoveEnabledActivity(Service.Activities["b"]);
        Assert.Empty(Errors);

        QueueActivitySwitcher CreateQueue()
        {
            var switcher = new QueueActivitySwitcher(["a", "missing", "b"], Service);
            switcher.ActivitySwitched += activity => switched.Add(activity.Id);
            switcher.Initialize();
            return switcher;
        }

        // The activity is fetched before it ends, because it then leaves the active ones. Nothing
        // subscribes the queue to the service here, so it is moved by hand; it uses whichever
        // queue the variable holds, including the one made after the restart.
        void Advance(string current)
        {
            var activity = Service.ActiveActivities[current];
            Service.ForceDeactivate(activity);
            queue.MoveEnabledActivity(activity);
        }
    }

    [Fact]
    public void Queue_moves_after_its_last_running_activity_has_ended_even_if_that_one_is_not_enabled()
    {
        const string Active = "{key: 'active', value: true}";
        StartWith(Common("a", $"{Active}, {{key: 'is_enabled', value: true}}"), Common("b", Active));
        var switched = new List<string>();
        var queue = new QueueActivitySwitcher(["a", "b"], Service);
        queue.ActivitySwitched += activity => switched.Add(activity.Id);
        // The queue listens before it is initialised, so it is told of the end of a while b still
        // runs. It must not switch then or on Initialize, only when b, the last one running, ends;
        // the next after b is a.
        Service.ActivityDeactivated += queue.MoveEnabledActivity;

        Service.ForceDeactivate(Service.Activities["a"]);
        queue.Initialize();
        Assert.Empty(switched);
        Service.ForceDeactivate(Service.Activities["b"]);
        Assert.Equal(["a"], switched);
    }

    [Fact]
    public void Queue_starts_one_of_two_enabled_activities()
    {
        // Both activities are configured as enabled and wait for the same level. Initialize must
        // leave only the first enabled, or both would start once the level is reached.
        const string Enabled = "{key: 'is_enabled', value: true}";
        const string Level = "{key: 'is_enabled'}, {key: 'after_level', level: 5}";
        StartWith(Common("a", Enabled, Level), Common("b", Enabled, Level));
        new QueueActivitySwitcher(["a", "b"], Service).Initialize();
        Host.Run(() => UserService.SetLevelIndex(6, isTutorial: false));
        Db.Instance.SyncUser();
        Assert.Equal(["a"], ActiveIds);
    }

    /// <summary>
    /// The arguments are JSON objects separated by commas, without the surrounding brackets; an
    /// empty text gives an empty list.
    /// </summary>
    private static string Common(string id, string parameters = "", string activate = "", string deactivate = "") =>
        $"{{key: 'common', id: '{id}', parameters: [{parameters}], "
        + $"activateConditions: [{activate}], deactivateConditions: [{deactivate}]}}";

    /// <summary>
    /// The sections are written before Start, which reads them. Two further sections are emptied so
    /// that they add no activities.
    /// </summary>
    private void StartWith(params string[] activities)
    {
        SetSection("activities_config", $"[{string.Join(',', activities)}]");
        SetSection("shops_config", "[]");
        SetSection("front_line_supplies_configs", "{}");
        Start();
    }

    /// <summary>Moves the game clock forward and waits for the next tick of the updaters.</summary>
    private void ShiftClock(int seconds)
    {
        // SetOffset replaces the offset, so the current one is added to move on from where the
        // clock stands. At 60 frames a second, 61 frames are just over a second, enough for an
        // update that runs once a second; ShiftClock(0) uses only that.
        Clock.SetOffset(Clock.Offset + TimeSpan.FromSeconds(seconds));
        Host.Step(61);
    }

    private long StartTime(string id) => Service.Activities[id].GetParameter<StartTimeParameter>()!.Value;

    /// <summary>
    /// An activity that is not a CommonActivity, used to provoke a type mismatch. Parameters
    /// returns a new list at each access, so nothing added to it is kept.
    /// </summary>
    private sealed record OtherActivity(string Id) : IActivity
    {
        public string Key => "test_other";
        public List<IParameterJson> Parameters => [];
        public ICondition[] ActivateConditions => [];
        public ICondition[] DeactivateConditions => [];
    }
}
