using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>Waypoints up a ramp, across the lower tile to the edge of the higher one.</summary>
internal sealed class OnRampPath(Hex lower, Hex higher) : IComplexPath
{
    public int CountOfSkippedTiles => 1;

    public List<Vector3> GetPass(List<Vector3> points)
    {
        var (bottom, top) = (Pathfinding.HexPositionToVector(lower), Pathfinding.HexPositionToVector(higher));
        var half = (higher.ToVector(false) - lower.ToVector(false)) / 2;
        points.AddRange([bottom - half, (bottom + half) with { Y = top.Y }]);
        return points;
    }
}
