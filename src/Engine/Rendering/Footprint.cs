namespace Skirmish.Engine.Rendering;

/// <summary>
/// Polygons on the ground plane, with x to the right and y towards the player. They wind counterclockwise seen from above.
/// </summary>
public static class Footprint
{
    /// <summary>A regular polygon whose first corner points towards the player.</summary>
    public static Vector2[] Polygon(int sides, float radius)
    {
        var corners = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            corners[i] = new Vector2(sin, cos) * radius;
        }
        return corners;
    }

    /// <summary>A centered rectangle whose corners are chamfered by <paramref name="chamfer"/>.</summary>
    public static Vector2[] Rectangle(float width, float depth, float chamfer = 0)
    {
        var (x, y) = (width / 2, depth / 2);
        return chamfer <= 0
            ? [new(-x, y), new(x, y), new(x, -y), new(-x, -y)]
            : [
                new(-x + chamfer, y), new(x - chamfer, y), new(x, y - chamfer), new(x, -y + chamfer),
                new(x - chamfer, -y), new(-x + chamfer, -y), new(-x, -y + chamfer), new(-x, y - chamfer),
            ];
    }

    /// <summary>Returns the corners in the standard winding order, reversing them if needed.</summary>
    public static Vector2[] WithStandardWinding(params ReadOnlySpan<Vector2> corners)
    {
        var ordered = corners.ToArray();
        var area = 0f;
        for (var i = 0; i < ordered.Length; i++) area += Cross(ordered[i], ordered[(i + 1) % ordered.Length]);
        if (area > 0) Array.Reverse(ordered);
        return ordered;
    }

    /// <summary>Moves every edge inwards by a distance.</summary>
    public static Vector2[] Inset(Vector2[] outline, float distance)
    {
        var inner = new Vector2[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            var before = InwardNormal(outline[(i + outline.Length - 1) % outline.Length], outline[i]);
            var after = InwardNormal(outline[i], outline[(i + 1) % outline.Length]);
            inner[i] = outline[i] + (before + after) * (distance / (1 + Vector2.Dot(before, after)));
        }
        return inner;
    }

    /// <summary>Triangulates by ear clipping and returns corner indices.</summary>
    public static List<(int A, int B, int C)> Triangulate(Vector2[] outline)
    {
        var triangles = new List<(int, int, int)>();
        var remaining = Enumerable.Range(0, outline.Length).ToList();
        for (int i = 0, misses = 0; remaining.Count > 2 && misses <= remaining.Count; i++)
        {
            var (a, b, c) =
                (remaining[i % remaining.Count], remaining[(i + 1) % remaining.Count], remaining[(i + 2) % remaining.Count]);
            var isEar = Contains(outline[a], outline[b], outline[c], outline[b])
                && !remaining.Any(other =>
                    other != a && other != b && other != c && Contains(outline[a], outline[b], outline[c], outline[other]));
            misses = isEar ? 0 : misses + 1;
            if (!isEar) continue;
            triangles.Add((a, b, c));
            remaining.Remove(b);
        }
        return triangles;
    }

    private static bool Contains(Vector2 a, Vector2 b, Vector2 c, Vector2 point) =>
        Cross(b - a, c - b) <= 0
        && Cross(b - a, point - a) <= 0 && Cross(c - b, point - b) <= 0 && Cross(a - c, point - c) <= 0;

    private static Vector2 InwardNormal(Vector2 from, Vector2 to)
    {
        var direction = Vector2.Normalize(to - from);
        return new Vector2(direction.Y, -direction.X);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
