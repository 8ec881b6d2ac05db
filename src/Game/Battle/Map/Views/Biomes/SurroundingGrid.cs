using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Views.Biomes;

/// The hexes of the rectangle that the player sees a level in.
internal static class SurroundingGrid
{
    /// Row by row away from the player, each from left to right, with one row beyond the land. It is at least so many hexes
    /// wide, give or take one.
    public static IEnumerable<Hex> Around(IReadOnlyCollection<Hex> ground, int mapWidth)
    {
        var (nearest, farthest) = (ground.Max(hex => hex.R), ground.Min(hex => hex.R) - 1);
        var middle = (nearest - farthest) / 2 + farthest;
        var left = ground.Min(hex => hex.Q);
        left -= Math.Max(0, left + middle + ground.Max(hex => hex.S));
        var right = ground.Min(hex => hex.S);
        right -= Math.Max(0, right + middle + ground.Max(hex => hex.Q));

        var width = 1 - nearest - left - right;
        var missing = Math.Max(0, (mapWidth - width) / 2);
        for (var row = 0; row <= nearest - farthest; row++)
            for (var column = -missing; column < width + missing; column++)
                yield return new Hex(left + (row + 1) / 2 + column, nearest - row);
    }
}
