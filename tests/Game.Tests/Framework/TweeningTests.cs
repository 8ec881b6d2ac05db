/*
 * Checks tween components, fades and text counters by advancing a host frame by frame and reading
 * what the scene holds afterwards. Tests put components into the active scene through Add, then
 * move time on with PlayTo, which takes an absolute time, or with host.Step, which takes a number
 * of frames. One test should not mix the two, because PlayTo knows only the frames it has stepped
 * itself. xUnit creates a new instance for each test case, so the host and the frame counter start
 * afresh.
 */
using System.Globalization;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Framework.Tweening;

namespace Skirmish.Game.Tests.Framework;

public sealed class TweeningTests : IDisposable
{
    private readonly Host host = new();
    private int steps;

    public void Dispose() => host.Dispose();

    private T Add<T>(T component) where T : Component => host.Scenes.Active.Add(component);

    /// <summary>
    /// Converts an absolute time to frames at 60 per second and steps only the difference:
    /// PlayTo(0.9) followed by PlayTo(1.5) runs 54 and then 36 frames. Times must not decrease
    /// within a test, or the step count turns negative.
    /// </summary>
    private void PlayTo(double seconds)
    {
        var until = (int)Math.Round(seconds * 60);
        host.Step(until - steps);
        steps = until;
    }

    /// <summary>
    /// One loop lasts 1.5 s, delay included. At 1.75 s Restart is 0.25 s into the second delay and
    /// reads 0, and Incremental waits at 10. Yoyo runs the loop backwards, so it is already
    /// returning (10 - 1.56 = 8.44) and spends the delay at the end of that loop, back at 0.
    /// </summary>
    [Theory]
    [InlineData(LoopMode.Yoyo, "0 1.56 10 8.44 1.56 0 1.56")]
    [InlineData(LoopMode.Restart, "0 1.56 10 0 1.56 0 1.56")]
    [InlineData(LoopMode.Incremental, "0 1.56 10 10 11.56 20 21.56")]
    public void The_delay_is_part_of_every_loop(LoopMode kind, string positions)
    {
        var mover = Add(new PositionTweener { endValue = new Vector3(10, 0, 0), duration = 1, delay = 0.5f, loopType = kind });
        // The query is lazy: the frames are stepped while string.Join enumerates it. Enumerating
        // it a second time would ask PlayTo to go back in time.
        var samples = new[] { 0.25, 0.75, 1.4999, 1.75, 2.25, 3.25, 3.75 }.Select(time =>
        {
            PlayTo(time);
            return MathF.Round(mover.Transform.LocalPosition.X, 2).ToString(CultureInfo.InvariantCulture);
        });
        Assert.Equal(positions, string.Join(" ", samples));

        // Disabling stops the tween part-way, and enabling must put the object back at its start
        // value at once, without a frame in between.
        mover.Object.SetActive(false);
        Assert.False(mover.Tweener!.IsPlaying);
        mover.Object.SetActive(true);
        Assert.Equal(0, mover.Transform.LocalPosition.X);
    }

    [Fact]
    public void Path_visits_its_waypoints_and_stops_at_the_end()
    {
        // A tweener that does not play on enable serves only as an object with a transform.
        var point = Add(new ScaleTweener { IsOnEnable = false }).At(0, 4, 0);
        // The duration applies to each leg: wait until 1 s, reach the waypoint at 2 s and the end
        // at 3 s. At 1.5 s the walker is therefore halfway up the first leg, at Y = 2.
        var walker = Add(new PathTweener
        {
            points = [new PathTweener.Point(point.Transform, delay: 1)],
            endValue = new Vector3(4, 4, 0),
            duration = 1,
            isLoop = false,
        });
        PlayTo(0.9);
        Assert.Equal(Vector3.Zero, walker.Transform.Position);
        PlayTo(1.5);
        Assert.Equal(2, walker.Transform.Position.Y, 0.001);
        PlayTo(3);
        Assert.Equal((new Vector3(4, 4, 0), false), (walker.Transform.Position, walker.Tweener!.IsPlaying));
    }

