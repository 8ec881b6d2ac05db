using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class RouteTests
{
    /// <summary>
    /// S is the start, G the goal, x a blocked hex and * the expected path. Each map has several shortest paths, so a change of
    /// the queue or of the neighbour order fails the test.
    /// </summary>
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
    public void Tie_breaking_between_equal_paths_is_stable(string drawing)
    {
        var cells = new Dictionary<Hex, char>();
        foreach (var (r, row) in drawing.Split('\n').Index())
            foreach (var (column, symbol) in row.Index())
                if (symbol != ' ') cells.Add(new Hex((column - r) / 2, r), symbol);
        var network = new RouteNetwork(cells.Keys.Select(hex => (hex, (BaseHexEntity?)null)), [], new Dictionary<Hex, Hex>());
        Hex Find(char symbol) => cells.First(cell => cell.Value == symbol).Key;

        var expected = cells.Where(cell => cell.Value is 'S' or '*' or 'G').Select(cell => cell.Key);
        var found = network.FindCheapestPathBetweenPoints(Find('S'), Find('G'), (_, hex, _) => cells[hex] != 'x');
        Assert.Equal(expected.ToHashSet(), found.ToHashSet());
    }
}
