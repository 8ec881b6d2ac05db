/*
 * Drives child tweens from one playback position, which is this tween's progress times the total
 * length. Children stay sorted by start time, and both playing and seeking rely on that order.
 * Moving forward plays the children with their callbacks, while seeking or moving backward within
 * a loop repositions them silently. A new loop first rewinds or resets them.
 */
namespace Skirmish.Engine.Animation;

/// <summary>Plays several tweens, in series or in parallel, as one tween.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(double Start, Tween Tween)> children = [];
    private double length, lastStart, position;
    private int loop;

    public override double Duration => length;

    internal override bool TargetsUi => base.TargetsUi || children.Exists(static child => child.Tween.TargetsUi);

    /// <summary>Appends a tween after the end of all previous ones.</summary>
    public Sequence Then(Tween next) => Insert(length, next);

    /// <summary>Adds a tween that starts together with the one added last, which may be a pause.</summary>
    public Sequence Join(Tween other) => Insert(lastStart, other);

    public Sequence ThenWait(double seconds) => Then(Wait(seconds));

    public Sequence ThenCall(Action callback) => Then(Wait(0).OnComplete(callback));

    /// <summary>
    /// Places the tween after others with the same start: with starts 0, 1, 1 and 3, a new start of
    /// 1 goes to index 3.
    /// </summary>
    public Sequence Insert(double start, Tween tween)
    {
        // Its infinite duration would make the length infinite, and no position could be derived
        // from progress.
        if (tween.Loops == InfiniteLoops) throw new InvalidOperationException("An endless tween cannot be added to a sequence.");
        tween.MarkNested();
        children.Insert(children.FindLastIndex(child => child.Start <= start) + 1, (start, tween));
        lastStart = start;
        // A joined tween may outlast the others: 2 seconds joined by 3 gives a length of 3, where
        // the next Then begins.
        length = Math.Max(length, start + tween.TotalDuration);
        return this;
    }

    internal override void ForEachWithTarget(object target, Action<Tween> action)
    {
        base.ForEachWithTarget(target, action);
        // Indexed, because an action such as Kill can run callbacks that add children, which would
        // break a foreach.
        for (var i = 0; i < children.Count; i++) children[i].Tween.ForEachWithTarget(target, action);
    }

    internal override void Reset()
    {
        base.Reset();
        position = loop = 0;
        foreach (var (_, tween) in children) tween.Reset();
    }

    protected override void Apply(double progress)
    {
        var previousPosition = position;
        position = progress * length;
        // A Yoyo loop continues from where the last one ended, so its children must not be
        // rewound.
        var isNewLoop = loop != LoopIndex && LoopMode != LoopMode.Yoyo;
        loop = LoopIndex;

        // PlayTo only runs forward, so a position that falls back, through Yoyo or an overshooting
        // easing, needs a seek.
        if (IsSeeking || position < previousPosition && !isNewLoop) SeekChildren();
        else
        {
            if (isNewLoop) BeginLoop();
            PlayChildren();
        }
    }

    private protected override void OnKilled()
    {
        foreach (var (_, tween) in children) tween.Kill();
    }

    /// <summary>
    /// A child that has ended ignores PlayTo, so it is not played twice.
    /// </summary>
    private void PlayChildren()
    {
        // Indexed loop, because callbacks may add tweens.
        for (var i = 0; i < children.Count && children[i].Start <= position + Clock.Epsilon; i++)
            children[i].Tween.PlayTo(position - children[i].Start);
    }

    // Rewinds in reverse order, so that the earliest tween's start value is applied last.
    private void SeekChildren()
    {
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i].Start > position) children[i].Tween.Rewind();
        for (var i = 0; i < children.Count && children[i].Start <= position; i++)
            children[i].Tween.Seek(position - children[i].Start);
    }

    private void BeginLoop()
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            // Reset makes a child read its start value anew and continue from where it ended;
            // Rewind returns it to the old start.
            if (LoopMode == LoopMode.Incremental) children[i].Tween.Reset();
            else children[i].Tween.Rewind();
        }
    }
}
