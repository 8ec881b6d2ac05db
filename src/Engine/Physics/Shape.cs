namespace Skirmish.Engine.Physics;

/// The room that a collider takes: all that is within a radius of a box. The box of a capsule is as thin as a line, that
/// of a sphere is a point.
internal readonly struct Shape
{
    private const int Halvings = 20;

    private readonly Vector3 center, half, x, y, z;
    private readonly float radius;

    public Shape(Vector3 center, float radius) : this(center, Quaternion.Identity, Vector3.Zero, radius)
    {
    }

    public Shape(Vector3 center, Quaternion rotation, Vector3 half, float radius)
    {
        this.center = center;
        this.half = half;
        this.radius = radius;
        (x, y, z) = (Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
        var reach = half;
        if (half != Vector3.Zero)
        {
            (x, y, z) = (Vector3.Transform(x, rotation), Vector3.Transform(y, rotation), Vector3.Transform(z, rotation));
            reach = Vector3.Abs(x * half.X) + Vector3.Abs(y * half.Y) + Vector3.Abs(z * half.Z);
        }
        reach += new Vector3(radius);
        Bounds = new Bounds(center - reach, center + reach);
    }

    public Bounds Bounds { get; }

    private bool IsPoint => half == Vector3.Zero;
    private bool IsLine => half is { X: 0, Z: 0 };

    /// How far away a point is; nothing or less inside.
    public float Distance(Vector3 point) =>
        (IsPoint ? Vector3.Distance(point, center) : Outside(ToLocal(point - center)).Length()) - radius;

    public bool Touches(in Shape other)
    {
        if (other.IsPoint) return Distance(other.center) <= other.radius;
        if (IsPoint) return other.Distance(center) <= radius;
        if (other.IsLine) return DistanceToLine(other) <= other.radius;
        if (IsLine) return other.DistanceToLine(this) <= radius;
        return !IsApartFrom(other);
    }

    /// How far along a ray it enters; nothing if the ray passes by.
    public float? Entry(in Ray ray)
    {
        if (Distance(ray.Origin) <= 0) return 0;
        // Only the part of the ray that passes the bounds matters, and numbers there are small enough to be exact.
        var reach = Bounds.Size.Length() / 2;
        var middle = Vector3.Dot(center - ray.Origin, ray.Direction);
        var near = MathF.Max(middle - reach, 0);
        var way = ray.Direction * (middle + reach - near);
        if (middle + reach <= 0) return null;

        var start = ray.At(near);
        float outside = 0, inside = Nearest(start, way);
        if (Distance(start + way * inside) > 0) return null;
        for (var i = 0; i < Halvings; i++)
        {
            var between = (outside + inside) / 2;
            if (Distance(start + way * between) > 0) outside = between;
            else inside = between;
        }
        return near + inside * way.Length();
    }

    private float DistanceToLine(in Shape line)
    {
        var start = line.center - line.y * line.half.Y;
        var way = line.y * (2 * line.half.Y);
        return Distance(start + way * Nearest(start, way));
    }

    /// The part of a way, 0 to 1, after which it is nearest to this shape. The distance falls and then rises, so halving
    /// finds the place; a way that leads through ends inside.
    private float Nearest(Vector3 start, Vector3 way)
    {
        (start, way) = (ToLocal(start - center), ToLocal(way));
        float falling = 0, rising = 1;
        for (var i = 0; i < Halvings; i++)
        {
            var between = (falling + rising) / 2;
            if (Vector3.Dot(Outside(start + way * between), way) > 0) rising = between;
            else falling = between;
        }
        return falling;
    }

    /// Two boxes are apart if they are so as seen along a side of one, or along what is upright on an edge of each.
    private bool IsApartFrom(in Shape other)
    {
        ReadOnlySpan<Vector3> mine = [x, y, z], theirs = [other.x, other.y, other.z];
        foreach (var side in mine)
        {
            if (IsApartAlong(side, other)) return true;
            foreach (var edge in theirs)
                if (IsApartAlong(Vector3.Cross(side, edge), other)) return true;
        }
        foreach (var side in theirs)
            if (IsApartAlong(side, other)) return true;
        return false;
    }

    private bool IsApartAlong(Vector3 axis, in Shape other) =>
        MathF.Abs(Vector3.Dot(other.center - center, axis)) > Reach(axis) + other.Reach(axis);

    private float Reach(Vector3 axis) => Vector3.Dot(half, Vector3.Abs(ToLocal(axis)));

    private Vector3 ToLocal(Vector3 way) => new(Vector3.Dot(way, x), Vector3.Dot(way, y), Vector3.Dot(way, z));

    private Vector3 Outside(Vector3 local) => local - Vector3.Clamp(local, -half, half);
}
