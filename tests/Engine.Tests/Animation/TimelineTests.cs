/*
 * Checks that timelines finish, cancel, seek, pause and reverse correctly, and that interrupted
 * presets leave the pose intact. CreateTimeline builds a one-second sequence whose callbacks write
 * to the shared calls list, so the order of its entries proves the order of events. The last test
 * instead instantiates the "Test/Screen" template, which fills the fields of Screen. Frames are
 * stepped by hand at 60 per second.
 */
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Tests.Animation;

public sealed class TimelineTests : IDisposable
{
    /// <summary>
    /// The template lookup needs this assembly, because "Test/Screen" is declared in it.
    /// </summary>
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(TimelineTests).Assembly] });
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    private Timeline CreateTimeline()
    {
        var lamp = new SceneObject("Lamp");
        // The move fills 0 to 0.5 s and the per-frame callback 0.5 to 1 s, while the inserted lamp
        // is shown from 0.2 to 0.6 s alongside both.
        var timeline = new Timeline(self => new Sequence()
            .Then(self.Transform.MoveTo(Vector3.UnitX, 0.5).Eased(Ease.Linear))
            .ThenCall(() => calls.Add("called"))
            .Then(Tween.EveryFrame(0.5,
            (time, progress) => calls.Add(FormattableString.Invariant($"{time:0.00} {progress:0.0}"))))
            .Insert(0.2, lamp.ShowFor(0.4)));
        host.Scenes.Active.Add(timeline);
        lamp.SetParent(timeline.Object);
        timeline.Ended.Subscribe(_ => calls.Add("ended"));
        return timeline;
    }

    [Fact]
    public void Timeline_completes_its_task_and_keeps_playing_when_a_wait_is_cancelled()
    {
        var timeline = CreateTimeline();
        using var cancellation = new CancellationTokenSource();
        host.Run(async () =>
        {
            timeline.Play();
            var cancelledWait = timeline.Completion.WaitAsync(cancellation.Token);
            var done = timeline.Completion;
            // Frame 20 is at 0.33 s, inside the lamp's interval.
            await Frames.Wait(20);
            Assert.True(timeline.IsPlaying && timeline.Object.FindChild("Lamp")!.IsActive);
            // Cancelling ends this one wait; the timeline and the other awaiter carry on.
            cancellation.Cancel();
            Assert.True(cancelledWait.IsCanceled && timeline.IsPlaying);
            await done;
            calls.Add("awaited");
        });
        Assert.Equal(60, host.Clock.Frame);
        Assert.Equal(("called", "0.00 0.0"), (calls[0], calls[1]));
        // Frame 59 is 29/60 = 0.48 s into the callback, and its progress of 0.967 is rounded to
        // 1.0. The ended event comes before the awaiter resumes.
        Assert.Equal(["0.48 1.0", "0.50 1.0", "ended", "awaited"], calls[^4..]);
        Assert.False(timeline.IsPlaying || timeline.Object.FindChild("Lamp")!.IsActive);
    }

    [Fact]
    public void Timeline_seeks_pauses_stops_and_plays_backward()
    {
        var timeline = CreateTimeline();
        timeline.StopAt(0.25);
        Assert.Equal((0.5f, false), (timeline.Transform.Position.X, timeline.IsPlaying));
        host.Step(60);
        Assert.Equal(0.5f, timeline.Transform.Position.X);
        Assert.Empty(calls);

        // Play starts over from 0 rather than from the 0.25 s pose: six frames at double speed are
        // 0.2 s, so X is 0.4.
        timeline.Play(speed: 2);
        host.Step(6);
        timeline.Pause();
        host.Step(6);
        Assert.Equal(0.4f, timeline.Transform.Position.X, 0.0001f);
        Assert.False(timeline.IsPlaying);
        timeline.Resume();
        host.Step(6);
        Assert.Equal(0.8f, timeline.Transform.Position.X, 0.0001f);
        // Deactivation also raises ended. Playback was at 0.4 s, before the callback at 0.5 s.
        timeline.Object.SetActive(false);
        Assert.Equal(["ended"], calls);
        calls.Clear();

        // Negative speed starts at the end, so 45 frames lead back to 0.25 s. The call in the
        // sequence is not made on the way back.
        timeline.Play(speed: -1);
        host.Step(45);
        Assert.Equal(0.5f, timeline.Transform.Position.X, 0.0001f);
        host.Step(15);
        Assert.Equal((0, false), (timeline.Transform.Position.X, timeline.IsPlaying));
        Assert.Equal("ended", calls[^1]);
        Assert.DoesNotContain("called", calls);

        timeline.Object.SetActive(false);
        timeline.Play();
        Assert.True(timeline.IsPlaying);
        timeline.Object.DestroyNow();
        Assert.False(timeline.IsPlaying);
    }

    [Fact]
    public void Interrupted_presets_end_at_the_resting_pose()
    {
        // The presets must run on screens even while game time stands still.
        GameTime.Scale = 0;
        var screen = host.Assets.Instantiate<Screen>("Test/Screen");
        host.Step();
        Assert.True(screen.title.Transform.AnchoredPosition.Y > 400);
        host.Step(10);
        screen.drop.Play(); // Restarts it in the middle of playback.
        screen.title.Transform.Shake(20, 0.2);
        host.Step(5);
        // A position set during the drop and the shake must win over both as the new resting pose.
        screen.title.Transform.AnchoredPosition = new Vector2(7, 50);
        host.Step(60);
        Assert.Equal(new Vector2(7, 50), screen.title.Transform.AnchoredPosition);

        // Overlapping pops could take a half-grown scale for the resting one; the template's scale
        // of 2 must survive.
        for (var press = 0; press < 5; press++)
        {
            screen.pop.Play();
            screen.Object.Transform.PopIn();
            host.Step(5);
        }
        host.Step(60);
        Assert.Equal(new Vector3(2), screen.Transform.LocalScale);
    }
}

internal sealed class Screen : Control
{
    public Control title = null!;
    public Timeline drop = null!, pop = null!;
}

internal static class ScreenTemplates
{
    [Template("Test/Screen")]
    private static void Build(Screen s) => s.Scaled(2).Has(
        s.title = new Control(),
        s.drop = TimelinePresets.Drop(s.title, height: 600, seconds: 0.5f).PlayOnEnable(),
        s.pop = TimelinePresets.Pop());
}
