namespace Skirmish.Engine.Animation;

/// <summary>Tweens for transforms. Each is killed when its object is destroyed.</summary>
public static class TransformTweens
{
    public static ValueTween<Vector3> MoveTo(this Transform transform, Vector3 position, double seconds) =>
        new ValueTween<Vector3>(Blend.Vectors3, () => transform.Position, position, seconds,
            value => transform.Position = value).On(transform);

    public static ValueTween<Vector3> MoveLocalTo(this Transform transform, Vector3 position, double seconds) =>
        new ValueTween<Vector3>(Blend.Vectors3, () => transform.LocalPosition, position, seconds,
            value => transform.LocalPosition = value).On(transform);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, Vector3 scale, double seconds) =>
        new ValueTween<Vector3>(Blend.Vectors3, () => transform.LocalScale, scale, seconds,
            value => transform.LocalScale = value).On(transform);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, float scale, double seconds) =>
        transform.ScaleTo(new Vector3(scale), seconds);

    /// <summary>Rotates along the shortest arc to a world rotation.</summary>
    public static ValueTween<Quaternion> TurnTo(this Transform transform, Quaternion rotation, double seconds) =>
        new ValueTween<Quaternion>(Blend.Rotations, () => transform.Rotation, rotation, seconds,
            value => transform.Rotation = value).On(transform);

    /// <summary>Rotates along the shortest arc to a local rotation.</summary>
    public static ValueTween<Quaternion> TurnLocalTo(this Transform transform, Quaternion rotation, double seconds) =>
        new ValueTween<Quaternion>(Blend.Rotations, () => transform.LocalRotation, rotation, seconds,
            value => transform.LocalRotation = value).On(transform);

    /// <summary>Rotates around the world axes by pitch, yaw and roll in degrees; values beyond 360 give full turns.</summary>
    public static ValueTween<Vector3> TurnBy(this Transform transform, Vector3 angles, double seconds)
    {
        var start = Quaternion.Identity;
        return new ValueTween<Vector3>(Blend.Vectors3, Begin, angles, seconds,
            current => transform.Rotation = Rotations.FromAngles(current) * start).On(transform);

        Vector3 Begin()
        {
            start = transform.Rotation;
            return Vector3.Zero;
        }
    }

    /// <summary>Rotates around the local axes by pitch, yaw and roll in degrees; values beyond 360 give full turns.</summary>
    public static ValueTween<Vector3> TurnLocalBy(this Transform transform, Vector3 angles, double seconds)
    {
        var start = Quaternion.Identity;
        return new ValueTween<Vector3>(Blend.Vectors3, Begin, angles, seconds,
            current => transform.LocalRotation = start * Rotations.FromAngles(current)).On(transform);

        Vector3 Begin()
        {
            start = transform.LocalRotation;
            return Vector3.Zero;
        }
    }
}
