namespace Skirmish.Engine.Animation;

/// How a tween goes, said right where it is made.
public static class TweenSettings
{
    /// One of the functions of `Ease`, a curve's `At`, or any other way from 0 to 1.
    public static T Eased<T>(this T tween, Func<float, float> ease) where T : Tween
    {
        tween.Easing = ease;
        return tween;
    }

    /// Waits before it moves, if wanted before each loop.
    public static T After<T>(this T tween, double seconds, bool eachLoop = false) where T : Tween
    {
        tween.Delay = seconds;
        tween.DelaysEachLoop = eachLoop;
        return tween;
    }

    public static T Looped<T>(this T tween, Loop kind = Loop.Restart, int times = Tween.Endless) where T : Tween
    {
        if (times < 1) throw new ArgumentOutOfRangeException(nameof(times), "A tween plays at least once.");
        tween.LoopKind = kind;
        tween.Loops = times;
        return tween;
    }

    /// Goes on while the battle is paused.
    public static T InRealTime<T>(this T tween) where T : Tween
    {
        tween.IsInRealTime = true;
        return tween;
    }

    /// Stops and speeds up with the battle.
    public static T InGameTime<T>(this T tween) where T : Tween
    {
        tween.IsInRealTime = false;
        return tween;
    }

    /// Belongs to a component, an object or anything else: it can be killed by that, and ends with it.
    public static T On<T>(this T tween, object target) where T : Tween
    {
        tween.Target = target;
        return tween;
    }

    /// Called at the end of each loop.
    public static T WhenLooped<T>(this T tween, Action call) where T : Tween
    {
        tween.LoopCall += call;
        return tween;
    }

    /// Called at the end, unless the tween was killed.
    public static T WhenDone<T>(this T tween, Action call) where T : Tween
    {
        tween.DoneCall += call;
        return tween;
    }
}
