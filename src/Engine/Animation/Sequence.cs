namespace Skirmish.Engine.Animation;

/// <summary>Plays several tweens, in series or in parallel, as one tween.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(double Start, Tween Tween)> children = [];
    private double length, lastStart, position;
    private int loop;

    public override double Duration => length;

    internal override bool IsOnCanvas => base.IsOnCanvas || children.Exists(static child => child.Tween.IsOnCanvas);

    /// <summary>Appends a tween after the end of all previous ones.</summary>
    public Sequence Then(Tween next) => Insert(length, next);

    /// <summary>Adds a tween that starts together with the one added last, which may be a pause.</summary>
    public Sequence Join(Tween other) => Insert(lastStart, other);

    public Sequence Pause(double seconds) => Then(Wait(seconds));

    public Sequence Call(Action callback) => Then(Wait(0).WhenDone(callback));

    public Sequence Insert(double start, Tween tween)
    {
        if (tween.Loops == Endless) throw new InvalidOperationException("An endless tween cannot be added to a sequence.");
        tween.BecomePart();
        children.Insert(children.FindLastIndex(child => child.Start <= start) + 1, (start, tween));
        lastStart = start;
        length = Math.Max(length, start + tween.Length);
        return this;
    }

    internal override void ForEachOf(object target, Action<Tween> action)
    {
        base.ForEachOf(target, action);
        for (var i = 0; i < children.Count; i++) children[i].Tween.ForEachOf(target, action);
    }

    internal override void Renew()
    {
        base.Renew();
        position = loop = 0;
        foreach (var (_, tween) in children) tween.Renew();
    }

    protected override void Show(double progress)
    {
        var previousPosition = position;
        position = progress * length;
        var isNewLoop = loop != LoopNumber && LoopKind != Loop.Yoyo;
        loop = LoopNumber;

        if (IsSeeking || position < previousPosition && !isNewLoop) SeekChildren();
        else
        {
            if (isNewLoop) BeginLoop();
            PlayChildren();
        }
    }

    private protected override void Killed()
    {
        foreach (var (_, tween) in children) tween.Kill();
    }

    private void PlayChildren()
    {
        // Indexed loop, because callbacks may add tweens.
        for (var i = 0; i < children.Count && children[i].Start <= position + Clock.Hair; i++)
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
            if (LoopKind == Loop.Onward) children[i].Tween.Renew();
            else children[i].Tween.Rewind();
        }
    }
}
