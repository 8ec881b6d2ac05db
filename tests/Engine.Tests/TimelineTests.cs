/*
 * Plays timelines on a stepped host and checks what can be seen of them: positions, the active
 * state of a child, and the order of callbacks noted in heard. Show builds the one-second timeline
 * used by the first two tests, one about waiting and one about control of playback. The last test
 * instantiates the Test/Screen template, whose Make method fills the fields of Screen, and
 * interrupts its ready-made motions to see where they come to rest.
 */
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Tests;

public sealed class TimelineTests : IDisposable
{
    /// <summary>
    /// Names this assembly so that the host can find the template declared in ScreenTemplates.
    /// </summary>
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(TimelineTests).Assembly] });
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Lays out one second: a linear move along X up to 0.5 s, then a call, then a tween that notes
    /// its time and fraction. The lamp is shown beside them from 0.2 to 0.6 s.
    /// </summary>
    private Timeline Show()
    {
        var lamp = new SceneObject("Lamp");
        var show = new Timeline(own => new Sequence()
            .Then(own.Transform.MoveTo(Vector3.UnitX, 0.5).Eased(Ease.Linear))
            .Call(() => heard.Add("called"))
            .Then(Tween.Over(0.5, (time, part) => heard.Add(FormattableString.Invariant($"{time:0.00} {part:0.0}"))))
            .Insert(0.2, lamp.ShowFor(0.4)));
        host.Scenes.Active.Add(show);
        lamp.SetParent(show.Object);
        show.Ended.Subscribe(_ => heard.Add("ended"));
        return show;
    }

    [Fact]
    public void A_timeline_says_when_it_is_done_and_outlives_those_who_give_up_waiting()
    {
        var show = Show();
        using var patience = new CancellationTokenSource();
        host.Run(async () =>
        {
            show.Play();
            var impatient = show.Done.WaitAsync(patience.Token);
            var done = show.Done;
            // Twenty frames are 0.33 s, within the time the lamp is shown.
            await Frames.Wait(20);
            Assert.True(show.IsPlaying && show.Object.Child("Lamp")!.IsActive);
            patience.Cancel();
            // The token cancels one waiter's task and leaves the timeline and the other waiter
            // alone.
            Assert.True(impatient.IsCanceled && show.IsPlaying);
            await done;
            heard.Add("awaited");
        });
        Assert.Equal(60, host.Clock.Frame);
        // The call comes before the first value of the tween placed after it, though both fall on
        // 0.5 s.
        Assert.Equal(("called", "0.00 0.0"), (heard[0], heard[1]));
        Assert.Equal(["0.48 1.0", "0.50 1.0", "ended", "awaited"], heard[^4..]);
        Assert.False(show.IsPlaying || show.Object.Child("Lamp")!.IsActive);
    }

    [Fact]
    public void A_timeline_rests_pauses_stops_and_goes_back()
    {
        var show = Show();
        // Puts things where they are at 0.25 s, halfway through the move, without playing, calling
        // back or ending.
        show.RestAt(0.25);
        Assert.Equal((0.5f, false), (show.Transform.Position.X, show.IsPlaying));
        host.Step(60);
        Assert.Equal(0.5f, show.Transform.Position.X);
        Assert.Empty(heard);

        show.Play(speed: 2);
        // Play starts from the beginning, not from the resting point: six frames at double speed
        // are 0.2 s, or X = 0.4.
        host.Step(6);
        show.Pause();
        host.Step(6);
        Assert.Equal(0.4f, show.Transform.Position.X, 0.0001f);
        Assert.False(show.IsPlaying);
        show.Resume();
        host.Step(6);
        Assert.Equal(0.8f, show.Transform.Position.X, 0.0001f);
        // Switching the object off ends playback at 0.4 s, so "ended" is heard but the call at 0.5
        // s is not.
        show.Object.SetActive(false);
        Assert.Equal(["ended"], heard);
        heard.Clear();

        // A negative speed starts at the end. 45 frames back from 1 s leave 0.25 s, and calls are
        // skipped on the way.
        show.Play(speed: -1);
        host.Step(45);
        Assert.Equal(0.5f, show.Transform.Position.X, 0.0001f);
        host.Step(15);
        Assert.Equal((0, false), (show.Transform.Position.X, show.IsPlaying));
        Assert.Equal("ended", heard[^1]);
        Assert.DoesNotContain("called", heard);

        show.Object.SetActive(false);
        show.Play();
        Assert.True(show.IsPlaying);
        show.Object.DestroyNow();
        Assert.False(show.IsPlaying);
    }

    [Fact]
    public void Ready_motions_end_where_things_belong()
    {
        // Game time stands still, so the motions of a screen have to run on real time.
        GameTime.Scale = 0;
        var screen = host.Assets.Instantiate<Screen>("Test/Screen");
        host.Step();
        Assert.True(screen.title.Transform.AnchoredPosition.Y > 400);
        host.Step(10);
        screen.drop.Play(); // Once more, in the middle of the first time.
        screen.title.Transform.Shake(20, 0.2);
        host.Step(5);
        // Both the restarted drop and the shake are still running here. They must end at this new
        // place, not at one they remembered when they began.
        screen.title.Transform.AnchoredPosition = new Vector2(7, 50);
        host.Step(60);
        Assert.Equal(new Vector2(7, 50), screen.title.Transform.AnchoredPosition);

        // Each press interrupts the one before it. If a motion took the scale of that moment as
        // its goal, the result would drift away from 2.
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
    /// <summary>
    /// Filled in by ScreenTemplates.Make, so they are null until the screen is instantiated.
    /// </summary>
    public Control title = null!;
    public Timeline drop = null!, pop = null!;
}

internal static class ScreenTemplates
{
    /// <summary>
    /// Arguments are evaluated from left to right, so s.title is set before Drop reads it.
    /// WhenShown lets the drop play by itself, while the pop waits for Play. The scale of 2 makes a
    /// motion that falls back to 1 show up.
    /// </summary>
    [Template("Test/Screen")]
    private static void Make(Screen s) => s.Scaled(2).Has(
        s.title = new Control(),
        s.drop = Motions.Drop(s.title, height: 600, seconds: 0.5f).WhenShown(),
        s.pop = Motions.Pop());
}
