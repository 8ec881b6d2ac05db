/*
 * Checks tweens and sequences, along with eases, curves and the label counter, by stepping a host
 * and comparing exact values, event order and playing state. A frame lasts a 60th of a second
 * times GameTime.Scale, so tests enlarge the scale for long frames and set it to 0 for a pause.
 * Count writes into the shared field value, Thing supplies objects to move, and Await notes in
 * heard the moment a waiter resumes, so the order of entries shows which callback ran first.
 */
using System.Reflection;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<string> heard = [];
    private float value;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Linear, so that value is simply the end value times the share of time passed. Two tweens
    /// made this way write to the same field.
    /// </summary>
    private ValueTween<float> Count(float to, double seconds) =>
        Tween.To(0, to, seconds, now => value = now).Eased(Ease.Linear);

    private Transform Thing()
    {
        var thing = new SceneObject();
        host.Scenes.Active.Add(thing);
        return thing.Transform;
    }

    /// <summary>
    /// Being async void, it returns at the first await and the test can go on. The name is added
    /// when the task resumes its waiter, which may be in the middle of a Step, Kill or Complete
    /// call.
    /// </summary>
    private async void Await(Task task, string name)
    {
        await task;
        heard.Add(name);
    }

    [Fact]
    public void A_tween_takes_as_many_frames_as_a_wait_of_the_same_length()
    {
        Await(GameTime.Delay(0.5), "wait");
        Await(Count(7, 0.5).From(1).Done, "tween");
        // Half of 30 frames: 1 + (7 - 1) / 2 = 4.
        host.Step(15);
        Assert.Equal(4, value, 0.0001f);
        host.Step(14);
        Assert.Empty(heard);
        host.Step();
        Assert.Equal(7, value);
        // Both end in frame 30, and the one started first resumes first.
        Assert.Equal(["wait", "tween"], heard);
    }

    [Theory]
    [InlineData("kill", 5, "before, awaited, after")]
    [InlineData("complete", 10, "before, done, awaited, after")]
    [InlineData("kill all", 5, "before, awaited, after")]
    [InlineData("complete all", 10, "before, done, awaited, after")]
    [InlineData("dispose", 5, "before, awaited, after")]
    public void Killed_ones_stay_and_completed_ones_arrive(string how, float end, string order)
    {
        var thing = Thing();
        var tween = Count(10, 1).On(thing).WhenDone(() => heard.Add("done"));
        // Ending by a kill also completes Done, so a waiter is not left hanging. What a kill
        // leaves out is the WhenDone callback and the end value.
        Await(tween.Done, "awaited");
        host.Step(30);
        heard.Add("before");
        switch (how)
        {
            case "kill": tween.Kill(); break;
            case "complete": tween.Complete(); break;
            case "kill all": Tween.KillAll(thing.Object); break;
            case "complete all": Tween.CompleteAll(thing); break;
            case "dispose": ((IDisposable)tween).Dispose(); break;
        }
        heard.Add("after");
        // Completing a tween that has ended does nothing: after a kill the value stays at 5.
        tween.Complete();
        host.Step(60);
        Assert.Equal(end, value, 0.0001f);
        Assert.Equal(order, string.Join(", ", heard));
        Assert.False(tween.IsPlaying);
    }

    // Frames of a tenth of a second against loops of 0.04 s: what is left of a frame carries over.
    [Theory]
    [InlineData(Loop.Restart, Tween.Endless, 1, 2, 0.5f)]
    [InlineData(Loop.Restart, Tween.Endless, 2, 5, 1)]
    [InlineData(Loop.Yoyo, Tween.Endless, 3, 7, 0.5f)]
    [InlineData(Loop.Onward, Tween.Endless, 3, 7, 7.5f)]
    [InlineData(Loop.Restart, 3, 3, 3, 1)]
    [InlineData(Loop.Yoyo, 4, 3, 4, 0)]
    [InlineData(Loop.Onward, 3, 3, 3, 3)]
    public void No_loop_gets_lost_in_a_long_frame(Loop kind, int times, int frames, int loops, float end)
    {
        var ended = 0;
        // Three frames are 0.3 s, or 7.5 loops of 0.04 s. Seven ended and the eighth is halfway:
        // 0.5 when restarting or going back, 7.5 when each loop builds on the last. Two frames are
        // exactly five loops, and the value is then the end, 1, not the next start.
        Count(1, 0.04).Looped(kind, times).WhenLooped(() => ended++);
        GameTime.Scale = 6;
        host.Step(frames);
        Assert.Equal(loops, ended);
        Assert.Equal(end, value, 0.0001f);
    }

    [Fact]
    public void A_loops_end_may_change_the_values_and_a_delay_may_belong_to_each_loop()
    {
        var tween = Count(1, 0.5).After(0.5, eachLoop: true).Looped(times: 2);
        // Runs between the loops, so the second one goes from 10 to 20.
        tween.WhenLooped(() => tween.Change(10, 20));
        host.Step(60);
        Assert.Equal(1, value);
        // Each loop waits 0.5 s before it moves. 29 frames into the second loop the delay still
        // holds, and the old value stays although the start is now 10.
        host.Step(29);
        Assert.Equal(1, value);
        // 45 frames are 0.75 s: the delay and half of the movement from 10 to 20.
        host.Step(16);
        Assert.Equal(15, value, 0.0001f);
        host.Step(15);
        Assert.Equal(20, value);
        Assert.False(tween.IsPlaying);
    }

    [Fact]
    public void Screens_move_on_in_a_pause()
    {
        var button = host.Scenes.Active.Add(new Control());
        // A bare tween runs on game time, and InGameTime puts the tween of a control there too.
        Tween[] battle = [Count(1, 0.5), button.Transform.ScaleTo(2, 0.5).InGameTime()];
        // The sequence is not told which clock to use; it runs on real time because its part
        // belongs to a control.
        Tween[] screens = [Tween.To(0, 1, 0.5, _ => { }).InRealTime(), new Sequence().Then(button.Transform.SizeTo(Vector2.One, 0.5))];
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
        var level = host.Scenes.Active.Add(new Teller().Has(new Model(), new CanvasRoot()));
        // Count touches no object itself, so On decides both the owner and the clock.
        Tween onScreen = Count(1, 0.5).On(screen), onLevel = Count(1, 0.5).On(level);
        screen.Play();
        GameTime.Scale = 0;
        host.Step(60);
        Assert.Equal((false, false, true), (onScreen.IsPlaying, screen.IsPlaying, onLevel.IsPlaying));
    }

    [Fact]
    public void A_tween_ends_with_its_thing()
    {
        var thing = Thing();
        var component = thing.Object.Add(new Teller());
        Await(thing.MoveTo(Vector3.One, 1).WhenDone(() => heard.Add("done")).Done, "moved");
        Await(Count(1, 1).On(component).Done, "counted");
        // UntilDisabled ends its tween as soon as the component is switched off, without a step.
        // The tween tied with On above goes on until the component is destroyed.
        Await(Count(1, 1).UntilDisabled(component).Done, "switched off");
        host.Step();
        component.IsEnabled = false;
        Assert.Equal(["switched off"], heard);
        component.Destroy();
        host.Step(2);
        Assert.Equal(["switched off", "counted"], heard);
        thing.Object.DestroyNow();
        var place = thing.LocalPosition;
        host.Step(2);
        // The waiters resumed, but "done" was not heard: losing its object ends a tween like a
        // kill.
        Assert.Equal(["switched off", "counted", "moved"], heard);
        Assert.Equal(place, thing.LocalPosition);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_order_however_long_a_frame_is()
    {
        var thing = Thing();
        // One round lasts 0.5 s: 0.2 moving, with the growth joined at the start, 0.1 of pause,
        // the call, and 0.2 of relative movement from 1 to 2.
        new Sequence()
            .Then(thing.MoveTo(Vector3.UnitX, 0.2).WhenDone(() => heard.Add($"moved {thing.Position.X}")))
            .Join(thing.ScaleTo(2, 0.1).WhenDone(() => heard.Add("grown")))
            .Pause(0.1)
            .Call(() => heard.Add("called"))
            .Then(thing.MoveTo(Vector3.UnitX, 0.2).Relative().WhenDone(() => heard.Add($"moved {thing.Position.X}")))
            .Looped(times: 2)
            .WhenDone(() => heard.Add("done"));
        string[] once = ["moved 1", "grown", "called", "moved 2"];

        host.Step(6);
        Assert.Equal(["grown"], heard);
        Assert.Equal(0.5f, thing.Position.X, 0.0001f);
        heard.Clear();
        // Frames of 0.1 s now: four of them bring the 0.1 s already played to the end of the first
        // round.
        GameTime.Scale = 6;
        host.Step(4);
        Assert.Equal(["moved 1", "called", "moved 2"], heard);
        heard.Clear();
        // A single frame of 10 s must still run the whole second round in order. Within that frame
        // "moved 1" comes before "grown", since joined parts then report in the order they were
        // added, not by their length.
        GameTime.Scale = 600;
        host.Step();
        Assert.Equal([.. once, "done"], heard);
    }

    [Fact]
    public void A_sequence_goes_back_the_way_it_came()
    {
        var thing = Thing();
        new Sequence().Then(thing.MoveTo(Vector3.UnitX, 0.5)).Then(thing.MoveTo(Vector3.UnitY, 0.5)).Looped(Loop.Yoyo, 2);
        // Two rounds of one second, the second backwards, so the corners are reached in reverse
        // and the last stop is the start.
        foreach (var corner in new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitX, Vector3.Zero })
        {
            host.Step(30);
            Assert.True(Vector3.Distance(corner, thing.Position) < 0.001f, $"{thing.Position} is not {corner}");
        }
        Assert.Equal(Vector3.Zero, thing.Position);
    }

    [Fact]
    public void Callbacks_may_kill_complete_and_make_tweens()
    {
        var second = Count(1, 9).WhenDone(() => heard.Add("second"));
        var third = Count(1, 9).WhenDone(() => heard.Add("third"));
        Tween first = null!;
        first = Tween.To(0, 1, 0.5, now =>
        {
            if (now < 0.5f) return;
            // Called while the host is updating tweens, so tweens are ended in the middle of that
            // update, including the one whose setter is running.
            third.Kill();
            second.Complete();
            first.Complete();
        }).WhenDone(() =>
        {
            first.Kill();
            // A tween of zero length has written its end value, 4, by the time the loop below
            // ends, but its callback and its waiter come with the next step.
            Await(Tween.To(3, 4, 0, now => value = now).WhenDone(() => heard.Add("new")).Done, "awaited");
            heard.Add("first");
        });
        while (first.IsPlaying) host.Step();
        Assert.Equal(["second", "first"], heard);
        Assert.Equal(4, value);
        host.Step();
        Assert.Equal(["second", "first", "new", "awaited"], heard);
    }

    [Fact]
    public void A_broken_tween_is_logged_once_and_its_waiter_goes_on()
    {
        host.Log.IsPrinted = false;
        var errors = new List<LogEntry>();
        host.Log.Written += errors.Add;
        Await(Tween.To(0, 1, 1, _ => throw new InvalidOperationException("no paint")).Done, "awaited");
        // Three frames, one log entry: the tween ends at its first exception and its setter is not
        // called again.
        host.Step(3);
        Assert.Equal(["awaited"], heard);
        Assert.Contains("no paint", Assert.Single(errors).Text);
    }

    [Fact]
    public void Things_turn_the_short_way_or_as_far_as_told()
    {
        Transform near = Thing(), far = Thing(), own = Thing();
        near.Angles = new Vector3(0, 350, 0);
        far.Angles = own.Angles = new Vector3(0, 90, 0);
        // From 350 to 20 degrees the short way is 30 forward, so a third of the time brings it to
        // 360, which is 0.
        near.TurnTo(Rotations.FromAngles(new Vector3(0, 20, 0)), 1).Eased(Ease.Linear);
        // TurnBy keeps full turns: a third of 720 added to 90 is 330, and the end is back at 90.
        far.TurnBy(new Vector3(0, 720, 0), 1).Eased(Ease.Linear);
        own.TurnLocalBy(new Vector3(90, 0, 0), 1);
        host.Step(20);
        // Maps angles just below 360 to just below 0, so that 359.995 passes as well as 0.005.
        Assert.Equal(0, (near.Angles.Y + 180) % 360 - 180, 0.01f);
        Assert.Equal(330, far.Angles.Y, 0.01f);
        host.Step(40);
        Assert.Equal(90, far.Angles.Y, 0.01f);
        Assert.True(Vector3.Distance(-Vector3.UnitY, own.Forward) < 0.001f);
    }

    [Fact]
    public void A_label_counts_to_the_very_number()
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
        var eases = typeof(Ease).GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly);
        // Has to change along with the number of public static methods on Ease. It also keeps the
        // loop from passing on an empty list.
        Assert.Equal(32, eases.Length);
        foreach (var ease in eases.Select(method => method.CreateDelegate<Func<float, float>>()).Append(new Curve().At))
        {
            Assert.Equal((0, 1), (ease(0), ease(1)));
            // Compares neighbouring points a hundredth apart, so a curve may be steep or overshoot
            // but not jump by 0.2 or more.
            for (var t = 0.01f; t < 1; t += 0.01f)
                Assert.True(MathF.Abs(ease(t) - ease(t - 0.01f)) < 0.2f, $"{ease.Method.Name} leaps at {t}");
        }
    }

    [Fact]
    public void Curves_go_through_their_keys()
    {
        // The default curve gives 3t² - 2t³: 0.1875 - 0.03125 at a quarter.
        Assert.Equal(0.15625f, new Curve().At(0.25f));
        var curve = Curve.Straight((1, 2), (2, 4), (4, 0));
        // Straight lines between the keys: 3.5 lies three quarters of the way from 4 down to 0,
        // which is 1. Before the first key and after the last, the nearest key's value holds.
        Assert.Equal([2, 3, 4, 1, 0], new[] { 0, 1.5f, 2, 3.5f, 9 }.Select(curve.At));
    }

    [Fact]
    public void Running_tweens_make_no_garbage()
    {
        for (var i = 0; i < 100; i++) Thing().MoveTo(Vector3.One, 1).Looped(Loop.Yoyo);
        new Sequence().Then(Thing().ScaleTo(2, 1)).Pause(1).Looped();
        // Five seconds of warm-up, so that the tweens have turned around several times and what is
        // allocated once is not measured. The loops have no count, or they would be over before
        // the measurement.
        host.Step(300);
        Assert.InRange(Garbage.OfASecond(host), 0, 60);
    }
}
