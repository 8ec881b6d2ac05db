using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>Waypoints down a ramp, from the higher tile across the lower one.</summary>
internal sealed class FromRampPath(Hex higher, Hex lower) : IComplexPath
{
    public int CountOfSkippedTiles => 2;

    public List<Vector3> GetPass(List<Vector3> points)
    {
        var (top, bottom) = (Pathfinding.HexPositionToVector(higher), Pathfinding.HexPositionToVector(lower));
        var half = (lower.ToVector(false) - higher.ToVector(false)) / 2;
        points.AddRange([top, (bottom - half) with { Y = top.Y }, bottom + half]);
        return points;
    }
}
