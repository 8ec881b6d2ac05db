namespace Skirmish.Framework.Tweening;

public enum RotateMode
{
    /// <summary>Takes the shortest arc.</summary>
    Fast,

    /// <summary>Interpolates the Euler angles directly, allowing more than a full turn.</summary>
    FastBeyond360,

    /// <summary>Adds the end value as a rotation about the world axes; <see cref="LocalAxisAdd"/> uses the local axes.</summary>
    WorldAxisAdd,
    LocalAxisAdd,
}

/// <summary>Tweens the rotation. Values are pitch, yaw and roll in degrees.</summary>
public sealed class RotationTweener : TweenerBehaviour<Vector3>
{
    public bool isWorld;
    public RotateMode rotateMode;

    public override void ResetValues() => Transform.LocalEulerAngles = startValue;

    protected override Tween Build() => AfterDelay(rotateMode switch
    {
        RotateMode.WorldAxisAdd => Transform.RotateBy(endValue, duration),
        RotateMode.LocalAxisAdd => Transform.RotateLocalBy(endValue, duration),
        RotateMode.FastBeyond360 when isWorld =>
            Tween.To(Transform.EulerAngles, endValue, duration, angles => Transform.EulerAngles = angles),
        RotateMode.FastBeyond360 => Tween.To(startValue, endValue, duration, angles => Transform.LocalEulerAngles = angles),
        _ when isWorld => Transform.RotateTo(Rotations.FromEuler(endValue), duration),
        _ => Transform.RotateLocalTo(Rotations.FromEuler(endValue), duration),
    });
}
