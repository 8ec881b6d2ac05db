namespace Skirmish.Engine.Animation;

/// Plays a clip on an object and tells its events.
public sealed class ClipTween : Tween
{
    private readonly Clip clip;
    private readonly SceneObject root;
    private readonly Action<string>? tell;
    private BoundClip? bound;
    private double told = -1;
    private int toldLoop;

    public ClipTween(Clip clip, SceneObject root, Action<string>? tell = null)
    {
        (this.clip, this.root, this.tell) = (clip, root, tell);
        Target = root;
        if (clip.IsLooped) Loops = Endless;
    }

    public override double Duration => clip.Length;

    /// How much of the clip is seen; the rest is what was there when `Hold` was called.
    internal float Weight { get; set; } = 1;

    private BoundClip Bound => bound ??= clip.On(root);

    internal void Hold() => Bound.Hold();

    protected override void Begin() => told = -1;

    protected override void Show(double part)
    {
        var time = part * Duration;
        Bound.Sample(time, Weight);

        var since = LoopNumber == toldLoop ? told : -1;
        (told, toldLoop) = (IsSeeking && time == 0 ? -1 : time, LoopNumber);
        if (IsSeeking || tell == null) return;
        foreach (var happening in clip.Events)
            if (happening.Time > since && happening.Time <= time) tell(happening.Name);
    }
}
