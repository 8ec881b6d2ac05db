namespace Skirmish.Engine.Physics;

/// A straight way from a point, without an end: what lies under a finger, what a gun aims at.
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// Always of length 1.
    public Vector3 Direction { get; } = Vector3.Normalize(Direction);

    public Vector3 At(float distance) => Origin + Direction * distance;

    /// Where it passes a height.
    public Vector3 AtHeight(float y) => At((y - Origin.Y) / Direction.Y);
}
