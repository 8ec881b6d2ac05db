namespace Skirmish.Engine.Physics;

/// <summary>A rectangle of grid cells: the first cell and the cell count on each axis.</summary>
internal readonly record struct CellRange(int X, int Z, int Width, int Depth);

/// <summary>
/// The broad phase: a uniform grid of colliders on the XZ plane. Cell indices wrap around, so a map of any size fits.
/// </summary>
internal sealed class ColliderGrid
{
    private const float CellSize = 2;
    private const int CellsPerSide = 32;

    private readonly List<Collider>[] cells =
        [.. Enumerable.Range(0, CellsPerSide * CellsPerSide).Select(_ => new List<Collider>())];
    private long queryId;

    /// <summary>Inserts a collider, or updates its cells after it moved.</summary>
    public void AddOrUpdate(Collider collider)
    {
        collider.UpdateShape();
        var range = CoveredCells(collider.Shape.Bounds);
        if (range == collider.Cells) return;
        Remove(collider);
        collider.Cells = range;
        for (var x = 0; x < range.Width; x++)
            for (var z = 0; z < range.Depth; z++) CellAt(range, x, z).Add(collider);
    }

    public void Remove(Collider collider)
    {
        var range = collider.Cells;
        for (var x = 0; x < range.Width; x++)
            for (var z = 0; z < range.Depth; z++) CellAt(range, x, z).Remove(collider);
        collider.Cells = default;
    }

    /// <summary>Appends every collider on the given layers whose bounds overlap these bounds, in no defined order.</summary>
    public void Find(in Bounds bounds, List<Collider> results, int layers = ~0)
    {
        queryId++;
        var range = CoveredCells(bounds);
        for (var x = 0; x < range.Width; x++)
            for (var z = 0; z < range.Depth; z++)
                foreach (var collider in CellAt(range, x, z))
                {
                    if (!collider.Shape.Bounds.Overlaps(bounds) || collider.LastQueryId == queryId) continue;
                    collider.LastQueryId = queryId;
                    if (layers == ~0 || (layers >> collider.Object.Layer & 1) != 0) results.Add(collider);
                }
    }

    private List<Collider> CellAt(in CellRange range, int x, int z) =>
        cells[(range.X + x) % CellsPerSide * CellsPerSide + (range.Z + z) % CellsPerSide];

    private static CellRange CoveredCells(in Bounds bounds)
    {
        var (x, width) = CoveredCells(bounds.Min.X, bounds.Max.X);
        var (z, depth) = CoveredCells(bounds.Min.Z, bounds.Max.Z);
        return new CellRange(x, z, width, depth);
    }

    private static (int First, int Count) CoveredCells(float from, float to)
    {
        var first = MathF.Floor(from / CellSize);
        var count = MathF.Min(MathF.Floor(to / CellSize) - first + 1, CellsPerSide);
        return ((int)(first - MathF.Floor(first / CellsPerSide) * CellsPerSide), (int)count);
    }
}
