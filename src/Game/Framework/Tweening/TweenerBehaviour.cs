namespace Skirmish.Framework.Tweening;

/// <summary>Tweens from a start value to an end value.</summary>
public abstract class TweenerBehaviour<T> : BaseTweenerBehaviour
{
    public T startValue = default!, endValue = default!;

    /// <summary>In seconds. The delay repeats on every loop.</summary>
    public float duration, delay;

    /// <summary>If true, loops forever; otherwise plays <see cref="loopsCount"/> times.</summary>
    public bool isLoop = true;
    public int loopsCount;
    public LoopMode loopType = LoopMode.Yoyo;
    public Curve animationCurve = new();

    public override Tween Animate()
    {
        ResetValues();
        Tweener?.Kill();
        return Tweener = Build().Looped(loopType, isLoop ? Tween.InfiniteLoops : Math.Max(loopsCount, 1)).WithTarget(this);
    }

    public virtual Tween Animate(T start, T end)
    {
        (startValue, endValue) = (start, end);
        return Animate();
    }

    /// <summary>Creates the tween for a single loop.</summary>
    protected abstract Tween Build();

    protected Sequence AfterDelay(Tween tween) => new Sequence().ThenWait(delay).Then(tween.Eased(animationCurve.Evaluate));
}
