using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class RouteTests
{
    /// From S to G around every x. These have many ways of one length, and another queue, or neighbours looked at in
    /// another order, would choose another one than the stars.
    [Theory]
    [InlineData("""
        . . . S . . .
         . x * . . . .
        . . * . . . .
         x . * . . . .
        . . * . x . .
         . * x . x . .
        . G . . . . .
        """)]
    [InlineData("""
        . S * . x x .
         x . * * . . .
        . . . . * . .
         . . . . * . .
        . . x . . * .
         . . . x . * .
        . . . . . x G
        """)]
    [InlineData("""
        . . . . S . .
         . . . * . . .
        . . x * . . .
         x . . * x . .
        x . . . * . x
         . . . * . . .
        . . . . G . .
        """)]
    public void Squads_choose_between_equal_ways_as_ever(string drawing)
    {
        var cells = new Dictionary<Hex, char>();
        foreach (var (r, row) in drawing.Split('\n').Index())
            foreach (var (column, sign) in row.Index())
                if (sign != ' ') cells.Add(new Hex((column - r) / 2, r), sign);
        var network = new RouteNetwork(cells.Keys.Select(hex => (hex, (BaseHexEntity?)null)), [], new Dictionary<Hex, Hex>());
        Hex Find(char sign) => cells.First(cell => cell.Value == sign).Key;

        var drawn = cells.Where(cell => cell.Value is 'S' or '*' or 'G').Select(cell => cell.Key);
        var found = network.FindCheapestPath(Find('S'), Find('G'), (_, hex, _) => cells[hex] != 'x');
        Assert.Equal(drawn.ToHashSet(), found.ToHashSet());
    }
}
