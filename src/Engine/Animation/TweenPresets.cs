namespace Skirmish.Engine.Animation;

/// <summary>
/// Common effect tweens. Pop, pulse, punch, drop and shake are relative to the resting pose, so restarts cause no drift.
/// </summary>
public static class TweenPresets
{
    // Overshoots by about a third, then settles.
    private static readonly Curve overshoot = new(new CurveKey(0, 0, 0, 4), new CurveKey(0.55f, 1.35f), new CurveKey(1, 1));

    /// <summary>Scales up to the resting scale with a slight overshoot, as for a popup.</summary>
    public static ValueTween<float> PopIn(this Transform target, float from = 0.9f, double seconds = 0.2) =>
        ScaleFromRest(target, from, 1, seconds).Eased(overshoot.Evaluate);

    /// <summary>Scales up and down endlessly, as for a highlighted button.</summary>
    public static ValueTween<float> Pulse(this Transform target, float from = 0.9f, double seconds = 0.6) =>
        ScaleFromRest(target, from, 1, seconds).Looped(LoopMode.Yoyo);

    /// <summary>Scales up by a fraction of the resting scale and springs back.</summary>
    /// <param name="vibrato">Swings per second; there is always at least one.</param>
    /// <param name="elasticity">From 0 to 1: how far a swing goes below the resting scale.</param>
    public static ValueTween<float> PunchScale(
        this Transform target, float strength, double seconds, int vibrato = 10, float elasticity = 1)
    {
        var swings = Math.Max(1, (int)(vibrato * seconds));
        RestPose? restPose = null;
        return Tween.To(0, 1, seconds, progress =>
        {
            var decay = 1 - MathF.Floor(progress * swings) / swings;
            var offset = MathF.Sin(progress * swings * MathF.PI) * decay * strength;
            (restPose ??= RestPose.GetOrAdd(target)).SetScaleFactor(1 + (offset * strength < 0 ? offset * elasticity : offset));
        }).Eased(Ease.Linear).WithTarget(target);
    }

    /// <summary>Drops to the resting position from above and bounces. For a control the height is in canvas units.</summary>
    public static ValueTween<float> DropIn(this Transform target, float height = 300, double seconds = 0.4)
    {
        RestPose? restPose = null;
        return Tween.To(height, 0, seconds, offset => (restPose ??= RestPose.GetOrAdd(target)).SetOffset(offset * Vector3.UnitY))
            .Eased(Ease.OutBounce).WithTarget(target);
    }

    /// <summary>Shakes along x and y with decreasing amplitude.</summary>
    public static ValueTween<float> Shake(this Transform target, float distance, double seconds = 0.4)
    {
        const float frequency = 12;
        RestPose? restPose = null;
        return Tween.To(1, 0, seconds, strength =>
        {
            var angle = (1 - strength) * (float)seconds * frequency * MathF.Tau;
            var direction = new Vector3(MathF.Sin(angle), MathF.Sin(angle * 0.7f) / 2, 0);
            (restPose ??= RestPose.GetOrAdd(target)).SetOffset(strength * distance * direction);
        }).Eased(Ease.Linear).WithTarget(target);
    }

    /// <summary>Moves to a target, following it if it moves, along an arc with the given height at its midpoint.</summary>
    public static ValueTween<float> FlyTo(this Transform target, Transform destination, double seconds = 0.6, float height = 0)
    {
        var start = Vector3.Zero;
        return new ValueTween<float>(Interpolator.Floats, Begin, 1, seconds, Fly).Eased(Ease.InOutQuad).WithTarget(target);

        float Begin()
        {
            start = target.Position;
            return 0;
        }

        void Fly(float progress) => target.Position =
            Vector3.Lerp(start, destination.Position, progress) + MathF.Sin(progress * MathF.PI) * height * Vector3.UnitY;
    }

    /// <summary>Activates the object, and deactivates it after the duration.</summary>
    public static Tween ShowFor(this SceneObject target, double seconds) => new ActivationTween(target, seconds);

    private static ValueTween<float> ScaleFromRest(Transform target, float from, float to, double seconds)
    {
        RestPose? restPose = null;
        return Tween.To(from, to, seconds, factor => (restPose ??= RestPose.GetOrAdd(target)).SetScaleFactor(factor))
            .WithTarget(target);
    }
}
