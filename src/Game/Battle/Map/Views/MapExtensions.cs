using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Views;

internal static class MapExtensions
{
    /// <summary>The hexes under all bridges, without the tiles at their ends.</summary>
    public static IEnumerable<Hex> BridgedHexes(this MapBehaviour map)
    {
        foreach (var (start, end) in map.Bridges.Keys)
            for (var i = 1; i < start.Distance(end); i++)
                yield return Vector3.Lerp(start.ToVector(true), end.ToVector(true), i / (float)start.Distance(end)).ToHex();
    }
}
