namespace Skirmish.Engine.Animation;

/// <summary>Interpolates a value from a start to an end.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Interpolator<T> blend;
    private readonly Action<T> set;
    private Func<T>? get;
    private T from, requestedEnd, to;
    private bool isRelative;

    /// <summary>Starts from a fixed value, which is also applied during a delay.</summary>
    public ValueTween(Interpolator<T> blend, T from, T to, double seconds, Action<T> set)
    {
        this.blend = blend;
        this.set = set;
        this.from = from;
        this.to = requestedEnd = to;
        Easing = Ease.Smooth;
        Duration = seconds >= 0 ? seconds : throw new ArgumentOutOfRangeException(nameof(seconds), "Negative duration.");
    }

    /// <summary>Starts from the value that the getter returns once the delay is over.</summary>
    public ValueTween(Interpolator<T> blend, Func<T> get, T to, double seconds, Action<T> set)
        : this(blend, to, to, seconds, set) => this.get = get;

    public override double Duration { get; }

    private protected override bool AppliesStartDuringDelay => get == null;

    /// <summary>Starts from this value instead of the current one.</summary>
    public ValueTween<T> From(T start)
    {
        from = start;
        get = null;
        return this;
    }

    /// <summary>Treats the end value as an offset from the start.</summary>
    public ValueTween<T> Relative()
    {
        isRelative = true;
        return this;
    }

    /// <summary>Replaces the start and end values and keeps the timing. Intended for a loop callback.</summary>
    public void SetRange(T newFrom, T newTo)
    {
        from = newFrom;
        to = requestedEnd = newTo;
        get = null;
        isRelative = false;
    }

    protected override void OnBegin()
    {
        if (get != null) from = get();
        to = isRelative ? blend.Add(from, requestedEnd) : requestedEnd;
    }

    protected override void Apply(double progress)
    {
        if (LoopMode == LoopMode.Incremental) progress += LoopIndex;
        set(progress == 0 ? from : progress == 1 ? to : blend.Lerp(from, to, progress));
    }
}
