/*
 * Computes six waypoints for crossing a bridge between two hexes once, in the constructor, and
 * GetPass appends them to the caller's list.
 */
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>Waypoints onto, across and off a bridge.</summary>
internal sealed class BridgePath : IComplexPath
{
    private static readonly Vector3 bridgeOffset = new(0, 0.4f, 0);
    private readonly Vector3[] calculatedPass;

    public BridgePath(Hex from, Hex to)
    {
        var (start, end) = (Pathfinding.HexPositionToVector(from), Pathfinding.HexPositionToVector(to));
        var forward = Vector3.Normalize(to.ToVector(false) - from.ToVector(false));
        var (foot, top) = (forward * (CoreConstants.TILE_WIDTH * 0.5f), forward * (CoreConstants.TILE_WIDTH / 1.25f));
        // With a tile width of 1, the path runs level for 0.5, rises by 0.4 until 0.8 from the
        // start, and mirrors this at the end.
        calculatedPass = [start, start + foot, start + bridgeOffset + top, end + bridgeOffset - top, end - foot, end];
    }

    public int CountOfSkippedTiles => 1;

    public List<Vector3> GetPass(List<Vector3> points)
    {
        points.AddRange(calculatedPass);
        return points;
    }
}
