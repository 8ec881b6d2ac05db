namespace Skirmish.Framework.Tweening;

public enum RotateMode
{
    /// The shortest way.
    Fast,

    /// By the angles as they are written, whole turns included.
    FastBeyond360,

    /// The end value is a turn about the axes of the world, or about the object's own.
    WorldAxisAdd,
    LocalAxisAdd,
}

/// Turns by pitch, yaw and roll in degrees.
public sealed class RotationTweener : TweenerBehaviour<Vector3>
{
    public bool isWorld;
    public RotateMode rotateMode;

    public override void ResetValues() => Transform.LocalAngles = startValue;

    protected override Tween Build() => AfterDelay(rotateMode switch
    {
        RotateMode.WorldAxisAdd => Transform.TurnBy(endValue, duration),
        RotateMode.LocalAxisAdd => Transform.TurnLocalBy(endValue, duration),
        RotateMode.FastBeyond360 when isWorld => Tween.To(Transform.Angles, endValue, duration, angles => Transform.Angles = angles),
        RotateMode.FastBeyond360 => Tween.To(startValue, endValue, duration, angles => Transform.LocalAngles = angles),
        _ when isWorld => Transform.TurnTo(Rotations.FromAngles(endValue), duration),
        _ => Transform.TurnLocalTo(Rotations.FromAngles(endValue), duration),
    });
}
