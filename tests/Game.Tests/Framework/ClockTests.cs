using System.Net;
using System.Net.Sockets;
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
    private readonly List<string> told = [];
    private readonly Device device = new();
    private readonly StorageRepository root = new([new ChunkStorageData("common_data")]);

    public ClockTests()
    {
        host.Log.IsPrinted = false;
        host.Log.Written += entry => told.Add(entry.Text);
    }

    public void Dispose() => host.Dispose();

    private DatetimeSyncService Make(TimeServer? server, DatetimeSyncParams? settings = null)
    {
        var clock = new DatetimeSyncService(DatetimeParams.Default, new DatetimeOffsetRepository(root),
            (settings ?? DatetimeSyncParams.Default) with { SyncUrl = server?.Address ?? "" }, device);
        clock.Synchronizing += () => told.Add("asks");
        clock.SynchronizingError += () => told.Add("fails");
        clock.Synchronized += () => told.Add("knows");
        return clock;
    }

    [Fact]
    public void The_offset_counts_half_the_way_of_the_answer_and_is_of_this_run()
    {
        using var server = new TimeServer(_ =>
        {
            device.Pass(0.4);
            return (200, $$"""{"timestamp":{{noon.ToUnixTimeSeconds() - 10}}}""");
        });
        device.Time = noon.AddSeconds(-0.4);
        using (var clock = Make(server))
        {
            host.Run(() => Task.WhenAll(clock.SyncDatetime(), clock.SyncDatetime()));
            Assert.Equal(1, server.Requests);
            Assert.Equal((-9.8, true), (clock.SyncOffset.TotalSeconds, clock.IsSynchronized));
            clock.SetOffset(TimeSpan.FromSeconds(90.7));
            Assert.Equal(noon.AddSeconds(90 - 9.8), clock.NowOffset);
        }
        using var next = Make(server);
        Assert.Equal(noon.AddSeconds(90).DateTime, next.Now);
        using var faithful = Make(server, new DatetimeSyncParams { SaveOffsetSync = true });
        Assert.Equal(noon.AddSeconds(90 - 9).DateTime, faithful.Now);
        Assert.Equal(90, root.Inner("common_data").Inner("datetime_offset_data").Build().Load<int>("datetime.offset"));
    }

    [Fact]
    public void Trouble_is_tried_again_every_five_seconds_but_an_answer_without_a_time_is_not()
    {
        var moments = new List<double>();
        using var server = new TimeServer(request => request switch
        {
            1 => (500, ""),
            2 => (200, "<html>"),
            3 => (200, """{"timestamp":0}"""),
            _ => (200, "{}"),
        });
        using var clock = Make(server);
        clock.SynchronizingError += () => moments.Add(GameTime.Now);
        clock.Synchronized += () => moments.Add(GameTime.Now);
        host.Run(clock.Initialize);
        Assert.InRange(GameTime.Now, 0, 0.6);
        host.Run(clock.SyncDatetime);
        Assert.Equal(["asks", "fails", "fails", "knows"], told);
        Assert.All(moments.Zip(moments.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 4.99, double.MaxValue));

        told.Clear();
        host.Run(clock.SyncDatetime);
        host.Step(600);
        Assert.Equal(["asks", "FormatException: Error while synchronizing datetime: timestamp not found", "fails"], told);
        Assert.Equal(4, server.Requests);
    }

    [Fact]
    public void Coming_back_to_the_game_puts_a_clock_right_that_was_set_back()
    {
        var isAwake = false;
        using var server = new TimeServer(_ => isAwake ? (200, $$"""{"timestamp":{{noon.ToUnixTimeSeconds()}}}""") : null);
        device.Time = noon;
        using var clock = Make(server);
        var unanswered = clock.SyncDatetime();
        host.IsFocused.Value = false;
        device.Time = noon.AddDays(-1);
        isAwake = true;
        host.IsFocused.Value = true;
        host.Run(() => Task.WhenAll(unanswered, clock.SyncDatetime()));
        Assert.Equal(noon, clock.NowOffset);
        Assert.Equal(["asks", "The clock of this device was set back by 1.00:00:00.", "asks", "knows"], told);
        host.IsFocused.Value = false;
        Assert.False(clock.IsSynchronized);
    }

    [Theory]
    [InlineData(false, "DatetimeSync: Synchronizing datetime was canceled")]
    [InlineData(true, "DatetimeSync: Repeat synchronization was canceled")]
    public void Losing_focus_cancels_the_request_or_the_retry(bool isWaitingForRetry, string logLine)
    {
        DevLog.Tags["DatetimeSync"] = true;
        using var server = new TimeServer(_ => isWaitingForRetry ? (500, "") : null);
        using var clock = Make(server);
        var sync = clock.SyncDatetime();
        if (isWaitingForRetry) host.Run(() => Frames.Until(() => told.Contains("fails")));
        told.Clear();
        host.IsFocused.Value = false;
        host.Run(() => sync);
        Assert.Equal([logLine], told);
        Assert.False(clock.IsSynchronizing);
    }

    [Fact]
    public void A_server_that_never_answers_is_given_up_and_none_at_all_is_fine()
    {
        using var silent = new TimeServer(_ => null);
        using (var clock = Make(silent, new DatetimeSyncParams { SyncTimeout = 1 }))
        {
            clock.SyncDatetime();
            host.Run(() => Frames.Until(() => told.Contains("fails")));
        }
        using var alone = Make(null);
        Assert.True(alone.Initialize().IsCompletedSuccessfully && alone.IsSynchronized);
    }

    [Fact]
    public void The_menus_records_have_a_place_of_their_own()
    {
        var meta = new MetaRepositoryService(root);
        Assert.False(meta.Load<bool>("done"));
        meta.Save("done", true);
        Assert.True(root.Inner("common_data").Inner("meta").Build().Load<bool>("done"));
    }

    private sealed class Device : TimeProvider
    {
        private long stamp;

        public DateTimeOffset Time = noon;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
        public override DateTimeOffset GetUtcNow() => Time;
        public override long GetTimestamp() => stamp;
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public void Pass(double seconds)
        {
            Time = Time.AddSeconds(seconds);
            stamp += TimeSpan.FromSeconds(seconds).Ticks;
        }
    }

    /// Answers each request by its number with a status and a text, or not at all.
    private sealed class TimeServer : IDisposable
    {
        private readonly HttpListener listener = new();
        private readonly Func<int, (int Status, string Text)?> answer;

        public TimeServer(Func<int, (int Status, string Text)?> answer)
        {
            this.answer = answer;
            Address = $"http://localhost:{FreePort()}/runtime/";
            listener.Prefixes.Add(Address);
            listener.Start();
            Task.Run(Serve);
        }

        public string Address { get; }
        public int Requests { get; private set; }

        public void Dispose() => listener.Abort();

        private async Task Serve()
        {
            while (true)
            {
                var context = await listener.GetContextAsync();
                if (answer(++Requests) is not { } given) continue;
                context.Response.StatusCode = given.Status;
                context.Response.Close(System.Text.Encoding.UTF8.GetBytes(given.Text), willBlock: true);
            }
        }

        private static int FreePort()
        {
            using var probe = new TcpListener(IPAddress.Loopback, 0);
            probe.Start();
            return ((IPEndPoint)probe.LocalEndpoint).Port;
        }
    }
}
