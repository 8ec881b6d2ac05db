using System.Reactive.Subjects;

namespace Skirmish.Engine.Animation.Clips;

/// <summary>
/// An animation state machine: plays the current state's clip and follows transitions according to its parameters. Parameters and
/// states can be set while the object is inactive, but time advances only while it is active.
/// </summary>
public sealed class Animator : AnimationComponent
{
    /// <summary>As the source of a transition, matches every state.</summary>
    public const string AnyState = "*";

    private readonly AnimatorState[] states;
    private readonly ClipTween?[] clips;
    private readonly List<Transition> transitions = [];
    private readonly Dictionary<int, float> parameters = [];
    private readonly Subject<string> events = new();
    private int current;
    private double time, fade;

    /// <summary>The first state is the initial one.</summary>
    public Animator(params AnimatorState[] states)
    {
        if (states.Length == 0) throw new ArgumentException("An animator needs at least one state.", nameof(states));
        this.states = states;
        clips = new ClipTween?[states.Length];
        events.CompleteOnDestroy(this);
    }

    public AnimatorState State => states[current];

    /// <summary>Whether the current clip has reached its end; always false for a looping clip.</summary>
    public bool HasFinished => State.Clip is not { IsLooped: true } && time >= State.Length - Clock.Epsilon;

    /// <summary>Emits the name of each clip event that playback reaches.</summary>
    public IObservable<string> Events => events;

    /// <summary>
    /// Adds a transition. It is taken when all given criteria hold: the trigger is set, the condition is true, and the clip has
    /// played <paramref name="exitTime"/> times. Transitions are checked in the order added. The cross-fade is in seconds.
    /// </summary>
    public Animator AddTransition(
        string from, string to, string? trigger = null, Func<Animator, bool>? when = null, double? exitTime = null,
        double fade = 0)
    {
        transitions.Add(new Transition(from == AnyState ? null : IndexOf(from), IndexOf(to), trigger, when, exitTime, fade));
        return this;
    }

    /// <summary>An id that can be used instead of the parameter's name until the program ends.</summary>
    public static int GetParameterId(string parameter) => parameter.GetHashCode(StringComparison.Ordinal);

    public void SetParameter(string parameter, float value) => parameters[GetParameterId(parameter)] = value;
    public void SetParameter(string parameter, bool value) => SetParameter(GetParameterId(parameter), value);
    public void SetParameter(int parameter, bool value) => parameters[parameter] = value ? 1 : 0;

    public float GetFloat(string parameter) => parameters.GetValueOrDefault(GetParameterId(parameter));
    public bool GetBool(string parameter) => GetFloat(parameter) != 0;

    /// <summary>Sets a trigger. It stays set until a transition consumes it.</summary>
    public void SetTrigger(string trigger) => SetParameter(trigger, true);
    public void ResetTrigger(string trigger) => SetParameter(trigger, false);

    /// <summary>Enters a state immediately, at a normalized time of its clip.</summary>
    public void Play(string state, double normalizedTime = 0, double fade = 0)
    {
        Enter(IndexOf(state), fade);
        time = normalizedTime * State.Length;
        GetClipTween(current)?.Seek(time * State.Speed);
    }

    /// <summary>Advances time manually, even while the object is inactive. Zero seconds only evaluates the transitions.</summary>
    public void Advance(double seconds)
    {
        time += seconds;
        // A long frame may pass through several states; the limit prevents an endless cycle.
        for (var i = 0; i < states.Length && FindTransition() is { } transition; i++) TakeTransition(transition);
        ApplyClip();
    }

    internal override bool NeedsUpdate => IsRunning;

    internal override void Step(double seconds) => Advance(seconds);

    internal override void SetRegistered(Host host, bool isEnabled)
    {
        if (isEnabled) host.Animations.Add(this);
    }

    private Transition? FindTransition()
    {
        foreach (var transition in transitions)
            if (CanTake(transition)) return transition;
        return null;
    }

    // An any-state transition to the current state needs a trigger: a condition would restart the state every frame.
    private bool CanTake(Transition transition) =>
        (transition.From == current || transition.From == null && (transition.To != current || transition.Trigger != null))
        && (transition.Trigger == null || GetBool(transition.Trigger))
        && (transition.ExitTime == null || time >= transition.ExitTime * State.Length - Clock.Epsilon)
        && (transition.Condition == null || transition.Condition(this));

    private void TakeTransition(Transition transition)
    {
        // Time beyond the exit time carries over to the next state.
        var overflow = transition.ExitTime == null ? 0 : Math.Max(0, time - transition.ExitTime.Value * State.Length);
        time -= overflow;
        ApplyClip();
        if (transition.Trigger != null) ResetTrigger(transition.Trigger);
        Enter(transition.To, transition.FadeSeconds);
        time = overflow;
    }

    private void Enter(int state, double seconds)
    {
        current = state;
        time = 0;
        fade = seconds;
        var clip = GetClipTween(state);
        clip?.Reset();
        if (fade > 0) clip?.CaptureFadeStart();
    }

    private void ApplyClip()
    {
        if (GetClipTween(current) is not { } clip) return;
        var wasFading = clip.Weight < 1;
        clip.Weight = time < fade ? (float)(time / fade) : 1;
        if (clip.IsPlaying) clip.PlayTo(time * State.Speed);
        else if (wasFading) clip.Seek(time * State.Speed);
    }

    private ClipTween? GetClipTween(int state)
    {
        if (clips[state] != null || states[state].Clip is not { } clip) return clips[state];
        clips[state] = new ClipTween(clip, Object, events.OnNext);
        clips[state]!.MarkNested();
        return clips[state];
    }

    private int IndexOf(string state)
    {
        var index = Array.FindIndex(states, candidate => candidate.Name == state);
        if (index >= 0) return index;
        throw new ArgumentException($"{(IsAttached ? Object.Path : "The animator")} has no state \"{state}\".");
    }

    private sealed record Transition(
        int? From, int To, string? Trigger, Func<Animator, bool>? Condition, double? ExitTime, double FadeSeconds);
}