    [Fact]
    public void Target_positions_are_resampled_on_each_loop()
    {
        var from = Add(new PositionTweener { IsOnEnable = false });
        var to = Add(new PositionTweener { IsOnEnable = false }).At(2, 0, 0);
        // The nine-second delay must not hold this tweener back, since it is halfway from 0 to 2
        // after 0.5 s. Once the target has moved to 8, the middle of the second loop is at 4.
        var chaser = Add(new TargetPositionsTweener
        {
            startValue = from.Transform,
            endValue = to.Transform,
            duration = 1,
            delay = 9,
            loopType = LoopMode.Restart,
        });
        PlayTo(0.5);
        to.At(8, 0, 0);
        Assert.Equal(1, chaser.Transform.Position.X, 0.001);
        PlayTo(1.5);
        Assert.Equal(4, chaser.Transform.Position.X, 0.001);
    }

    /// <summary>
    /// Fast takes the shorter way round: 270 degrees equals -90, so halfway is -45, read as 315.
    /// The other modes turn the full 270 and pass 135.
    /// </summary>
    [Theory]
    [InlineData(RotateMode.Fast, 315)]
    [InlineData(RotateMode.FastBeyond360, 135)]
    [InlineData(RotateMode.LocalAxisAdd, 135)]
    public void Rotate_mode_selects_the_direction(RotateMode mode, float halfway)
    {
        var wheel = Add(new RotationTweener { endValue = new Vector3(0, 270, 0), duration = 1, rotateMode = mode });
        PlayTo(0.5);
        Assert.Equal(halfway, wheel.Transform.LocalEulerAngles.Y, 0.1);
    }

    [Fact]
    public void Flipbooks_advance_by_time_or_by_frame_count()
    {
        var sprites = "0123".Select(name => (Sprite)new Plate(Color.White) { Radius = name }).ToArray();
        var sheet = new WorldImage();
        Add(sheet).Object.AddComponent(new SpriteSheetTweener { duration = 1, loopType = LoopMode.Restart }).Animate(sprites, []);
        var strip = new WorldImage();
        Add(strip).Object.AddComponent(new SpriteAnimation { sprites = sprites[..3], framesDelay = 2, loopType = LoopMode.Yoyo });
        var (samples, frameSamples) = ("", "");
        // The sheet spreads four sprites over 60 frames, 15 each, so sampling every eighth frame
        // sees each sprite twice. The strip changes every two frames and is sampled as often; its
        // yoyo repeats the five samples 0 1 2 2 1, holding the last sprite twice as long as the
        // first.
        for (var i = 1; i <= 64; i++)
        {
            host.Step();
            if (i % 8 == 4) samples += Array.IndexOf(sprites, sheet.Sprite);
            if (i <= 20 && i % 2 == 1) frameSamples += Array.IndexOf(sprites, strip.Sprite);
        }
        Assert.Equal("00112233", samples);
        Assert.Equal("0122101221", frameSamples);
    }

    [Fact]
    public void Fade_in_cancels_a_running_fade_out()
    {
        var canvas = Add(new CanvasRoot());
        var group = canvas.Object.AddComponent(new ControlGroup());
        // Six frames leave the fade-out unfinished. If Fade.In did not cancel it, its pending
        // disable would still switch the canvas off during the next 30 frames.
        Fade.Out(canvas.Object, isDisable: true);
        host.Step(6);
        Fade.In(canvas.Object);
        host.Step(30);
        Assert.Equal((true, 1f), (canvas.Object.IsActiveSelf, group.Alpha));
        Fade.Out(true, canvas, null);
        host.Step(30);
        Assert.False(canvas.Object.IsActiveSelf);
        Assert.Null(Fade.In((SceneObject?)null));
    }

    [Fact]
    public void Counter_tweens_apply_their_format()
    {
        var label = Add(new CanvasRoot()).Has(new Label { Text = "none" }).Object.FindInChildren<Label>()!;
        // The starting text is not a number, and the end value is shown rounded to a whole one,
        // 11.5 as 12.
        label.TweenCounter(11.5f, 0.5f, "x{0}");
        host.Step(40);
        Assert.Equal("x12", label.Text);
        // The start value appears at once and without the format; the prefix comes only with the
        // frames that follow.
        label.TweenText(5, 9, 0.5f, "+{0}");
        Assert.Equal("5", label.Text);
        host.Step(40);
        Assert.Equal("+9", label.Text);
        label.TweenText(0f, 2.5f, 0.5f, "{0} s", "0.00", CultureInfo.GetCultureInfo("de-DE"));
        host.Step(40);
        Assert.Equal("2,50 s", label.Text);
    }
}
