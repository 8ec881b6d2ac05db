namespace Skirmish.Engine.Physics;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// <summary>Normalized.</summary>
    public Vector3 Direction { get; } = Vector3.Normalize(Direction);

    public Vector3 GetPoint(float distance) => Origin + Direction * distance;

    /// <summary>Returns the intersection with the horizontal plane at height <paramref name="y"/>.</summary>
    public Vector3 GetPointAtHeight(float y) => GetPoint((y - Origin.Y) / Direction.Y);
}
