namespace Skirmish.Engine.Animation;

/// Movements of things in a scene. Each ends with its thing.
public static class TransformTweens
{
    public static ValueTween<Vector3> MoveTo(this Transform thing, Vector3 position, double seconds) =>
        new ValueTween<Vector3>(Blend.Vectors3, () => thing.Position, position, seconds, value => thing.Position = value).On(thing);

    /// Relative to the parent.
    public static ValueTween<Vector3> MoveLocalTo(this Transform thing, Vector3 position, double seconds) =>
        new ValueTween<Vector3>(Blend.Vectors3, () => thing.LocalPosition, position, seconds, value => thing.LocalPosition = value)
            .On(thing);

    public static ValueTween<Vector3> ScaleTo(this Transform thing, Vector3 scale, double seconds) =>
        new ValueTween<Vector3>(Blend.Vectors3, () => thing.LocalScale, scale, seconds, value => thing.LocalScale = value).On(thing);

    public static ValueTween<Vector3> ScaleTo(this Transform thing, float scale, double seconds) =>
        thing.ScaleTo(new Vector3(scale), seconds);

    /// The shortest way to a rotation in the world.
    public static ValueTween<Quaternion> TurnTo(this Transform thing, Quaternion rotation, double seconds) =>
        new ValueTween<Quaternion>(Blend.Rotations, () => thing.Rotation, rotation, seconds, value => thing.Rotation = value).On(thing);

    /// The shortest way to a rotation relative to the parent.
    public static ValueTween<Quaternion> TurnLocalTo(this Transform thing, Quaternion rotation, double seconds) =>
        new ValueTween<Quaternion>(Blend.Rotations, () => thing.LocalRotation, rotation, seconds, value => thing.LocalRotation = value)
            .On(thing);

    /// Turns about the world's axes by pitch, yaw and roll in degrees, whole turns included.
    public static ValueTween<Vector3> TurnBy(this Transform thing, Vector3 angles, double seconds)
    {
        var start = Quaternion.Identity;
        return new ValueTween<Vector3>(Blend.Vectors3, Begin, angles, seconds,
            turned => thing.Rotation = Rotations.FromAngles(turned) * start).On(thing);

        Vector3 Begin()
        {
            start = thing.Rotation;
            return Vector3.Zero;
        }
    }

    /// Turns about the thing's own axes by pitch, yaw and roll in degrees, whole turns included.
    public static ValueTween<Vector3> TurnLocalBy(this Transform thing, Vector3 angles, double seconds)
    {
        var start = Quaternion.Identity;
        return new ValueTween<Vector3>(Blend.Vectors3, Begin, angles, seconds,
            turned => thing.LocalRotation = start * Rotations.FromAngles(turned)).On(thing);

        Vector3 Begin()
        {
            start = thing.LocalRotation;
            return Vector3.Zero;
        }
    }
}
