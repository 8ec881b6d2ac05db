namespace Skirmish.Engine.Physics;

/// <summary>
/// A collider's volume in world space: an oriented box inflated by a radius. For a capsule the box is a line segment, for a
/// sphere a point.
/// </summary>
internal readonly struct Shape
{
    private const int BisectionSteps = 20;

    private readonly Vector3 center, halfExtents, x, y, z;
    private readonly float radius;

    public Shape(Vector3 center, float radius) : this(center, Quaternion.Identity, Vector3.Zero, radius)
    {
    }

    public Shape(Vector3 center, Quaternion rotation, Vector3 halfExtents, float radius)
    {
        this.center = center;
        this.halfExtents = halfExtents;
        this.radius = radius;
        (x, y, z) = (Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
        var extent = halfExtents;
        if (halfExtents != Vector3.Zero)
        {
            (x, y, z) = (Vector3.Transform(x, rotation), Vector3.Transform(y, rotation), Vector3.Transform(z, rotation));
            extent = Vector3.Abs(x * halfExtents.X) + Vector3.Abs(y * halfExtents.Y) + Vector3.Abs(z * halfExtents.Z);
        }
        extent += new Vector3(radius);
        Bounds = new Bounds(center - extent, center + extent);
    }

    public Bounds Bounds { get; }

    private bool IsPoint => halfExtents == Vector3.Zero;
    private bool IsSegment => halfExtents is { X: 0, Z: 0 };

    /// <summary>Distance from the surface to a point; zero or negative inside.</summary>
    private float Distance(Vector3 point) =>
        (IsPoint ? Vector3.Distance(point, center) : OffsetFromBox(ToLocal(point - center)).Length()) - radius;

    public bool Intersects(in Shape other)
    {
        if (other.IsPoint) return Distance(other.center) <= other.radius;
        if (IsPoint) return other.Distance(center) <= radius;
        if (other.IsSegment) return DistanceToSegment(other) <= other.radius;
        if (IsSegment) return other.DistanceToSegment(this) <= radius;
        return !IsSeparatedFrom(other);
    }

    private float DistanceToSegment(in Shape segment)
    {
        var start = segment.center - segment.y * segment.halfExtents.Y;
        var delta = segment.y * (2 * segment.halfExtents.Y);
        return Distance(start + delta * ClosestFraction(start, delta));
    }

    /// <summary>
    /// Returns the fraction of a segment, 0 to 1, that is closest to this shape, or inside it if they intersect. The distance is
    /// convex along the segment, so bisection finds the minimum.
    /// </summary>
    private float ClosestFraction(Vector3 start, Vector3 delta)
    {
        (start, delta) = (ToLocal(start - center), ToLocal(delta));
        float low = 0, high = 1;
        for (var i = 0; i < BisectionSteps; i++)
        {
            var midpoint = (low + high) / 2;
            if (Vector3.Dot(OffsetFromBox(start + delta * midpoint), delta) > 0) high = midpoint;
            else low = midpoint;
        }
        return low;
    }

    /// <summary>Separating axis test for two boxes: the face normals of both and the cross products of their edges.</summary>
    private bool IsSeparatedFrom(in Shape other)
    {
        ReadOnlySpan<Vector3> axes = [x, y, z], otherAxes = [other.x, other.y, other.z];
        foreach (var axis in axes)
        {
            if (IsSeparatedAlong(axis, other)) return true;
            foreach (var otherAxis in otherAxes)
                if (IsSeparatedAlong(Vector3.Cross(axis, otherAxis), other)) return true;
        }
        foreach (var axis in otherAxes)
            if (IsSeparatedAlong(axis, other)) return true;
        return false;
    }

    private bool IsSeparatedAlong(Vector3 axis, in Shape other) =>
        MathF.Abs(Vector3.Dot(other.center - center, axis)) > ProjectedExtent(axis) + other.ProjectedExtent(axis);

    private float ProjectedExtent(Vector3 axis) => Vector3.Dot(halfExtents, Vector3.Abs(ToLocal(axis)));

    private Vector3 ToLocal(Vector3 delta) => new(Vector3.Dot(delta, x), Vector3.Dot(delta, y), Vector3.Dot(delta, z));

    private Vector3 OffsetFromBox(Vector3 local) => local - Vector3.Clamp(local, -halfExtents, halfExtents);
}
