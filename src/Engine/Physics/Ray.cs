namespace Skirmish.Engine.Physics;

/// A straight way from a point, without an end: what lies under a finger, what a gun aims at.
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// Always of length 1.
    public Vector3 Direction { get; } = Vector3.Normalize(Direction);

    public Vector3 At(float distance) => Origin + Direction * distance;
}
