namespace Skirmish.Engine.Animation;

/// Takes a value from a start to an end.
public sealed class ValueTween<T> : Tween
{
    private readonly Blend<T> blend;
    private readonly Action<T> set;
    private Func<T>? read;
    private T from, goal, to;
    private bool isRelative;

    /// From a given start, which already shows during a delay.
    public ValueTween(Blend<T> blend, T from, T to, double seconds, Action<T> set)
    {
        this.blend = blend;
        this.set = set;
        this.from = from;
        this.to = goal = to;
        Easing = Ease.Smooth;
        Duration = seconds >= 0 ? seconds : throw new ArgumentOutOfRangeException(nameof(seconds), "Time has no way back.");
    }

    /// From whatever the value is when the movement begins.
    public ValueTween(Blend<T> blend, Func<T> read, T to, double seconds, Action<T> set) : this(blend, to, to, seconds, set) =>
        this.read = read;

    public override double Duration { get; }

    private protected override bool ShowsStart => read == null;

    /// Begins at this value, wherever the thing is.
    public ValueTween<T> From(T start)
    {
        from = start;
        read = null;
        return this;
    }

    /// Takes the end as a distance from the start.
    public ValueTween<T> Relative()
    {
        isRelative = true;
        return this;
    }

    /// Goes between other values from now on, in the same time. Meant for the moment when a loop has ended.
    public void Change(T newFrom, T newTo)
    {
        from = newFrom;
        to = goal = newTo;
        read = null;
        isRelative = false;
    }

    protected override void Begin()
    {
        if (read != null) from = read();
        to = isRelative ? blend.Add(from, goal) : goal;
    }

    protected override void Show(double part)
    {
        if (LoopKind == Loop.Onward) part += LoopNumber;
        set(part == 0 ? from : part == 1 ? to : blend.Mix(from, to, part));
    }
}
