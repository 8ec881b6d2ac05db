using System.Reactive.Subjects;

namespace Skirmish.Engine.Animation;

/// Moves its object by the clips of states, and goes from state to state as its parameters say. Parameters can be set
/// and states be entered before the object was ever active; time passes while it is.
public sealed class Animator : Animated
{
    /// Stands for every state where a way begins.
    public const string Any = "*";

    private readonly AnimatorState[] states;
    private readonly ClipTween?[] clips;
    private readonly List<Way> ways = [];
    private readonly Dictionary<string, float> parameters = [];
    private readonly Subject<string> events = new();
    private int current;
    private double time, fade;

    /// It begins in the first state.
    public Animator(params AnimatorState[] states)
    {
        if (states.Length == 0) throw new ArgumentException("An animator needs a state.", nameof(states));
        this.states = states;
        clips = new ClipTween?[states.Length];
        events.CompleteOnDestroy(this);
    }

    public AnimatorState State => states[current];

    /// How often the state's clip has been played: 0.5 is the middle of the first time.
    public double Part => State.Length > 0 ? time / State.Length : 1;

    /// Whether the state has shown all that it has. One that loops never has.
    public bool HasFinished => State.Clip is not { IsLooped: true } && time >= State.Length - Clock.Hair;

    /// The names of the events that the clips come to.
    public IObservable<string> Events => events;

    /// A way to another state. It is taken when everything that is given is true: the trigger was pulled, the condition
    /// holds, and the clip has been played so many times. The ways are asked in the order of adding.
    public Animator Leads(
        string from, string to, string? on = null, Func<Animator, bool>? when = null, double? after = null, double fade = 0)
    {
        ways.Add(new Way(from == Any ? null : IndexOf(from), IndexOf(to), on, when, after, fade));
        return this;
    }

    public void Set(string parameter, float value) => parameters[parameter] = value;
    public void Set(string parameter, bool value) => parameters[parameter] = value ? 1 : 0;

    public float Get(string parameter) => parameters.GetValueOrDefault(parameter);
    public bool Is(string parameter) => Get(parameter) != 0;

    /// Pulls a trigger; it stays pulled until a way is taken on it.
    public void Trigger(string trigger) => Set(trigger, true);
    public void Release(string trigger) => Set(trigger, false);

    /// Enters a state at once, at a part of its clip.
    public void Jump(string state, double part = 0, double fade = 0)
    {
        Enter(IndexOf(state), fade);
        time = part * State.Length;
        ClipOf(current)?.Seek(time * State.Speed);
    }

    /// Lets time pass by hand, also while the object sleeps. No time at all lets it act on its parameters.
    public void Advance(double seconds)
    {
        time += seconds;
        // A long frame may lead through several states, but not in circles.
        for (var i = 0; i < states.Length && OpenWay() is { } way; i++) Take(way);
        Show();
    }

    internal override bool IsMoving => IsRunning;

    internal override void Step(double seconds) => Advance(seconds);

    internal override void Register(Host host, bool isOn)
    {
        if (isOn) host.Animations.Add(this);
    }

    private Way? OpenWay()
    {
        foreach (var way in ways)
            if (IsOpen(way)) return way;
        return null;
    }

    // From any state to the present one leads only a trigger: a condition would never let it rest.
    private bool IsOpen(Way way) =>
        (way.From == current || way.From == null && (way.To != current || way.Trigger != null))
        && (way.Trigger == null || Is(way.Trigger))
        && (way.After == null || time >= way.After * State.Length - Clock.Hair)
        && (way.Condition == null || way.Condition(this));

    private void Take(Way way)
    {
        // What is left of the frame belongs to the next state.
        var rest = way.After == null ? 0 : Math.Max(0, time - way.After.Value * State.Length);
        time -= rest;
        Show();
        if (way.Trigger != null) Release(way.Trigger);
        Enter(way.To, way.Fade);
        time = rest;
    }

    private void Enter(int state, double seconds)
    {
        (current, time, fade) = (state, 0, seconds);
        var clip = ClipOf(state);
        clip?.Renew();
        if (fade > 0) clip?.Hold();
    }

    private void Show()
    {
        if (ClipOf(current) is not { } clip) return;
        var wasFading = clip.Weight < 1;
        clip.Weight = time < fade ? (float)(time / fade) : 1;
        if (clip.IsPlaying) clip.PlayTo(time * State.Speed);
        else if (wasFading) clip.Seek(time * State.Speed);
    }

    private ClipTween? ClipOf(int state)
    {
        if (clips[state] != null || states[state].Clip is not { } clip) return clips[state];
        clips[state] = new ClipTween(clip, Object, events.OnNext);
        clips[state]!.BecomePart();
        return clips[state];
    }

    private int IndexOf(string state)
    {
        var index = Array.FindIndex(states, known => known.Name == state);
        return index >= 0 ? index : throw new ArgumentException($"{(HasObject ? Object.Path : "The animator")} has no state \"{state}\".");
    }

    private sealed record Way(int? From, int To, string? Trigger, Func<Animator, bool>? Condition, double? After, double Fade);
}
