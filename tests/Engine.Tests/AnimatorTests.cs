/*
 * Tests clips, a clip player and an animator on a small gate tree with a door, a knob and a lamp.
 * Clips find their targets by path below the object they are applied to, so the names given in
 * Gate must match the paths in the clip fields. Door wires the clips into a state machine and
 * sends its events to the heard list, which a player test fills the same way. The host advances
 * 1/60 s per step, so durations in the asserts are counted in frames.
 */
namespace Skirmish.Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<string> heard = [];

    // A door that opens in half a second and shows a lamp on the way.
    private readonly Clip open = new Clip("open")
        .Moves("Door", (0, Vector3.Zero), (0.5f, new Vector3(0, 2, 0), Ease.Linear))
        .Turns("Door/Knob", (0, Vector3.Zero), (0.5f, new Vector3(0, 0, 720), Ease.Linear))
        .Switches("Lamp", (0, false), (0.25f, true))
        .Changes<Light>("Lamp", lamp => lamp.Power, (lamp, power) => lamp.Power = power, (0, 0), (0.5f, 8))
        .Tells(0, "creak")
        .Tells(0.3f, "half")
        .Tells(0.5f, "bang");

    private readonly Clip closed = new Clip("closed").Moves("Door", (0, Vector3.Zero));
    private readonly Clip wave = new Clip("wave") { IsLooped = true }
        .Moves("Door", (0, Vector3.Zero), (0.2f, Vector3.UnitX, Ease.Linear)).Tells(0.1f, "wave");

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Part and Light both bring an object of their own, which is why they can be named and nested
    /// as children here.
    /// </summary>
    private static SceneObject Gate(params Component[] behaviours)
    {
        var gate = new SceneObject("Gate").With(behaviours);
        gate.Has(new Part().Named("Door").Has(new Part().Named("Knob")), new Light().Named("Lamp"));
        return gate;
    }

    private static float Height(SceneObject gate) => gate.Child("Door")!.Transform.LocalPosition.Y;

    [Fact]
    public void A_clip_shows_any_moment_of_a_tree()
    {
        var gate = Gate();
        open.Sample(gate, 0.25);
        // Half of the 0.5 s: height 1 of 2, one full turn of the knob, power 4 of 8, and the lamp
        // switched on by its key at this very moment.
        Assert.Equal(1, Height(gate));
        Assert.Equal(0, gate.Child("Door/Knob")!.Transform.LocalAngles.Z, 0.01f);
        Assert.Equal((true, 4), (gate.Child("Lamp")!.IsActiveItself, gate.Child("Lamp")!.Get<Light>()!.Power));
        // Going back in time switches the lamp off again, since 0.1 s lies before its second key.
        open.Sample(gate, 0.1);
        Assert.Equal(0.4f, Height(gate), 0.0001f);
        Assert.False(gate.Child("Lamp")!.IsActiveItself);
        // A time past the end holds the last keys.
        open.Sample(gate, 99);
        Assert.Equal(2, Height(gate));

        host.Log.IsPrinted = false;
        host.Log.Written += entry => heard.Add(entry.Text);
        // Door has no child named Lamp, so that track reports its missing target in the log.
        open.Sample(gate.Child("Door")!, 0);
        Assert.Contains("Clip \"open\" has nothing to move at \"Lamp\" of Gate/Door.", heard);
    }

    [Fact]
    public void A_player_plays_clips_by_name_and_tells_their_events()
    {
        var player = new ClipPlayer(open, wave);
        host.Scenes.Active.Add(Gate(player));
        player.Events.Subscribe(heard.Add);
        // Resting at a time shows the pose but tells no events.
        player.RestAt(0.5);
        Assert.Empty(heard);
        host.Run(async () =>
        {
            player.Play();
            await player.Done;
        });
        Assert.Equal(["creak", "half", "bang"], heard);
        Assert.Equal((2, 30), (Height(player.Object), host.Clock.Frame));

        heard.Clear();
        player.Play("wave");
        // Frames become 0.1 s long, so the 0.2 s clip wraps around every second frame and its
        // event must be told once per round.
        GameTime.Scale = 6;
        host.Step(6); // 0.6 s: three waves.
        Assert.Equal(["wave", "wave", "wave"], heard);
        Assert.True(player.IsPlaying);
        player.Object.SetActive(false);
        Assert.False(player.IsPlaying);
        // An unknown clip name throws, even on an inactive object.
        Assert.Throws<ArgumentException>(() => player.Play("close"));
    }

    private Animator Door()
    {
        // The state "gone" shows no clip. "open" moves on by itself at its end, while leaving
        // "wave" needs isOpen to be false and blends for 0.2 s.
        var animator = new Animator(new("closed", closed), new("open", open, Speed: 2), new("wave", wave), new("gone"))
            .Leads("closed", "open", when: door => door.Is("isOpen"))
            .Leads("open", "wave", after: 1)
            .Leads("wave", "closed", when: door => !door.Is("isOpen"), fade: 0.2)
            .Leads(Animator.Any, "gone", on: "break");
        animator.Events.Subscribe(heard.Add);
        return animator;
    }

    [Fact]
    public void An_animator_follows_its_parameters()
    {
        var animator = Door();
        var gate = Gate(animator);
        gate.SetActive(false);
        host.Scenes.Active.Add(gate);
        animator.Set("isOpen", true);
        // A whole second on an inactive gate must not move the state machine, though the parameter
        // is already set.
        host.Step(60);
        Assert.Equal("closed", animator.State.Name);

        gate.SetActive(true);
        // The first frame changes the state; six more at speed 2 make 0.2 s of the clip, or 0.8 of
        // height.
        host.Step(7);
        Assert.Equal("open", animator.State.Name);
        Assert.Equal(0.8f, Height(gate), 0.01f); // Twice as fast, and a frame counts from the change on.
        Assert.False(animator.HasFinished);
        // "open" needs 15 frames after the change and gets 18. The last three put "wave" at 0.05
        // s, before its own event at 0.1 s.
        host.Step(12);
        Assert.Equal("wave", animator.State.Name);
        Assert.Equal(["creak", "half", "bang"], heard);

        animator.Set("isOpen", false);
        host.Step();
        Assert.Equal("closed", animator.State.Name);
        var door = gate.Child("Door")!.Transform;
        // The blend starts from wherever the wave left the door. Halfway through its 12 frames,
        // half of that offset remains.
        var left = door.LocalPosition.X;
        host.Step(6);
        Assert.Equal((true, left / 2), (left > 0.1f, door.LocalPosition.X));
        host.Step(6);
        Assert.Equal(0, door.LocalPosition.X);

        animator.Trigger("break");
        host.Step();
        // The trigger is used up by the change it caused.
        Assert.Equal(("gone", false), (animator.State.Name, animator.Is("break")));
    }

    [Fact]
    public void An_animator_can_be_used_before_it_lives()
    {
        var animator = Door();
        var gate = Gate(animator);
        // Part 0.5 means 0.25 s into the clip, and the pose is applied immediately, without a
        // scene or a step.
        animator.Jump("open", part: 0.5);
        Assert.Equal(1, Height(gate));
        animator.Advance(0.0625); // Twice as fast.
        Assert.Equal(1.5f, Height(gate), 0.0001f);
        // isOpen was never set, so "wave" can move on to "closed" within this one call.
        animator.Advance(5); // A long frame: through the end of this state far into the next.
        Assert.Equal("closed", animator.State.Name);
        Assert.Equal(["half", "bang"], heard.Where(name => name != "wave"));
    }

    private sealed class Part : Component
    {
        protected internal override bool BringsObject => true;
    }

    private sealed class Light : Component
    {
        public float Power;
        protected internal override bool BringsObject => true;
    }
}
