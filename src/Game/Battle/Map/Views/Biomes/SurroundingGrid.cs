using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>The rectangle of hexes around a level, in which islands can be placed.</summary>
internal static class SurroundingGrid
{
    /// <summary>
    /// Enumerates rows from the nearest to one past the farthest, each from left to right. A narrower rectangle is widened to
    /// <paramref name="mapWidth"/> hexes, or one fewer.
    /// </summary>
    public static IEnumerable<Hex> GetRectangleHexGrid(IReadOnlyCollection<Hex> ground, int mapWidth)
    {
        var (nearest, farthest) = (ground.Max(hex => hex.R), ground.Min(hex => hex.R) - 1);
        var middleRow = (nearest - farthest) / 2 + farthest;
        var left = ground.Min(hex => hex.Q);
        left -= Math.Max(0, left + middleRow + ground.Max(hex => hex.S));
        var right = ground.Min(hex => hex.S);
        right -= Math.Max(0, right + middleRow + ground.Max(hex => hex.Q));

        var width = 1 - nearest - left - right;
        var padding = Math.Max(0, (mapWidth - width) / 2);
        for (var row = 0; row <= nearest - farthest; row++)
            for (var column = -padding; column < width + padding; column++)
                yield return new Hex(left + (row + 1) / 2 + column, nearest - row);
    }
}
