/*
 * Checks keyframed clips at three levels: sampled by hand, played by a ClipPlayer, and selected by
 * an Animator's state machine. The tests share three clips and the Gate tree, whose child names
 * are the paths the clips address, so both must be renamed together. Subscribed clip events land
 * in the events list, which the asserts compare in order. Time passes through host.Step, where 60
 * frames make one second at normal scale, or through direct Sample and Advance calls. xUnit
 * creates a new instance per test, so the host and the list start fresh.
 */
namespace Skirmish.Engine.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<string> events = [];

    // Opens the door in half a second and activates the lamp halfway.
    private readonly AnimationClip open = new AnimationClip("open")
        .AnimatePosition("Door", (0, Vector3.Zero), (0.5f, new Vector3(0, 2, 0), Ease.Linear))
        .AnimateRotation("Door/Knob", (0, Vector3.Zero), (0.5f, new Vector3(0, 0, 720), Ease.Linear))
        .AnimateActive("Lamp", (0, false), (0.25f, true))
        .Animate<Light>("Lamp", lamp => lamp.Power, (lamp, power) => lamp.Power = power, (0, 0), (0.5f, 8))
        .AddEvent(0, "creak")
        .AddEvent(0.3f, "half")
        .AddEvent(0.5f, "bang");

    private readonly AnimationClip closed = new AnimationClip("closed").AnimatePosition("Door", (0, Vector3.Zero));
    private readonly AnimationClip wave = new AnimationClip("wave") { IsLooped = true }
        .AnimatePosition("Door", (0, Vector3.Zero), (0.2f, Vector3.UnitX, Ease.Linear)).AddEvent(0.1f, "wave");

    public void Dispose() => host.Dispose();

    private static SceneObject Gate(params Component[] behaviours)
    {
        var gate = new SceneObject("Gate").With(behaviours);
        gate.Has(new ChildObject().Named("Door").Has(new ChildObject().Named("Knob")), new Light().Named("Lamp"));
        return gate;
    }

    private static float Height(SceneObject gate) => gate.FindChild("Door")!.Transform.LocalPosition.Y;

    [Fact]
    public void Clip_can_be_sampled_at_any_time()
    {
        var gate = Gate();
        open.Sample(gate, 0.25);
        // At 0.25 s of 0.5 s the door is at half of 2, the knob has turned 360 of 720 degrees and
        // so reads 0, and the lamp's key at exactly 0.25 already applies.
        Assert.Equal(1, Height(gate));
        Assert.Equal(0, gate.FindChild("Door/Knob")!.Transform.LocalEulerAngles.Z, 0.01f);
        Assert.Equal((true, 4), (gate.FindChild("Lamp")!.IsActiveSelf, gate.FindChild("Lamp")!.GetComponent<Light>()!.Power));
        // Sampling backward must undo the lamp's activation, so a clip cannot rely on the previous
        // sample.
        open.Sample(gate, 0.1);
        Assert.Equal(0.4f, Height(gate), 0.0001f);
        Assert.False(gate.FindChild("Lamp")!.IsActiveSelf);
        open.Sample(gate, 99);
        Assert.Equal(2, Height(gate));

        host.Log.PrintToConsole = false;
        host.Log.Written += entry => events.Add(entry.Text);
        // With Door as the root, the path "Lamp" leads nowhere, which is logged with the root's
        // own path instead of throwing.
        open.Sample(gate.FindChild("Door")!, 0);
        Assert.Contains("Clip \"open\" has no target at \"Lamp\" of Gate/Door.", events);
    }

    [Fact]
    public void Clip_player_plays_clips_by_name_and_raises_their_events()
    {
        var player = new ClipPlayer(open, wave);
        host.Scenes.Active.Add(Gate(player));
        player.Events.Subscribe(events.Add);
        // Posing at a time raises no events, although this clip has three at or before 0.5 s.
        player.StopAt(0.5);
        Assert.Empty(events);
        host.Run(async () =>
        {
            player.Play();
            await player.Completion;
        });
        Assert.Equal(["creak", "half", "bang"], events);
        // The 0.5 s clip takes exactly 30 frames, and the event on its last key is still raised.
        Assert.Equal((2, 30), (Height(player.Object), host.Clock.Frame));

        events.Clear();
        player.Play("wave");
        GameTime.Scale = 6;
        host.Step(6); // 0.6 s: three loops.
        Assert.Equal(["wave", "wave", "wave"], events);
        Assert.True(player.IsPlaying);
        player.Object.SetActive(false);
        Assert.False(player.IsPlaying);
        Assert.Throws<ArgumentException>(() => player.Play("close"));
    }

    private Animator Door()
    {
        // "gone" has no clip. At speed 2 the 0.5 s "open" clip lasts 15 frames, and its exit at
        // normalized time 1 needs no condition.
        var animator = new Animator(new("closed", closed), new("open", open, Speed: 2), new("wave", wave), new("gone"))
            .AddTransition("closed", "open", when: door => door.GetBool("isOpen"))
            .AddTransition("open", "wave", exitTime: 1)
            .AddTransition("wave", "closed", when: door => !door.GetBool("isOpen"), fade: 0.2)
            .AddTransition(Animator.AnyState, "gone", trigger: "break");
        animator.Events.Subscribe(events.Add);
        return animator;
    }

    [Fact]
    public void Animator_takes_transitions_according_to_its_parameters()
    {
        var animator = Door();
        var gate = Gate(animator);
        gate.SetActive(false);
        host.Scenes.Active.Add(gate);
        // The parameter is set while the gate is inactive: it is kept, but no transition happens
        // until the gate is active again.
        animator.SetParameter("isOpen", true);
        host.Step(60);
        Assert.Equal("closed", animator.State.Name);

        gate.SetActive(true);
        // One frame takes the transition, then six frames at double speed give 0.2 s of clip time:
        // 0.2 / 0.5 * 2 = 0.8.
        host.Step(7);
        Assert.Equal("open", animator.State.Name);
        Assert.Equal(0.8f, Height(gate), 0.01f); // Double speed, counted from the frame after the transition.
        Assert.False(animator.HasFinished);
        host.Step(12);
        Assert.Equal("wave", animator.State.Name);
        Assert.Equal(["creak", "half", "bang"], events);

        animator.SetParameter("isOpen", false);
        host.Step();
        Assert.Equal("closed", animator.State.Name);
        var door = gate.FindChild("Door")!.Transform;
        var fadeStartX = door.LocalPosition.X;
        // The 0.2 s fade lasts 12 frames and "closed" holds the door at zero, so six frames leave
        // half of the starting X.
        host.Step(6);
        Assert.Equal((true, fadeStartX / 2), (fadeStartX > 0.1f, door.LocalPosition.X));
        host.Step(6);
        Assert.Equal(0, door.LocalPosition.X);

        animator.SetTrigger("break");
        host.Step();
        // Taking the transition consumes the trigger, so it reads false afterwards.
        Assert.Equal(("gone", false), (animator.State.Name, animator.GetBool("break")));
    }

    [Fact]
    public void Animator_can_be_advanced_before_it_is_in_a_scene()
    {
        var animator = Door();
        var gate = Gate(animator);
        animator.Play("open", normalizedTime: 0.5);
        Assert.Equal(1, Height(gate));
        // Playback began at 0.25 s, and 0.0625 s doubled adds 0.125 s: 0.375 / 0.5 * 2 = 1.5.
        animator.Advance(0.0625); // Double speed.
        Assert.Equal(1.5f, Height(gate), 0.0001f);
        animator.Advance(5); // A long frame passes through the remaining states.
        Assert.Equal("closed", animator.State.Name);
        // "creak" is missing because playback started after time 0. The wave events are filtered
        // out because their number is not under test.
        Assert.Equal(["half", "bang"], events.Where(name => name != "wave"));
    }

    private sealed class ChildObject : Component
    {
        protected internal override bool HasOwnObject => true;
    }

    private sealed class Light : Component
    {
        public float Power;
        protected internal override bool HasOwnObject => true;
    }
}
