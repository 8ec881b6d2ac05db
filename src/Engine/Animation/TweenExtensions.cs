namespace Skirmish.Engine.Animation;

/// <summary>Fluent settings for a tween, to be chained onto its creation.</summary>
public static class TweenExtensions
{
    /// <summary>
    /// Sets the easing: an <see cref="Ease"/> function, <see cref="Curve.Evaluate"/>, or any function of progress from 0 to 1.
    /// </summary>
    public static T Eased<T>(this T tween, Func<float, float> ease) where T : Tween
    {
        tween.Easing = ease;
        return tween;
    }

    /// <summary>Delays the start, or optionally every loop.</summary>
    public static T Delayed<T>(this T tween, double seconds, bool eachLoop = false) where T : Tween
    {
        tween.Delay = seconds;
        tween.DelaysEachLoop = eachLoop;
        return tween;
    }

    public static T Looped<T>(this T tween, LoopMode kind = LoopMode.Restart, int times = Tween.InfiniteLoops) where T : Tween
    {
        if (times < 1) throw new ArgumentOutOfRangeException(nameof(times), "The loop count must be at least 1.");
        tween.LoopMode = kind;
        tween.Loops = times;
        return tween;
    }

    /// <summary>Keeps playing while the game is paused.</summary>
    public static T InRealTime<T>(this T tween) where T : Tween
    {
        tween.UsesRealTime = true;
        return tween;
    }

    /// <summary>Pauses and scales with game time.</summary>
    public static T InGameTime<T>(this T tween) where T : Tween
    {
        tween.UsesRealTime = false;
        return tween;
    }

    /// <summary>
    /// Sets the target for <see cref="Tween.KillAll"/>. Destroying a target component or object kills the tween.
    /// </summary>
    public static T WithTarget<T>(this T tween, object target) where T : Tween
    {
        tween.Target = target;
        return tween;
    }

    /// <summary>Adds a callback for the end of each loop.</summary>
    public static T OnLoop<T>(this T tween, Action callback) where T : Tween
    {
        tween.LoopCallback += callback;
        return tween;
    }

    /// <summary>Adds a completion callback. It does not run if the tween is killed.</summary>
    public static T OnComplete<T>(this T tween, Action callback) where T : Tween
    {
        tween.CompletionCallback += callback;
        return tween;
    }

    /// <summary>Adds a callback for when the tween ends in any way: killed, or after its completion callback.</summary>
    public static T OnKill<T>(this T tween, Action callback) where T : Tween
    {
        tween.KillCallback += callback;
        return tween;
    }

    /// <summary>Holds the tween until <see cref="Tween.Play"/>.</summary>
    public static T Paused<T>(this T tween) where T : Tween
    {
        tween.IsPaused = true;
        return tween;
    }
}
