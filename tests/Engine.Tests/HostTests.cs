/*
 * Checks the host's frame loop, clocks, awaiting, restart and shutdown, and how values of a
 * HostLocal find their host. The tests drive time by hand: Step runs frames, and Run steps until a
 * task ends. Many of them write to a shared list of calls and compare its order, since order is
 * what the host promises. Where a list is cleared after a first Step, that step only gets the
 * start callbacks out of the way.
 */
using Skirmish.Engine.Tests.Scenes;

namespace Skirmish.Engine.Tests;

public sealed class HostTests
{
    [Fact]
    public void Frame_phases_run_in_order()
    {
        using var host = new Host();
        var calls = new List<string>();
        host.Scenes.Active.Add(new CallbackRecorder { Calls = calls, Name = "a" });
        host.Step();
        calls.Clear();

        host.EveryFixedStep.Subscribe(_ => calls.Add("fixed stream"));
        host.EveryFrame.Subscribe(_ => calls.Add("frame stream"));
        // The late wait is registered first but expected last, so the phase decides the order and
        // not the registration.
        Wait(Frames.LateUpdate(), "late wait");
        Wait(Frames.Next(), "wait");
        host.Post(() => calls.Add("posted"));
        host.Step();
        Assert.Equal(["posted", "a.fixed", "fixed stream", "wait", "a.frame", "frame stream", "a.late", "late wait"], calls);

        // An async void method runs up to its first await inside the call, so the wait is
        // registered before the next Step.
        async void Wait(Task task, string name)
        {
            await task;
            calls.Add(name);
        }
    }

    [Fact]
    public void Time_scale_and_a_hidden_window_affect_game_time_but_not_real_time()
    {
        using var host = new Host();
        int battle = 0, screens = 0, steps = 0;
        GameTime.Every(1).Subscribe(_ => battle++);
        RealTime.Every(1).Subscribe(_ => screens++);
        host.EveryFixedStep.Subscribe(_ => steps++);
        host.Step(120);
        // 120 steps are 2 seconds at 60 frames per second, and the fixed steps come 50 times per
        // second: 2 * 50 = 100.
        Assert.Equal((2, 2, 100), (battle, screens, steps));
        GameTime.Scale = 0;
        var growth = GameTime.Delay(0.5);
        // At scale 0 a real second passes: only the real-time count goes from 2 to 3, and the
        // game-time delay stays open.
        host.Step(60);
        Assert.Equal((2, 3, 100), (battle, screens, steps));
        Assert.False(growth.IsCompleted);
        GameTime.Scale = 3;
        // At scale 3 one real second is 3 game seconds: 3 more ticks and 3 * 50 = 150 more fixed
        // steps, in the same 60 frames.
        host.Step(60);
        Assert.Equal((5, 4, 250), (battle, screens, steps));
        host.IsFocused.Value = false;
        // Without focus the game stands still as at scale 0, although the scale is still 3 and
        // applies again once focus returns.
        host.Step(60);
        Assert.Equal((5, 5, 250), (battle, screens, steps));
        host.IsFocused.Value = true;
        host.Step(60);
        Assert.Equal((8, 6, 400), (battle, screens, steps));
    }

