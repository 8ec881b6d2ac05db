namespace Skirmish.Framework.Tweening;

/// A motion from one value to another.
public abstract class TweenerBehaviour<T> : BaseTweenerBehaviour
{
    public T startValue = default!, endValue = default!;

    /// Seconds. The delay belongs to every loop.
    public float duration, delay;

    /// Without end, or else as often as counted.
    public bool isLoop = true;
    public int loopsCount;
    public Loop loopType = Loop.Yoyo;
    public Curve animationCurve = new();

    public override Tween Animate()
    {
        ResetValues();
        Tweener?.Kill();
        return Tweener = Build().Looped(loopType, isLoop ? Tween.Endless : Math.Max(loopsCount, 1)).On(this);
    }

    public virtual Tween Animate(T start, T end)
    {
        (startValue, endValue) = (start, end);
        return Animate();
    }

    /// What one loop is made of.
    protected abstract Tween Build();

    protected Sequence AfterDelay(Tween motion) => new Sequence().Pause(delay).Then(motion.Eased(animationCurve.At));
}
