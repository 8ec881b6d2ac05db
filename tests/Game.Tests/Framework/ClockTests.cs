/*
 * Tests a clock that takes its offset from a time server, and a steady clock whose time does not
 * run backwards when the computer's clock does. The constructor ties a fake system clock that
 * starts at noon, two storage chunks and one event list together. Tests first set the fake time
 * and the server's answers, then create a clock through `CreateClock` or `StartSteadyClock`, and
 * let the host run frames until the task ends. Several clocks made on the same storage stand for
 * several starts of the game.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Meta;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Framework;

public sealed class ClockTests : IDisposable
{
    private static readonly DateTimeOffset noon = new(2024, 3, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly Host host = new();
    /// <summary>
    /// Holds both log texts and clock events in the order they occur, so a comparison of the whole
    /// list also proves that nothing else was logged.
    /// </summary>
    private readonly List<string> events = [];
    private readonly FakeTimeProvider systemClock = new(noon);
    private readonly ChunkStorageData progress = new("user_data");
    private readonly ChunkStorageData[] chunks;
    private readonly StorageRepository root;

    public ClockTests()
    {
        chunks = [new("common_data"), progress];
        // The repository works on these same chunk objects, so `chunks[0]` shows what was saved
        // under "common_data".
        root = new(chunks);
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => events.Add(entry.Text);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// A null server gives an empty URL. The URL in `settings` is overwritten in either case, so
    /// tests can pass settings without one. Listeners are attached after construction, and events
    /// raised in the constructor would not be recorded.
    /// </summary>
    private DatetimeSyncService CreateClock(StubServer? server, DatetimeSyncParams? settings = null, TimeProvider? source = null)
    {
        var clock = new DatetimeSyncService(DatetimeParams.Default, new DatetimeOffsetRepository(root),
            (settings ?? DatetimeSyncParams.Default) with { SyncUrl = server?.Address ?? "" }, source ?? systemClock);
        clock.Synchronizing += () => events.Add("synchronizing");
        clock.SynchronizingError += () => events.Add("error");
        clock.Synchronized += () => events.Add("synchronized");
        return clock;
    }

    [Fact]
    public void Server_offset_adds_half_the_round_trip_and_is_not_persisted_by_default()
    {
        using var server = new StubServer(_ =>
        {
            // The request itself takes 0.4 seconds: it starts at noon - 0.4 and ends at noon. Half
            // of that is added to the server's noon - 10, which makes the right time noon - 9.8
            // and the offset -9.8 seconds.
            systemClock.Advance(0.4);
            return (200, $$"""{"timestamp":{{noon.ToUnixTimeSeconds() - 10}}}""");
        });
        systemClock.Time = noon.AddSeconds(-0.4);
        using (var clock = CreateClock(server))
        {
            // The second call joins the synchronization that the first one started, hence the
            // single request below.
            host.Run(() => Task.WhenAll(clock.SyncDatetime(), clock.SyncDatetime()));
            Assert.Equal(1, server.Requests);
            Assert.Equal((-9.8, true), (clock.SyncOffset.TotalSeconds, clock.IsSynchronized));
            // Only whole seconds of this offset count: 90.7 becomes 90, while the server offset
            // keeps its fraction until it is stored.
            clock.SetOffset(TimeSpan.FromSeconds(90.7));
            Assert.Equal(noon.AddSeconds(90 - 9.8), clock.NowOffset);
        }
        // A new clock on the same storage picks up the 90 seconds but ignores the server offset,
        // as saving it is off by default.
        using var next = CreateClock(server);
        Assert.Equal(noon.AddSeconds(90).DateTime, next.Now);
        // This clock has not contacted the server, so its -9 comes from storage, where -9.8 was
        // cut to whole seconds.
        using var persistent = CreateClock(server, new DatetimeSyncParams { SaveOffsetSync = true });
        Assert.Equal(noon.AddSeconds(90 - 9).DateTime, persistent.Now);
        Assert.Equal(90, root.Inner("common_data").Inner("datetime_offset_data").Build().Load<int>("datetime.offset"));
    }

    [Theory]
    [InlineData("0")]
    // Nobody reads the value, so the player is not told that it is damaged.
    [InlineData("'damaged'")]
    public void New_server_offset_does_not_count_as_progress(string stored)
    {
        root.Save("common_data", JObject.Parse($$"""{ datetime_offset_data: { 'datetime.offset_sync': {{stored}} } }"""));
        using var server = new StubServer(_ => (200, $$"""{"timestamp":{{noon.AddHours(5).ToUnixTimeSeconds()}}}"""));
        using var clock = CreateClock(server);
        var changes = 0;
        // Subscribed after the stored value is prepared, so that only changes made by the
        // synchronization are counted.
        chunks[0].PropertyChanged += (_, _) => changes++;
        host.Run(clock.SyncDatetime);
        Assert.Equal((5, 0), (clock.SyncOffset.TotalHours, changes));
        Assert.Equal(["synchronizing", "synchronized"], events);
    }

    /// <summary>The computer's battery is empty, or its clock was decades ahead when the game started.</summary>
    [Theory]
    [InlineData("1970-01-01")]
    [InlineData("2099-12-31")]
    public void Server_offset_of_decades_is_not_saved_as_a_damaged_number(string date)
    {
        // The "Z" makes the date UTC. From 2099-12-31 back to noon is about -2,393,064,000
        // seconds, which does not fit in an int, whereas the offset from 1970 does.
        systemClock.Time = DateTimeOffset.Parse(date + "Z", CultureInfo.InvariantCulture);
        using var server = new StubServer(_ => (200, $$"""{"timestamp":{{noon.ToUnixTimeSeconds()}}}"""));
        using var clock = CreateClock(server);
        host.Run(clock.SyncDatetime);
        Assert.Equal(noon, clock.NowOffset);
        // A fresh repository reads what was really stored. Zero would look like no offset at all,
        // so the test demands something else even when the exact number of seconds is out of
        // range.
        Assert.NotEqual(TimeSpan.Zero, new DatetimeOffsetRepository(root).ReadOffset("datetime.offset_sync", saveOffset: true));
        Assert.Equal(["synchronizing", "synchronized"], events);
    }

    [Fact]
    public void Errors_are_retried_every_five_seconds_except_a_missing_timestamp()
    {
        var eventTimes = new List<double>();
        // Request 1 fails by status and request 2 by content, and both are repeated. Request 3
        // shows that a timestamp of 0 is a valid answer. Request 4 is valid JSON without a
        // timestamp, which ends the synchronization.
        using var server = new StubServer(request => request switch
        {
            1 => (500, ""),
            2 => (200, "<html>"),
            3 => (200, """{"timestamp":0}"""),
            _ => (200, "{}"),
        });
        using var clock = CreateClock(server);
        clock.SynchronizingError += () => eventTimes.Add(GameTime.Now);
        clock.Synchronized += () => eventTimes.Add(GameTime.Now);
        host.Run(clock.Initialize);
        // Initialization returns within 0.6 seconds of game time and leaves the retries running.
        // The next call joins them, so "synchronizing" appears once.
        Assert.InRange(GameTime.Now, 0, 0.6);
        host.Run(clock.SyncDatetime);
        Assert.Equal(["synchronizing", "error", "error", "synchronized"], events);
        // Pairs each event with the one after it. The gaps may be longer than five seconds, and
        // 0.01 seconds shorter.
        Assert.All(eventTimes.Zip(eventTimes.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 4.99, double.MaxValue));

        events.Clear();
        host.Run(clock.SyncDatetime);
        // Gives a retry ample time to happen; the request count below stays at 4.
        host.Step(600);
        Assert.Equal(
            ["synchronizing", "FormatException: Error while synchronizing datetime: timestamp not found", "error"], events);
        Assert.Equal(4, server.Requests);
    }

    [Fact]
    public void Regaining_focus_corrects_a_clock_that_was_set_back()
    {
        var isServerUp = false;
        // A null answer leaves the request pending, so the first synchronization is still open
        // when the focus is lost.
        using var server = new StubServer(_ => isServerUp ? (200, $$"""{"timestamp":{{noon.ToUnixTimeSeconds()}}}""") : null);
        using var clock = CreateClock(server, source: StartSteadyClock());
        Assert.Equal(noon, clock.NowOffset);
        var unanswered = clock.SyncDatetime();
        host.IsFocused.Value = false;
        systemClock.Time = noon.AddDays(-1);
        isServerUp = true;
        host.IsFocused.Value = true;
        // The first task has to finish although its request got no answer. The event list shows
        // that just one more synchronization was started for both.
        host.Run(() => Task.WhenAll(unanswered, clock.SyncDatetime()));
        Assert.Equal(noon, clock.NowOffset);
        Assert.Equal(["synchronizing", "synchronizing", "The system clock was set back by 1.00:00:00.", "synchronized"], events);
        host.IsFocused.Value = false;
        // Losing the focus takes back the synchronized state, because the computer's clock may be
        // changed while the game is in the background.
        Assert.False(clock.IsSynchronized);
    }

    /// <summary>Both lists are in days. Each clock reading is one start of the game, or all are in one run.</summary>
    [Theory]
    [InlineData("0 1 2", "0 1 2")]
    [InlineData("0 -20 -19 2", "0 0 1 2")]
    [InlineData("0 365 0 1 400", "0 365 365 366 400")]
    [InlineData("0 -5000 -5000 -5001 30", "0 0 0 0 30")]
    [InlineData("0 3 0 3 0 2 0 2 0", "0 3 3 3 3 4 4 4 4")]
    // An empty battery, and then a date that is five hours early.
    [InlineData("0 -9500 -0.2 2", "0 0 1 2")]
    // A correction is no absence, even if the game's time is ahead of the right one.
    [InlineData("0 365 0 -5000 1 2", "0 365 365 365 366 367")]
    // The days go on when the clock passes the time of an earlier mistake.
    [InlineData("0 3 0 1 2 3.5 4.5", "0 3 3 4 5 6 7")]
    [InlineData("0 -5 -4 -3 -2 -1 0.5 1.5", "0 0 1 2 3 4 5 6")]
    // Two computers with a cloud save in common. The clock of one is a year ahead, and it loses a minute between two visits.
    [InlineData("365 0 1 365.999 366.999 2", "365 365 366 366 367 367")]
    public void Time_goes_on_when_the_clock_is_set_back(string clockDays, string gameDays)
    {
        // The same days must result whether one clock lives through all readings or each reading
        // comes from a new one that knows only what was stored.
        foreach (var restarts in new[] { false, true })
        {
            // Readings are kept in the storage and in the preferences. Both are emptied, or the
            // second pass would go on from the first.
            root.Save("common_data", new JObject());
            host.Preferences.Delete("datetime.start");
            systemClock.Time = noon;
            var clock = StartSteadyClock();
            // The query is lazy and has side effects. It runs once, in `string.Join`, and each
            // step builds on the one before. For "0 -20 -19 2", the time holds at 0, then -19 is
            // one day after -20 and gives 1. Clock day 2 is measured from the reading at day 0 and
            // gives 2, not 22.
            var times = clockDays.Split(' ').Select(days =>
            {
                systemClock.Time = noon.AddDays(double.Parse(days, CultureInfo.InvariantCulture));
                if (restarts) clock = StartSteadyClock();
                var time = clock.GetUtcNow();
                progress.Save([]);
                return Math.Round((time - noon).TotalDays, 2);
            });
            Assert.Equal(gameDays, string.Join(' ', times));
        }
    }

    [Theory]
    [InlineData("null")]
    [InlineData("2147483647")]
    [InlineData("[2147483647]")]
    [InlineData("[{}]")]
    [InlineData("[{ clock: 0, time: 2147483647 }]")]
    [InlineData("[{ clock: '2024-03-01T12:00:00Z', time: NaN }]")]
    [InlineData("[{ clock: '2024-03-01T12:00:00Z', time: '12024-03-01T12:00:00Z' }]")]
    [InlineData("[{ clock: '2024-03-01T11:00:00Z', time: '9999-12-31T23:59:59Z' }]")]
    [InlineData("[{ clock: '2024-03-01T12:00:00+50:00', time: '2024-03-01T12:00:00Z' }]")]
    public void Damaged_time_counts_as_missing(string readings)
    {
        // The damaged text goes to both places where the clock keeps readings, so neither can
        // supply a good one. In the case with 9999-12-31, each value is a valid date, but adding
        // the hour since 11:00 would pass the largest date.
        root.Save("common_data", JObject.Parse($$"""{ datetime_offset_data: { 'datetime.readings': {{readings}} } }"""));
        host.Preferences.SetString("datetime.start", readings);
        Assert.Equal(noon, StartSteadyClock().GetUtcNow());
    }

    [Fact]
    public void End_of_the_game_keeps_the_time_without_a_change_of_the_progress()
    {
        StartSteadyClock();
        progress.Save([]);
        // A snapshot of the text, since the chunk object itself stays the same.
        var saved = $"{chunks[0].Data}";
        systemClock.Time = noon.AddDays(20);
        host.Dispose();
        Assert.Equal(saved, $"{chunks[0].Data}");

        using var next = new Host();
        // Only the preference carries the later time over: the storage was last saved at noon, yet
        // the next run must go on from day 20.
        next.Preferences.SetString("datetime.start", host.Preferences.GetString("datetime.start"));
        systemClock.Time = noon.AddDays(-5);
        Assert.Equal(noon.AddDays(20), StartSteadyClock().GetUtcNow());
    }

    [Fact]
    public void Time_goes_on_after_several_runs_that_were_killed_while_they_started()
    {
        root.Save("common_data", JObject.Parse(
            "{ datetime_offset_data: { 'datetime.readings': [{ clock: '2024-03-01T12:00:00Z', time: '2024-03-01T12:00:00Z' }] } }"));
        // The storage knows only noon of day 0. Day 20 is taken as it is, -5 holds at 20, -4 is a
        // day later and gives 21, and 22 is ahead again and gives 22.
        var gameDays = new[] { 20, -5, -4, 22 }.Select(day =>
        {
            systemClock.Time = noon.AddDays(day);
            var time = StartSteadyClock(isKilled: true).GetUtcNow();
            progress.Save([]);
            return (time - noon).TotalDays;
        });
        Assert.Equal([20, 20, 21, 22], gameDays);
    }

    [Fact]
    public void Throwing_listener_does_not_repeat_the_request()
    {
        using var server = new StubServer(_ => (200, """{"timestamp":0}"""));
        using var clock = CreateClock(server);
        // The exception must be logged without being taken for a failed request, which would lead
        // to a retry.
        clock.Synchronized += () => throw new InvalidOperationException("listener");
        host.Run(clock.SyncDatetime);
        host.Step(600);
        Assert.Equal(1, server.Requests);
        Assert.Equal("InvalidOperationException: listener", events[^1]);
    }

    [Theory]
    [InlineData(false, "DatetimeSync: Synchronizing datetime was canceled")]
    [InlineData(true, "DatetimeSync: Repeat synchronization was canceled")]
    public void Losing_focus_cancels_the_request_or_the_retry(bool isWaitingForRetry, string logLine)
    {
        // Both expected lines are logged under this tag, which has to be enabled first.
        DevLog.Tags["DatetimeSync"] = true;
        using var server = new StubServer(_ => isWaitingForRetry ? (500, "") : null);
        using var clock = CreateClock(server);
        var sync = clock.SyncDatetime();
        // The retry case has to be past its first failure before the focus is lost; otherwise the
        // request would be canceled instead.
        if (isWaitingForRetry) host.Run(() => Frames.Until(() => events.Contains("error")));
        events.Clear();
        host.IsFocused.Value = false;
        host.Run(() => sync);
        Assert.Equal([logLine], events);
        Assert.False(clock.IsSynchronizing);
    }

    [Fact]
    public void Unresponsive_server_times_out_and_an_empty_url_succeeds()
    {
        using var silent = new StubServer(_ => null);
        using (var clock = CreateClock(silent, new DatetimeSyncParams { SyncTimeout = 1 }))
        {
            // Not awaited, since the test waits only for the first error and then disposes the
            // clock.
            clock.SyncDatetime();
            host.Run(() => Frames.Until(() => events.Contains("error")));
        }
        using var offlineClock = CreateClock(null);
        // An empty URL needs no request, so the task is complete on return, without a frame.
        Assert.True(offlineClock.Initialize().IsCompletedSuccessfully && offlineClock.IsSynchronized);
    }

    [Fact]
    public void Timeout_of_zero_waits_for_the_server()
    {
        using var server = new StubServer(_ => (200, """{"timestamp":0}"""));
        // Zero means no time limit, not a limit that has already passed.
        using var clock = CreateClock(server, new DatetimeSyncParams { SyncTimeout = 0 });
        clock.SyncDatetime();
        host.Run(() => Frames.Until(() => events.Count > 1));
        Assert.Equal(["synchronizing", "synchronized"], events);
    }

    [Fact]
    public void All_callers_of_one_synchronization_resume_in_the_same_frame()
    {
        using var server = new StubServer(_ => (200, """{"timestamp":0}"""));
        using var clock = CreateClock(server);
        var frames = host.Run(() => Task.WhenAll(ResumeFrame(), ResumeFrame(), ResumeFrame()));
        Assert.Single(frames.Distinct());

        // Notes the frame in which a caller continues. The first of the three calls starts the
        // synchronization and the others join it.
        async Task<long> ResumeFrame()
        {
            await clock.SyncDatetime();
            return Frames.Count;
        }
    }

    [Fact]
    public void Meta_repository_saves_under_its_own_key()
    {
        var meta = new MetaRepositoryService(root);
        Assert.False(meta.Load<bool>("done"));
        meta.Save("done", true);
        Assert.True(root.Inner("common_data").Inner("meta").Build().Load<bool>("done"));
    }

    /// <param name="isKilled">Whether the game is killed before its start is complete.</param>
    private SteadyClock StartSteadyClock(bool isKilled = false)
    {
        // Has to be set before the clock is created, so that it reads the fake time.
        SteadyClock.ComputerClock.Value = systemClock;
        var clock = new SteadyClock(root, chunks);
        clock.Initialize();
        // A killed game does not get this far, so its readings are not saved along with the
        // progress.
        if (!isKilled) clock.SaveWithProgress();
        return clock;
    }
}
