namespace Skirmish.Engine.Tests;

public sealed class HostTests
{
    [Fact]
    public void A_frame_has_one_order()
    {
        using var host = new Host();
        var heard = new List<string>();
        host.Scenes.Active.Add(new Teller { Heard = heard, Name = "a" });
        host.Step();
        heard.Clear();

        host.EveryFixedStep.Subscribe(_ => heard.Add("fixed stream"));
        host.EveryFrame.Subscribe(_ => heard.Add("frame stream"));
        Wait(Frames.Late(), "late wait");
        Wait(Frames.Next(), "wait");
        host.OnMainThread(() => heard.Add("posted"));
        host.Step();
        Assert.Equal(["posted", "a.fixed", "fixed stream", "wait", "a.frame", "frame stream", "a.late", "late wait"], heard);

        async void Wait(Task task, string name)
        {
            await task;
            heard.Add(name);
        }
    }

    [Fact]
    public void A_stopped_clock_stops_the_battle_and_not_the_screens()
    {
        using var host = new Host();
        int battle = 0, screens = 0, steps = 0;
        GameTime.Every(1).Subscribe(_ => battle++);
        RealTime.Every(1).Subscribe(_ => screens++);
        host.EveryFixedStep.Subscribe(_ => steps++);
        host.Step(120);
        Assert.Equal((2, 2, 100), (battle, screens, steps));
        GameTime.Scale = 0;
        var growth = GameTime.Delay(0.5);
        host.Step(60);
        Assert.Equal((2, 3, 100), (battle, screens, steps));
        Assert.False(growth.IsCompleted);
        GameTime.Scale = 3;
        host.Step(60);
        Assert.Equal((5, 4, 250), (battle, screens, steps));
    }

    [Fact]
    public void A_waiter_resumes_inside_the_call_that_completes_it()
    {
        using var host = new Host();
        var source = new TaskCompletionSource<int>();
        var log = new List<string>();
        Await();
        log.Add("before");
        source.SetResult(1);
        log.Add("after");
        Assert.Equal(["before", "resumed", "after"], log);

        async void Await()
        {
            await Task.WhenAny(Task.WhenAll(source.Task, Task.CompletedTask), Frames.Wait(100));
            log.Add("resumed");
        }
    }

    [Fact]
    public void Each_waiter_has_run_before_the_next_condition_is_asked()
    {
        using var host = new Host();
        var isOpen = true;
        var passed = new List<int>();
        for (var i = 0; i < 2; i++) Pass(i);
        host.Step();
        Assert.Equal([0], passed);
        isOpen = true;
        host.Step();
        Assert.Equal([0, 1], passed);

        async void Pass(int number)
        {
            await Frames.Until(() => isOpen);
            isOpen = false;
            passed.Add(number);
        }
    }

    [Fact]
    public void Waits_can_be_cancelled_and_errors_reach_the_waiter()
    {
        using var host = new Host();
        using var source = new CancellationTokenSource();
        var wait = Frames.Wait(10, source.Token);
        source.Cancel();
        Assert.True(wait.IsCanceled);
        var error = Assert.Throws<InvalidOperationException>(() => host.Run(() => Frames.Until(() => throw new InvalidOperationException("x"))));
        Assert.Equal("x", error.Message);
        Assert.Throws<TimeoutException>(() => host.Run(() => new TaskCompletionSource().Task, mostFrames: 5));
    }

    [Fact]
    public void Work_of_other_threads_comes_back_to_the_host()
    {
        using var host = new Host();
        var here = Environment.CurrentManagedThreadId;
        var there = host.Run(async () =>
        {
            var worker = await Task.Run(() => Environment.CurrentManagedThreadId);
            Assert.Equal(here, Environment.CurrentManagedThreadId);
            return worker;
        });
        Assert.NotEqual(here, there);
    }

    [Fact]
    public void The_log_hears_of_errors_that_nobody_awaits()
    {
        using var host = new Host();
        host.Log.IsPrinted = false;
        var errors = new List<LogEntry>();
        host.Log.Written += errors.Add;
        Fail().Forget();
        host.EveryFrame.Subscribe(_ => throw new InvalidOperationException("in a stream"));
        host.Step();
        Assert.Equal(["InvalidOperationException: in a task", "InvalidOperationException: in a stream"], errors.Select(e => e.Text));

        static async Task Fail()
        {
            await Frames.Next();
            throw new InvalidOperationException("in a task");
        }
    }

    [Fact]
    public void Restart_creates_a_new_host_and_destroys_persistent_objects_too()
    {
        var starts = 0;
        var local = new HostLocal<List<int>>(() => []);
        using var host = new Host(new HostOptions { Start = _ => starts++ });
        local.Value.Add(1);
        var heard = new List<string>();
        var kept = new Teller { Heard = heard, Name = "kept" };
        var gone = new Teller { Heard = heard, Name = "gone" };
        host.Scenes.Kept.Add(kept);
        host.Scenes.Active.Add(gone);
        gone.WhenDisabled = () => host.Scenes.Unload(host.Scenes.Active);
        host.Quitting += () => heard.Add("quitting");
        host.Closing += () => heard.Add("closing");
        host.Saving += () => heard.Add("saving");
        host.Step();
        heard.Clear();

        host.Restart();
        host.Step();
        Assert.NotSame(host, Host.Current);
        Assert.Equal(2, starts);
        Assert.Empty(local.Value);
        Assert.Equal(
            ["quitting", "saving", "closing", "gone.disabled", "gone.destroyed", "kept.disabled", "kept.destroyed"], heard[^7..]);
        Assert.Empty(Host.Current.Scenes.FindAll<Teller>(includeInactive: true));
    }

    [Fact]
    public void A_host_that_cannot_start_leaves_nothing_open()
    {
        var ended = 0;
        var canStart = true;
        var options = new HostOptions { Start = Start };
        using (var host = new Host(options))
        {
            canStart = false;
            host.Restart();
            Assert.Throws<InvalidOperationException>(() => host.Step());
            Assert.False(Host.IsRunning);
        }
        Assert.Throws<InvalidOperationException>(() => new Host(options));
        Assert.False(Host.IsRunning);
        Assert.Equal(3, ended);

        void Start(Host host)
        {
            host.Closing += () => ended++;
            if (!canStart) throw new InvalidOperationException("no content");
        }
    }

    [Fact]
    public void Two_hosts_live_side_by_side()
    {
        var numbers = new float[2][];
        var threads = Enumerable.Range(0, 2).Select(index => new Thread(() =>
        {
            using var host = new Host(new HostOptions { Seed = 7 });
            var drawn = new List<float>();
            host.EveryFrame.Subscribe(_ => drawn.Add(host.Random.Range(0f, 1f)));
            host.Step(1000);
            Assert.Same(host, Host.Current);
            numbers[index] = [.. drawn];
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Assert.Equal(1000, numbers[0].Distinct().Count());
        Assert.Equal(numbers[0], numbers[1]);
    }
}
