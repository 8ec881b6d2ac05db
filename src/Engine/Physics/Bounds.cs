namespace Skirmish.Engine.Physics;

/// <summary>An axis-aligned bounding box in world space.</summary>
public readonly record struct Bounds(Vector3 Least, Vector3 Most)
{
    public Vector3 Center => (Least + Most) / 2;
    public Vector3 Size => Most - Least;

    public bool Contains(Vector3 point) => Overlaps(new Bounds(point, point));

    public bool Overlaps(in Bounds other) =>
        Vector3.LessThanOrEqualAll(Least, other.Most) && Vector3.LessThanOrEqualAll(other.Least, Most);
}