    [Fact]
    public void Awaiter_resumes_inside_the_call_that_completes_the_task()
    {
        using var host = new Host();
        var source = new TaskCompletionSource<int>();
        var log = new List<string>();
        Await();
        log.Add("before");
        // The continuation must run inside this call, through WhenAll and WhenAny. No frame is
        // stepped here, so a continuation that waited for one would be missing from the log.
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
    public void Each_awaiter_runs_before_the_next_condition_is_checked()
    {
        using var host = new Host();
        var isOpen = true;
        var passed = new List<int>();
        // Both wait for the same gate, and whoever passes shuts it. If the conditions were all
        // checked before the awaiters ran, both would pass in one step.
        for (var i = 0; i < 2; i++) WaitForGate(i);
        host.Step();
        Assert.Equal([0], passed);
        isOpen = true;
        host.Step();
        Assert.Equal([0, 1], passed);

        async void WaitForGate(int number)
        {
            await Frames.Until(() => isOpen);
            isOpen = false;
            passed.Add(number);
        }
    }

    [Fact]
    public void Waits_can_be_cancelled_and_exceptions_reach_the_awaiter()
    {
        using var host = new Host();
        using var source = new CancellationTokenSource();
        var wait = Frames.Wait(10, source.Token);
        source.Cancel();
        // Cancelled at once, without a step.
        Assert.True(wait.IsCanceled);
        // The condition throws while the host checks it; the exception must travel through the
        // task and out of Run with its own type.
        var error = Assert.Throws<InvalidOperationException>(
            () => host.Run(() => Frames.Until(() => throw new InvalidOperationException("x"))));
        Assert.Equal("x", error.Message);
        // The task never ends, so the limit of 5 frames must end the run.
        Assert.Throws<TimeoutException>(() => host.Run(() => new TaskCompletionSource().Task, maxFrames: 5));
    }

    [Fact]
    public void Await_of_a_background_task_resumes_on_the_host_thread()
    {
        using var host = new Host();
        var hostThread = Environment.CurrentManagedThreadId;
        var workerThread = host.Run(async () =>
        {
            var worker = await Task.Run(() => Environment.CurrentManagedThreadId);
            Assert.Equal(hostThread, Environment.CurrentManagedThreadId);
            return worker;
        });
        Assert.NotEqual(hostThread, workerThread);
    }

    [Fact]
    public void Exceptions_in_forgotten_tasks_and_frame_streams_are_logged()
    {
        using var host = new Host();
        host.Log.PrintToConsole = false;
        var errors = new List<LogEntry>();
        host.Log.Written += errors.Add;
        // Fails only after the next frame begins, so the exception arises inside Step, where no
        // caller awaits it.
        Fail().Forget();
        host.EveryFrame.Subscribe(_ => throw new InvalidOperationException("in a stream"));
        host.Step();
        // The task comes first because waits for the next frame resume before the frame stream.
        // Step itself must not throw.
        Assert.Equal(
            ["InvalidOperationException: in a task", "InvalidOperationException: in a stream"], errors.Select(e => e.Text));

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
        // The factory makes one list per host, so the 1 added below must not be seen after the
        // restart.
        var local = new HostLocal<List<int>>(() => []);
        using var host = new Host(new HostOptions { Start = _ => starts++ });
        local.Value.Add(1);
        var calls = new List<string>();
        var persistent = new CallbackRecorder { Calls = calls, Name = "kept" };
        var ordinary = new CallbackRecorder { Calls = calls, Name = "gone" };
        host.Scenes.Persistent.Add(persistent);
        host.Scenes.Active.Add(ordinary);
        // Unloads the scene while it is already being taken down; its object must still hear of
        // its end just once.
        ordinary.WhenDisabled = () => host.Scenes.Unload(host.Scenes.Active);
        host.Quitting += () => calls.Add("quitting");
        host.Closing += () => calls.Add("closing");
        host.Saving += () => calls.Add("saving");
        host.Step();
        calls.Clear();

        // Only asks for the restart; the following Step carries it out, after a last frame whose
        // calls come before the seven compared below.
        host.Restart();
        host.Step();
        Assert.NotSame(host, Host.Current);
        Assert.Equal(2, starts);
        Assert.Empty(local.Value);
        Assert.Equal(
            ["quitting", "saving", "closing", "gone.disabled", "gone.destroyed", "kept.disabled", "kept.destroyed"], calls[^7..]);
        Assert.Empty(Host.Current.Scenes.FindAll<CallbackRecorder>(includeInactive: true));
    }

    [Fact]
    public void Last_work_delays_the_end_of_the_process_but_not_a_restart()
    {
        var calls = new List<string>();
        // Start runs for the new host as well, so both hosts have Work attached to Leaving.
        var host = new Host(new HostOptions { Start = host => host.Leaving += () => Work(host) });
        host.Restart();
        host.Step();
        Assert.Empty(calls);
        // This task never completes, so Dispose must give up waiting at some point and still raise
        // Closing.
        Host.Current.Leaving += () => new TaskCompletionSource().Task;
        Host.Current.Closing += () => calls.Add("closing");
        // The variable holds the host from before the restart, but disposing it ends its
        // successor: the "closing" handler hangs on that one.
        host.Dispose();
        Assert.Equal(["begun", "done", "closing"], calls);

        async Task Work(Host host)
        {
            calls.Add("begun");
            await Task.Run(() => Thread.Sleep(20));
            Assert.True(host.IsEnding);
            calls.Add("done");
        }
    }

    [Fact]
    public void Worker_threads_share_the_host_locals_of_their_host()
    {
        var local = new HostLocal<object>(() => new object());
        using var host = new Host();
        object? workerValue = null;
        Exception? error = null;
        // An exception that left the thread's method would end the test process, so it is recorded
        // and checked after Join. The worker is the first to read the value, and the host's thread
        // must then get the same object.
        var worker = new Thread(() => error = Record.Exception(() => { workerValue = local.Value; }));
        worker.Start();
        worker.Join();
        Assert.Null(error);
        Assert.Same(local.Value, workerValue);
    }

    [Fact]
    public void Worker_thread_that_still_has_another_host_uses_the_one_that_started_its_work()
    {
        var local = new HostLocal<string>(() => "other");
        using var host = new Host();
        local.Value = "own";
        // The captured context carries the link to this host. The worker has a current host of its
        // own, whose value would be "other", but inside the context this one must win.
        var work = ExecutionContext.Capture()!;
        string? workerValue = null;
        var worker = new Thread(() =>
        {
            using var other = new Host();
            ExecutionContext.Run(work, _ => workerValue = local.Value, null);
        });
        worker.Start();
        worker.Join();
        Assert.Equal("own", workerValue);
    }

    [Fact]
    public void Task_that_was_started_before_a_restart_uses_the_new_host()
    {
        var local = new HostLocal<string>(() => "new");
        using var host = new Host();
        local.Value = "old";
        // Captured while the old host was current. After the restart the same context must lead to
        // the new host, where the factory gives "new" and the old value is gone.
        var task = ExecutionContext.Capture()!;
        host.Restart();
        host.Step();
        ExecutionContext.Run(task, _ => Assert.Equal("new", local.Value), null);
    }

    [Fact]
    public void Host_is_disposed_when_its_start_throws()
    {
        // Ends at 3: the first host closes for the restart, its replacement closes when Start
        // throws, and so does the host built directly. Leaving the using block must not count
        // again.
        var closedCount = 0;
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
        Assert.Equal(3, closedCount);

        void Start(Host host)
        {
            // Subscribes before it may throw, so that a host that fails to start is counted too.
            host.Closing += () => closedCount++;
            if (!canStart) throw new InvalidOperationException("no content");
        }
    }

    [Fact]
    public void Hosts_on_two_threads_are_independent()
    {
        // Each thread writes just its own slot and is joined before the slots are read, so no lock
        // is needed.
        var numbers = new float[2][];
        var threads = Enumerable.Range(0, 2).Select(index => new Thread(() =>
        {
            using var host = new Host(new HostOptions { Seed = 7 });
            var values = new List<float>();
            host.EveryFrame.Subscribe(_ => values.Add(host.Random.Range(0f, 1f)));
            host.Step(1000);
            Assert.Same(host, Host.Current);
            numbers[index] = [.. values];
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        // 1000 different numbers show that the generator moves on; equal sequences show that the
        // seed alone decides them and neither thread draws from the other's.
        Assert.Equal(1000, numbers[0].Distinct().Count());
        Assert.Equal(numbers[0], numbers[1]);
    }
}
