/*
 * Plays an animation clip as a tween by turning each progress into a clip time, posing the bound
 * objects and then raising the events passed on the way. Binding waits until the first fade
 * capture or sample needs it.
 */
namespace Skirmish.Engine.Animation.Clips;

/// <summary>Plays a clip on an object and raises its events.</summary>
public sealed class ClipTween : Tween
{
    private readonly AnimationClip clip;
    private readonly SceneObject root;
    private readonly Action<string>? onEvent;
    private BoundClip? bound;
    private double lastEventTime = -1;
    private int lastEventLoop;

    public ClipTween(AnimationClip clip, SceneObject root, Action<string>? onEvent = null)
    {
        this.clip = clip;
        this.root = root;
        this.onEvent = onEvent;
        Target = root;
        if (clip.IsLooped) Loops = InfiniteLoops;
    }

    public override double Duration => clip.Length;

    /// <summary>Blend weight of the clip against the values saved by <see cref="CaptureFadeStart"/>, from 0 to 1.</summary>
    internal float Weight { get; set; } = 1;

    private BoundClip Bound => bound ??= clip.Bind(root);

    internal void CaptureFadeStart() => Bound.CaptureFadeStart();

    protected override void OnBegin() => lastEventTime = -1;

    protected override void Apply(double progress)
    {
        var time = progress * Duration;
        Bound.Sample(time, Weight);

        // A new loop counts from -1, so an event at time 0 fires again. Going from 0.2 to 0.5
        // within a loop raises events in (0.2, 0.5].
        var since = LoopIndex == lastEventLoop ? lastEventTime : -1;
        (lastEventTime, lastEventLoop) = (IsSeeking && time == 0 ? -1 : time, LoopIndex);
        if (IsSeeking || onEvent == null) return;
        foreach (var clipEvent in clip.Events)
            if (clipEvent.Time > since && clipEvent.Time <= time) onEvent(clipEvent.Name);
    }
}
