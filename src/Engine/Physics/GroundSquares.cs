namespace Skirmish.Engine.Physics;

/// Squares of ground, from the first one on.
internal readonly record struct Area(int X, int Z, int Width, int Depth);

/// Colliders by the squares of ground that they stand on, so that a search only meets neighbours. They repeat themselves
/// in both directions: a map of any size fits.
internal sealed class GroundSquares
{
    private const float Square = 2;
    private const int Side = 32;

    private readonly List<Collider>[] squares = [.. Enumerable.Range(0, Side * Side).Select(_ => new List<Collider>())];
    private long search;

    /// Takes a collider in, or takes note that it moved.
    public void Put(Collider collider)
    {
        collider.Measure();
        var area = Cover(collider.Shape.Bounds);
        if (area == collider.Area) return;
        Remove(collider);
        collider.Area = area;
        for (var x = 0; x < area.Width; x++)
            for (var z = 0; z < area.Depth; z++) At(area, x, z).Add(collider);
    }

    public void Remove(Collider collider)
    {
        var area = collider.Area;
        for (var x = 0; x < area.Width; x++)
            for (var z = 0; z < area.Depth; z++) At(area, x, z).Remove(collider);
        collider.Area = default;
    }

    /// Adds every collider of the layers whose bounds overlap these, in no order worth the name.
    public void Find(in Bounds bounds, List<Collider> found, int layers = ~0)
    {
        search++;
        var area = Cover(bounds);
        for (var x = 0; x < area.Width; x++)
            for (var z = 0; z < area.Depth; z++)
                foreach (var collider in At(area, x, z))
                {
                    if (!collider.Shape.Bounds.Overlaps(bounds) || collider.Search == search) continue;
                    collider.Search = search;
                    if ((layers >> collider.Object.Layer & 1) != 0) found.Add(collider);
                }
    }

    private List<Collider> At(in Area area, int x, int z) => squares[(area.X + x) % Side * Side + (area.Z + z) % Side];

    private static Area Cover(in Bounds bounds)
    {
        var (x, width) = Cover(bounds.Least.X, bounds.Most.X);
        var (z, depth) = Cover(bounds.Least.Z, bounds.Most.Z);
        return new Area(x, z, width, depth);
    }

    private static (int First, int Count) Cover(float from, float to)
    {
        var first = MathF.Floor(from / Square);
        var count = MathF.Min(MathF.Floor(to / Square) - first + 1, Side);
        return ((int)(first - MathF.Floor(first / Side) * Side), (int)count);
    }
}
