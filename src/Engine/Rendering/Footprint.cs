namespace Skirmish.Engine.Rendering;

/// Closed lines on the ground, x to the right and y towards the player, their inner side to the left of the way.
public static class Footprint
{
    /// With equal sides; the first corner points towards the player.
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

    /// A rectangle around the middle, its corners cut off by that much.
    public static Vector2[] Rectangle(float width, float depth, float cut = 0)
    {
        var (x, y) = (width / 2, depth / 2);
        return cut <= 0
            ? [new(-x, y), new(x, y), new(x, -y), new(-x, -y)]
            : [
                new(-x + cut, y), new(x - cut, y), new(x, y - cut), new(x, -y + cut),
                new(x - cut, -y), new(-x + cut, -y), new(-x, -y + cut), new(-x, y - cut),
            ];
    }

    /// The same corners, in the direction that all footprints take.
    public static Vector2[] Directed(params ReadOnlySpan<Vector2> corners)
    {
        var directed = corners.ToArray();
        var area = 0f;
        for (var i = 0; i < directed.Length; i++) area += Cross(directed[i], directed[(i + 1) % directed.Length]);
        if (area > 0) Array.Reverse(directed);
        return directed;
    }

    /// Every side moved inwards by that much.
    public static Vector2[] Inset(Vector2[] outline, float by)
    {
        var inner = new Vector2[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            var before = Inwards(outline[(i + outline.Length - 1) % outline.Length], outline[i]);
            var after = Inwards(outline[i], outline[(i + 1) % outline.Length]);
            inner[i] = outline[i] + (before + after) * (by / (1 + Vector2.Dot(before, after)));
        }
        return inner;
    }

    /// Cuts the inside into triangles, given as numbers of corners: one ear after the other.
    public static List<(int A, int B, int C)> Triangles(Vector2[] outline)
    {
        var triangles = new List<(int, int, int)>();
        var left = Enumerable.Range(0, outline.Length).ToList();
        for (int i = 0, misses = 0; left.Count > 2 && misses <= left.Count; i++)
        {
            var (a, b, c) = (left[i % left.Count], left[(i + 1) % left.Count], left[(i + 2) % left.Count]);
            var isEar = Contains(outline[a], outline[b], outline[c], outline[b])
                && !left.Any(other =>
                    other != a && other != b && other != c && Contains(outline[a], outline[b], outline[c], outline[other]));
            misses = isEar ? 0 : misses + 1;
            if (!isEar) continue;
            triangles.Add((a, b, c));
            left.Remove(b);
        }
        return triangles;
    }

    private static bool Contains(Vector2 a, Vector2 b, Vector2 c, Vector2 point) =>
        Cross(b - a, c - b) <= 0
        && Cross(b - a, point - a) <= 0 && Cross(c - b, point - b) <= 0 && Cross(a - c, point - c) <= 0;

    private static Vector2 Inwards(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        return new Vector2(way.Y, -way.X);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
