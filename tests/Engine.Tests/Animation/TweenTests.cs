/*
 * Checks the tween engine: timing, loops, sequences, ways to end a tween, pauses, errors, easing
 * and allocations. Most tests start tweens, step the host by whole frames of 1/60 s and compare a
 * value or a transform with the expected number. Callbacks and awaiters append to the shared calls
 * list, so its order shows when each one ran relative to the others. GameTime.Scale stretches a
 * frame to test long ones, or is 0 to simulate a pause.
 */
using System.Reflection;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Tests.Scenes;

namespace Skirmish.Engine.Tests.Animation;

public sealed class TweenTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<string> calls = [];
    /// <summary>
    /// Tweens made by Count write here, so when several run in one test the last writer wins.
    /// </summary>
    private float value;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Linear from 0, so the value is simply to * elapsed / seconds unless a test changes the
    /// range.
    /// </summary>
    private ValueTween<float> Count(float to, double seconds) =>
        Tween.To(0, to, seconds, current => value = current).Eased(Ease.Linear);

    private Transform CreateTransform()
    {
        var transform = new SceneObject();
        host.Scenes.Active.Add(transform);
        return transform.Transform;
    }

    /// <summary>
    /// Nothing waits for this method: the name is added when the task's continuation runs, which
    /// lets the tests see whether an awaiter resumes at once or a frame later.
    /// </summary>
    private async void Await(Task task, string name)
    {
        await task;
        calls.Add(name);
    }

    [Fact]
    public void Paused_tween_waits_for_play_and_is_killed_with_its_target()
    {
        var target = CreateTransform();
        var played = Count(6, 1).Paused().OnComplete(() => calls.Add("complete")).OnKill(() => calls.Add("ended"));
        target.ScaleTo(2, 1).Paused().OnKill(() => calls.Add("killed"));
        // 90 frames exceed both durations, so a tween that ignored the pause would have finished.
        host.Step(90);
        Assert.Equal((0, Vector3.One), (value, target.LocalScale));

        played.Play();
        // Destroying the target kills its tween even though that one is still paused. The other
        // tween has no target and goes on.
        target.Object.Destroy();
        host.Step(30);
        Assert.Equal(3, value, 0.001f);
        host.Step(30);
        // The kill callback also runs after a normal completion, following the complete callback.
        Assert.Equal(["killed", "complete", "ended"], calls);
    }

    [Fact]
    public void Punch_and_jump_peak_halfway_and_end_exactly()
    {
        var target = CreateTransform();
        target.LocalScale = new Vector3(2);
        // The punch is relative to the current scale: 2 * (1 + 0.5) = 3 at its peak, and with no
        // vibrato it returns straight to 2.
        target.PunchScale(0.5f, 1, vibrato: 0);
        target.JumpTo(new Vector3(10, 0, 0), height: 3, jumps: 1, seconds: 1);
        host.Step(30);
        Assert.Equal(3, target.LocalScale.X, 0.01f);
        Assert.Equal(3, target.Position.Y, 0.01f);
        host.Step(31);
        // Compared without tolerance, because the end pose must carry no rounding residue.
        Assert.Equal((new Vector3(2), new Vector3(10, 0, 0)), (target.LocalScale, target.Position));
    }

    [Fact]
    public void Tween_takes_as_many_frames_as_a_delay_of_the_same_length()
    {
        Await(GameTime.Delay(0.5), "wait");
        Await(Count(7, 0.5).From(1).Completion, "tween");
        host.Step(15);
        // From 1 to 7 in 30 frames, so 15 frames give 4.
        Assert.Equal(4, value, 0.0001f);
        host.Step(14);
        // After 29 frames neither has resumed. Both must do so on frame 30, in the order they were
        // started.
        Assert.Empty(calls);
        host.Step();
        Assert.Equal(7, value);
        Assert.Equal(["wait", "tween"], calls);
    }

    [Theory]
    [InlineData("kill", 5, "before, awaited, after")]
    [InlineData("complete", 10, "before, done, awaited, after")]
    [InlineData("kill all", 5, "before, awaited, after")]
    [InlineData("complete all", 10, "before, done, awaited, after")]
    [InlineData("dispose", 5, "before, awaited, after")]
    public void Kill_keeps_the_current_value_and_complete_applies_the_end_value(string action, float end, string order)
    {
        var transform = CreateTransform();
        // Frame 30 of 60 leaves the value at 5. Killing and disposing keep it and skip the
        // complete callback, while completing jumps to 10 and runs it.
        var tween = Count(10, 1).WithTarget(transform).OnComplete(() => calls.Add("done"));
        Await(tween.Completion, "awaited");
        host.Step(30);
        calls.Add("before");
        switch (action)
        {
            case "kill": tween.Kill(); break;
            case "complete": tween.Complete(); break;
            case "kill all": Tween.KillAll(transform.Object); break;
            case "complete all": Tween.CompleteAll(transform); break;
            case "dispose": ((IDisposable)tween).Dispose(); break;
        }
        // "awaited" stands before this entry in every expected order, so the awaiter resumes
        // inside the ending call, not in the next frame.
        calls.Add("after");
        // Completing a tween that has ended must change neither the value nor the calls.
        tween.Complete();
        host.Step(60);
        Assert.Equal(end, value, 0.0001f);
        Assert.Equal(order, string.Join(", ", calls));
        Assert.False(tween.IsPlaying);
    }

    // Frames of 0.1 s and loops of 0.04 s: leftover time carries over to the next loop.
    [Theory]
    [InlineData(LoopMode.Restart, Tween.InfiniteLoops, 1, 2, 0.5f)]
    [InlineData(LoopMode.Restart, Tween.InfiniteLoops, 2, 5, 1)]
    [InlineData(LoopMode.Yoyo, Tween.InfiniteLoops, 3, 7, 0.5f)]
    [InlineData(LoopMode.Incremental, Tween.InfiniteLoops, 3, 7, 7.5f)]
    [InlineData(LoopMode.Restart, 3, 3, 3, 1)]
    [InlineData(LoopMode.Yoyo, 4, 3, 4, 0)]
    [InlineData(LoopMode.Incremental, 3, 3, 3, 3)]
    public void Long_frame_skips_no_loop(LoopMode kind, int times, int frames, int loops, float end)
    {
        var ended = 0;
        // Three frames cover 0.3 s, or 7.5 loops of 0.04 s: seven loops end and the eighth is half
        // done. Yoyo then reads 0.5 on its way back and Incremental 7 + 0.5. After exactly five
        // loops Restart shows the end value 1, not the start of the next loop.
        Count(1, 0.04).Looped(kind, times).OnLoop(() => ended++);
        // Six times 1/60 s makes frames of 0.1 s.
        GameTime.Scale = 6;
        host.Step(frames);
        Assert.Equal(loops, ended);
        Assert.Equal(end, value, 0.0001f);
    }

    [Fact]
    public void Loop_callback_can_change_the_values_and_the_delay_can_repeat()
    {
        var tween = Count(1, 0.5).Delayed(0.5, eachLoop: true).Looped(times: 2);
        // The new range is set when loop one ends but shows only after the repeated delay, so the
        // value stays at 1 until then.
        tween.OnLoop(() => tween.SetRange(10, 20));
        host.Step(60);
        Assert.Equal(1, value);
        host.Step(29);
        Assert.Equal(1, value);
        // 45 frames into the second loop, 30 were delay and 15 were movement, which is halfway
        // from 10 to 20.
        host.Step(16);
        Assert.Equal(15, value, 0.0001f);
        host.Step(15);
        Assert.Equal(20, value);
        Assert.False(tween.IsPlaying);
    }

    [Fact]
    public void Ui_tweens_continue_while_the_game_is_paused()
    {
        var button = host.Scenes.Active.Add(new Control());
        // Neither advances at scale 0: a tween without a target uses game time, and the button's
        // tween asks for it explicitly.
        Tween[] battle = [Count(1, 0.5), button.Transform.ScaleTo(2, 0.5).InGameTime()];
        // The sequence asks for nothing itself; it runs in real time because of the canvas tween
        // inside it.
        Tween[] screens =
            [Tween.To(0, 1, 0.5, _ => { }).InRealTime(), new Sequence().Then(button.Transform.SizeTo(Vector2.One, 0.5))];
        GameTime.Scale = 0;
        host.Step(60);
        Assert.All(battle, tween => Assert.True(tween.IsPlaying));
        Assert.All(screens, tween => Assert.False(tween.IsPlaying));
        Assert.Equal(Vector2.One, button.Size);
    }

    [Fact]
    public void Screen_with_a_plain_root_animates_during_a_pause_and_a_level_with_a_hud_does_not()
    {
        var screen = host.Scenes.Active.Add(new Timeline(_ => Tween.Wait(0.5)).Has(new CanvasRoot()));
        // The Model next to the canvas makes this root part of the game world, so tweens targeting
        // it stop with the game, unlike those on a root that holds just a canvas.
        var level = host.Scenes.Active.Add(new CallbackRecorder().Has(new Model(), new CanvasRoot()));
        Tween onScreen = Count(1, 0.5).WithTarget(screen), onLevel = Count(1, 0.5).WithTarget(level);
        screen.Play();
        GameTime.Scale = 0;
        host.Step(60);
        Assert.Equal((false, false, true), (onScreen.IsPlaying, screen.IsPlaying, onLevel.IsPlaying));
    }

    [Fact]
    public void Tween_is_killed_with_its_target()
    {
        var transform = CreateTransform();
        var component = transform.Object.AddComponent(new CallbackRecorder());
        Await(transform.MoveTo(Vector3.One, 1).OnComplete(() => calls.Add("done")).Completion, "moved");
        Await(Count(1, 1).WithTarget(component).Completion, "counted");
        Await(Count(1, 1).UntilDisabled(component).Completion, "disabled");
        host.Step();
        // Disabling ends the UntilDisabled tween at once, without a step. The tween that merely
        // targets the component keeps running until the component is destroyed.
        component.IsEnabled = false;
        Assert.Equal(["disabled"], calls);
        component.Destroy();
        host.Step(2);
        Assert.Equal(["disabled", "counted"], calls);
        transform.Object.DestroyNow();
        // Read after destruction, so a tween still writing to the transform would show up as a
        // change. "done" is never added, because a kill is not a completion.
        var position = transform.LocalPosition;
        host.Step(2);
        Assert.Equal(["disabled", "counted", "moved"], calls);
        Assert.Equal(position, transform.LocalPosition);
    }

    [Fact]
    public void Sequence_plays_its_tweens_in_order_at_any_frame_length()
    {
        var transform = CreateTransform();
        // One loop lasts 0.5 s: the 0.2 s move with the shorter scale beside it, 0.1 s of waiting,
        // the call, then a relative move of 0.2 s.
        new Sequence()
            .Then(transform.MoveTo(Vector3.UnitX, 0.2).OnComplete(() => calls.Add($"moved {transform.Position.X}")))
            .Join(transform.ScaleTo(2, 0.1).OnComplete(() => calls.Add("grown")))
            .ThenWait(0.1)
            .ThenCall(() => calls.Add("called"))
            .Then(transform.MoveTo(Vector3.UnitX, 0.2).Relative().OnComplete(() => calls.Add($"moved {transform.Position.X}")))
            .Looped(times: 2)
            .OnComplete(() => calls.Add("done"));
        string[] once = ["moved 1", "grown", "called", "moved 2"];

        // Six frames are 0.1 s: the scale is done and the move is halfway.
        host.Step(6);
        Assert.Equal(["grown"], calls);
        Assert.Equal(0.5f, transform.Position.X, 0.0001f);
        calls.Clear();
        GameTime.Scale = 6;
        // Four frames of 0.1 s reach 0.5 s, the end of the first loop.
        host.Step(4);
        Assert.Equal(["moved 1", "called", "moved 2"], calls);
        calls.Clear();
        // A single frame of 10 s must play the whole second loop with its callbacks. The transform
        // goes back to the start first, so the move ends at 1 again and not at 3. Here "moved 1"
        // precedes "grown", which a finer step would reverse.
        GameTime.Scale = 600;
        host.Step();
        Assert.Equal([.. once, "done"], calls);
    }

    [Fact]
    public void Yoyo_sequence_retraces_its_path()
    {
        var transform = CreateTransform();
        new Sequence().Then(transform.MoveTo(Vector3.UnitX, 0.5)).Then(transform.MoveTo(Vector3.UnitY, 0.5))
            .Looped(LoopMode.Yoyo, 2);
        // Each leg takes 30 frames: out to X, on to Y, then back the same way.
        foreach (var corner in new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitX, Vector3.Zero })
        {
            host.Step(30);
            Assert.True(Vector3.Distance(corner, transform.Position) < 0.001f, $"{transform.Position} is not {corner}");
        }
        Assert.Equal(Vector3.Zero, transform.Position);
    }

    [Fact]
    public void Callbacks_can_kill_complete_and_create_tweens()
    {
        var second = Count(1, 9).OnComplete(() => calls.Add("second"));
        var third = Count(1, 9).OnComplete(() => calls.Add("third"));
        Tween first = null!;
        first = Tween.To(0, 1, 0.5, current =>
        {
            // From halfway on, the setter ends the other two tweens and then its own. Completing
            // itself from its own setter must not run the callbacks twice.
            if (current < 0.5f) return;
            third.Kill();
            second.Complete();
            first.Complete();
        }).OnComplete(() =>
        {
            // Killing a tween from its own complete callback has no effect on the recorded calls.
            first.Kill();
            Await(Tween.To(3, 4, 0, current => value = current).OnComplete(() => calls.Add("new")).Completion, "awaited");
            calls.Add("first");
        });
        while (first.IsPlaying) host.Step();
        Assert.Equal(["second", "first"], calls);
        // The new tween lasts zero seconds: its end value is already applied here, but its
        // callback and awaiter follow in the next step.
        Assert.Equal(4, value);
        host.Step();
        Assert.Equal(["second", "first", "new", "awaited"], calls);
    }

    [Fact]
    public void Throwing_animation_is_logged_once_and_its_awaiter_resumes()
    {
        host.Log.PrintToConsole = false;
        var errors = new List<LogEntry>();
        host.Log.Written += errors.Add;
        var timeline = host.Scenes.Active.Add(new Timeline(_ => CreateFailing()));
        timeline.Play();
        Await(timeline.Completion, "timeline");
        Await(CreateFailing().Completion, "tween");
        host.Step(60);
        Assert.Equal(["timeline", "tween"], calls);
        // One error for the timeline and one for the tween over 60 frames: a failed animation is
        // not run again. Its awaiter resumes normally instead of receiving the exception.
        Assert.Equal(2, errors.Count);

        var completed = CreateFailing();
        Await(completed.Completion, "completed");
        // When the caller completes the tween itself, the exception reaches that caller, and the
        // awaiter is still released.
        Assert.Throws<InvalidOperationException>(completed.Complete);
        Assert.Equal("completed", calls[^1]);

        static Tween CreateFailing() => Tween.To(0, 1, 1, value =>
        {
            if (value > 0.5f) throw new InvalidOperationException("no paint");
        });
    }

    [Fact]
    public void Rotation_tweens_take_the_shortest_arc_or_the_full_angle()
    {
        Transform shortArc = CreateTransform(), twoTurns = CreateTransform(), localTurn = CreateTransform();
        shortArc.EulerAngles = new Vector3(0, 350, 0);
        twoTurns.EulerAngles = localTurn.EulerAngles = new Vector3(0, 90, 0);
        shortArc.RotateTo(Rotations.FromEuler(new Vector3(0, 20, 0)), 1).Eased(Ease.Linear);
        twoTurns.RotateBy(new Vector3(0, 720, 0), 1).Eased(Ease.Linear);
        localTurn.RotateLocalBy(new Vector3(90, 0, 0), 1);
        host.Step(20);
        // 350 to 20 degrees is 30 degrees across zero, so a third of the time gives 360. The
        // formula maps readings such as 359.99 to -0.01.
        Assert.Equal(0, (shortArc.EulerAngles.Y + 180) % 360 - 180, 0.01f);
        // The full angle is kept: 90 + 720 / 3 = 330.
        Assert.Equal(330, twoTurns.EulerAngles.Y, 0.01f);
        host.Step(40);
        Assert.Equal(90, twoTurns.EulerAngles.Y, 0.01f);
        // Forward lies along the world X axis after the 90 degree yaw, so a turn about world X
        // would not move it. Pointing down proves that the local axis was used.
        Assert.True(Vector3.Distance(-Vector3.UnitY, localTurn.Forward) < 0.001f);
    }

    [Fact]
    public void Label_counter_ends_on_the_exact_number()
    {
        var label = host.Scenes.Active.Add(new Label());
        label.CountTo(995, 12_480, 0.5, number => $"{number} coins");
        host.Step(15);
        Assert.NotEqual("", label.Text);
        host.Step(15);
        Assert.Equal("12480 coins", label.Text);
    }

    [Fact]
    public void Every_ease_begins_at_0_and_ends_at_1()
    {
        var eases = typeof(Ease).GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(method => method.GetParameters().Length == 1).ToArray();
        // Keep this count in step with the eases that take one parameter; it reveals methods the
        // filter silently gains or loses.
        Assert.Equal(32, eases.Length);
        foreach (var ease in eases.Select(method => method.CreateDelegate<Func<float, float>>()).Append(new Curve().Evaluate))
        {
            Assert.Equal((0, 1), (ease(0), ease(1)));
            // Neighbouring samples 0.01 apart may differ by less than 0.2, which catches jumps
            // between the pieces of an ease.
            for (var t = 0.01f; t < 1; t += 0.01f)
                Assert.True(MathF.Abs(ease(t) - ease(t - 0.01f)) < 0.2f, $"{ease.Method.Name} leaps at {t}");
        }
    }

    [Fact]
    public void Curves_pass_through_their_keys()
    {
        // The default curve is smooth: 3 * 0.25² - 2 * 0.25³ = 0.15625.
        Assert.Equal(0.15625f, new Curve().Evaluate(0.25f));
        var curve = Curve.Linear((1, 2), (2, 4), (4, 0));
        // Times outside the keys take the nearest key's value, 2 before the first and 0 after the
        // last. At 3.5 the curve is three quarters of the way from 4 to 0.
        Assert.Equal([2, 3, 4, 1, 0], new[] { 0, 1.5f, 2, 3.5f, 9 }.Select(curve.Evaluate));
    }

    [Fact]
    public void Running_tweens_do_not_allocate()
    {
        for (var i = 0; i < 100; i++) CreateTransform().MoveTo(Vector3.One, 1).Looped(LoopMode.Yoyo);
        new Sequence().Then(CreateTransform().ScaleTo(2, 1)).ThenWait(1).Looped();
        // Warms up for 300 frames, so that one-time allocations do not count.
        host.Step(300);
        // 60 bytes over 60 frames leave no room for even one small object per frame.
        Assert.InRange(Allocations.BytesPerSecond(host), 0, 60);
    }
}
