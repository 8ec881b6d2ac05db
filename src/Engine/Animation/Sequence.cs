namespace Skirmish.Engine.Animation;

/// Tweens one after another and side by side, played as one.
public sealed class Sequence : Tween
{
    private readonly List<(double Start, Tween Tween)> parts = [];
    private double length, lastStart, position;
    private int loop;

    public override double Duration => length;

    internal override bool IsOnCanvas => base.IsOnCanvas || parts.Exists(static part => part.Tween.IsOnCanvas);

    /// Goes on with this when all before it has ended.
    public Sequence Then(Tween next) => Insert(length, next);

    /// Begins together with what was added last, a pause included.
    public Sequence Join(Tween other) => Insert(lastStart, other);

    public Sequence Pause(double seconds) => Then(Wait(seconds));

    public Sequence Call(Action call) => Then(Wait(0).WhenDone(call));

    public Sequence Insert(double start, Tween tween)
    {
        if (tween.Loops == Endless) throw new InvalidOperationException("What is endless cannot be part of a sequence.");
        tween.BecomePart();
        parts.Insert(parts.FindLastIndex(part => part.Start <= start) + 1, (start, tween));
        lastStart = start;
        length = Math.Max(length, start + tween.Length);
        return this;
    }

    internal override void ForEachOf(object target, Action<Tween> what)
    {
        base.ForEachOf(target, what);
        for (var i = 0; i < parts.Count; i++) parts[i].Tween.ForEachOf(target, what);
    }

    internal override void Renew()
    {
        base.Renew();
        position = loop = 0;
        foreach (var (_, tween) in parts) tween.Renew();
    }

    protected override void Show(double part)
    {
        var before = position;
        position = part * length;
        var isNewLoop = loop != LoopNumber && LoopKind != Loop.Yoyo;
        loop = LoopNumber;

        if (IsSeeking || position < before && !isNewLoop) SeekParts();
        else
        {
            if (isNewLoop) BeginLoop();
            PlayParts();
        }
    }

    private protected override void Killed()
    {
        foreach (var (_, tween) in parts) tween.Kill();
    }

    private void PlayParts()
    {
        // Callbacks may add parts.
        for (var i = 0; i < parts.Count && parts[i].Start <= position + Clock.Hair; i++)
            parts[i].Tween.PlayTo(position - parts[i].Start);
    }

    // What comes later goes back first, so that each finds things as it left them.
    private void SeekParts()
    {
        for (var i = parts.Count - 1; i >= 0; i--)
            if (parts[i].Start > position) parts[i].Tween.Rewind();
        for (var i = 0; i < parts.Count && parts[i].Start <= position; i++)
            parts[i].Tween.Seek(position - parts[i].Start);
    }

    private void BeginLoop()
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            if (LoopKind == Loop.Onward) parts[i].Tween.Renew();
            else parts[i].Tween.Rewind();
        }
    }
}
