/*
 * Creates tweens that read a transform property when they begin, interpolate it and write it back
 * through a setter. Setting the transform as target lets KillAll find the tween by the transform
 * or its scene object, and selects real time for UI unless that is set explicitly. Every setter
 * overwrites the whole property, so of two tweens running on the same property, the one applied
 * last in a frame wins.
 */
namespace Skirmish.Engine.Animation;

/// <summary>Tweens for transforms. Each is killed when its object is destroyed.</summary>
public static class TransformTweens
{
    /// <summary>
    /// The start is passed as a function, not a value, so a tween that waits in a sequence starts
    /// from wherever the object is by then.
    /// </summary>
    public static ValueTween<Vector3> MoveTo(this Transform transform, Vector3 position, double seconds) =>
        new ValueTween<Vector3>(Interpolator.Vectors3, () => transform.Position, position, seconds,
            value => transform.Position = value).WithTarget(transform);

    public static ValueTween<Vector3> MoveLocalTo(this Transform transform, Vector3 position, double seconds) =>
        new ValueTween<Vector3>(Interpolator.Vectors3, () => transform.LocalPosition, position, seconds,
            value => transform.LocalPosition = value).WithTarget(transform);

    /// <summary>Moves to a world position in parabolic jumps of the given height.</summary>
    public static Tween JumpTo(this Transform transform, Vector3 position, float height, int jumps, double seconds) =>
        new ValueTween<Vector3>(Jumps(height, jumps), () => transform.Position, position, seconds,
            value => transform.Position = value).Eased(Ease.Linear).WithTarget(transform);

    /// <summary>
    /// Linear easing gives all jumps the same duration; the arc itself comes from the interpolator.
    /// </summary>
    public static Tween JumpLocalTo(this Transform transform, Vector3 position, float height, int jumps, double seconds) =>
        new ValueTween<Vector3>(Jumps(height, jumps), () => transform.LocalPosition, position, seconds,
            value => transform.LocalPosition = value).Eased(Ease.Linear).WithTarget(transform);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, Vector3 scale, double seconds) =>
        new ValueTween<Vector3>(Interpolator.Vectors3, () => transform.LocalScale, scale, seconds,
            value => transform.LocalScale = value).WithTarget(transform);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, float scale, double seconds) =>
        transform.ScaleTo(new Vector3(scale), seconds);

    /// <summary>Rotates along the shortest arc to a world rotation.</summary>
    public static ValueTween<Quaternion> RotateTo(this Transform transform, Quaternion rotation, double seconds) =>
        new ValueTween<Quaternion>(Interpolator.Rotations, () => transform.Rotation, rotation, seconds,
            value => transform.Rotation = value).WithTarget(transform);

    /// <summary>Rotates along the shortest arc to a local rotation.</summary>
    public static ValueTween<Quaternion> RotateLocalTo(this Transform transform, Quaternion rotation, double seconds) =>
        new ValueTween<Quaternion>(Interpolator.Rotations, () => transform.LocalRotation, rotation, seconds,
            value => transform.LocalRotation = value).WithTarget(transform);

    /// <summary>Rotates around the world axes by pitch, yaw and roll in degrees; values beyond 360 give full turns.</summary>
    public static ValueTween<Vector3> RotateBy(this Transform transform, Vector3 angles, double seconds)
    {
        var start = Quaternion.Identity;
        // Interpolates angles instead of quaternions, because a slerp cannot express a full turn.
        // Each value is applied to the stored start rotation, so no error builds up over the
        // frames. The change stands on the left of the product, which turns around the world axes.
        return new ValueTween<Vector3>(Interpolator.Vectors3, Begin, angles, seconds,
            current => transform.Rotation = Rotations.FromEuler(current) * start).WithTarget(transform);

        Vector3 Begin()
        {
            // Stores the rotation at the moment the tween begins. The angles then count from zero,
            // so the first value leaves the object as it is.
            start = transform.Rotation;
            return Vector3.Zero;
        }
    }

    /// <summary>Rotates around the local axes by pitch, yaw and roll in degrees; values beyond 360 give full turns.</summary>
    public static ValueTween<Vector3> RotateLocalBy(this Transform transform, Vector3 angles, double seconds)
    {
        var start = Quaternion.Identity;
        // With the change on the right of the product, it turns around the object's own axes.
        return new ValueTween<Vector3>(Interpolator.Vectors3, Begin, angles, seconds,
            current => transform.LocalRotation = start * Rotations.FromEuler(current)).WithTarget(transform);

        Vector3 Begin()
        {
            start = transform.LocalRotation;
            return Vector3.Zero;
        }
    }

    private static Interpolator<Vector3> Jumps(float height, int jumps) => Interpolator.Vectors3 with
    {
        Lerp = (from, to, progress) =>
        {
            // The phase runs from 0 to 1 within each jump. With 2 jumps, progress 0.25 gives phase
            // 0.5 and progress 1 gives phase 0, so the move ends exactly at the target.
            var phase = (float)(progress * jumps % 1);
            // The factor 4 scales the parabola to peak at 1: phase 0.5 lifts by the full height,
            // phase 0.25 by three quarters of it.
            return Vector3.Lerp(from, to, (float)progress) + 4 * phase * (1 - phase) * height * Vector3.UnitY;
        },
    };
}
