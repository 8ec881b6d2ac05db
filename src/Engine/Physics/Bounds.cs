/*
 * Compares corners to test boxes and points; Min must not exceed Max on any axis.
 */
namespace Skirmish.Engine.Physics;

/// <summary>An axis-aligned bounding box in world space.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Size => Max - Min;

    public bool Contains(Vector3 point) => Overlaps(new Bounds(point, point));

    /// <summary>
    /// Limits are inclusive, so boxes that merely touch overlap.
    /// </summary>
    public bool Overlaps(in Bounds other) =>
        Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.LessThanOrEqualAll(other.Min, Max);
}
