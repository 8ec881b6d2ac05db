/*
 * Compares each arena level with its own reflection, so that neither side gains from the layout.
 * ElementsOf flattens a level into (column, row, content) entries, and the test transforms the
 * whole set and exchanges the owners. A level passes when the set equals either its top-to-bottom
 * mirror image or its half turn.
 */
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Game.Tests.Arena;

public sealed class ArenaMapsTests : GameTest
{
    [Fact]
    public void Every_map_is_the_same_for_both_sides()
    {
        var maps = Host.Assets.KeysWithLabel("levels").Where(key => key.Contains("arena_") && key.EndsWith(".json")).ToArray();
        Assert.NotEmpty(maps);
        foreach (var map in maps)
        {
            var elements = ElementsOf(Host.Assets.Get<CoreLevelData>(map)).ToHashSet();
            // The lowest plus the highest value maps each edge onto the other: with rows 2 to 10
            // the sum is 12, so row 2 lands on row 10 and row 6 stays.
            var (width, height) = (elements.Min(Column) + elements.Max(Column), elements.Min(Row) + elements.Max(Row));
            var mirrored = elements.Select(element => (Column(element), height - Row(element), SwapOwner(element.Content)));
            var turned = elements.Select(element => (width - Column(element), height - Row(element), SwapOwner(element.Content)));
            Assert.True(elements.SetEquals(mirrored) || elements.SetEquals(turned), $"{map} favours one side.");
        }

        static int Column((int Column, int Row, string Content) element) => element.Column;
        static int Row((int Column, int Row, string Content) element) => element.Row;
    }

    /// <summary>
    /// The "?" holds one owner during the exchange. Without it, "player" would become "red" and
    /// then "player" again, along with the real "red".
    /// </summary>
    private static string SwapOwner(string content) =>
        content.Replace("player", "?").Replace("red", "player").Replace("?", "red");

    /// <summary>Two columns per hex, because each row is shifted by half a hex.</summary>
    private static IEnumerable<(int Column, int Row, string Content)> ElementsOf(CoreLevelData level) =>
        level.Tiles.Select(tile => At(tile.Hex, $"height {tile.Hex.Height}"))
            .Concat(level.Buildings.Select(building => At(building.Hex, $"{building with { Hex = default }}")))
            .Concat(level.Obstacles.Select(obstacle => At(obstacle.Hex, obstacle.Id)))
            .Concat(level.DamageableObstacles.Select(obstacle => At(obstacle.Hex, obstacle.Id)))
            .Concat(level.CollectableBonuses.Select(bonus => At(bonus.Hex, bonus.Id)))
            .Concat(level.TilesConnectorData.SelectMany(connector =>
                new[] { At(connector.HexA, connector.Id), At(connector.HexB, connector.Id) }));

    private static (int Column, int Row, string Content) At(Hex hex, string content) => (2 * hex.Q + hex.R, hex.R, content);
}
