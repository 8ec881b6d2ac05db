using System.Globalization;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Data;
using Skirmish.Templates.Battle;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class PathfindingTests : BattlefieldTest
{
    private const string Kinds = """
        A: TankFactory player 10
        H: HelicopterFactory player 10
        N: TankFactory neutral 5
        E: TankFactory red 5

        """;

    private readonly Pathfinding pathfinding = new();

    /// Across and up, in tiles and steps: from the first building to the second one.
    [Theory]
    [InlineData("A . N", "0 0, 1 0, 2 0")]
    [InlineData("A ==N", "0 0, 0.5 0, 0.8 0.67, 1.2 0.67, 1.5 0, 2 0, 2 0")]
    [InlineData("A - 1 N1", "0 0, 0.5 0, 1.5 1, 2 1, 3 1")]
    [InlineData("A11 - N", "0 1, 1 1, 1.5 1, 2.5 0, 3 0")]
    [InlineData("H 1 N", "0 0, 0.5 1, 1 1, 1.5 1, 2 0")]
    [InlineData("A ~ N", "")]
    public void Squads_follow_the_ground(string drawing, string way)
    {
        Draw(drawing);
        Assert.Equal(way != "", pathfinding.TryGetPath(Building(0), Building(1), out var path));
        Assert.Equal(way, string.Join(", ", path.VectorPath!.Select(point => string.Create(CultureInfo.InvariantCulture,
            $"{point.X / MathF.Sqrt(3):0.##} {(point.Y - 0.1f) / CoreConstants.HEIGHT_OFFSET_Y:0.##}"))));
    }

    [Fact]
    public void A_ramp_is_entered_from_straight_behind()
    {
        Draw("""
            . A 1 N1
             . - 1 1
            """);
        pathfinding.TryGetPath(Building(0), Building(1), out var path);
        Assert.Equal(["1:0:-1", "0:1:-1", "1:1:-2", "2:1:-3", "3:0:-3"], path.Path!.Select(hex => $"{hex}"));
    }

    [Fact]
    public void A_squad_that_fetches_something_comes_back()
    {
        Draw("A . .");
        var treasure = Map.Object.Add(new Treasure());
        treasure.Initialize(Map.Tiles[new Hex(2, 0)]);
        var whole = Level.Object.Add(new MapBehaviour());
        whole.Cache();
        pathfinding.SetMap(whole);

        pathfinding.TryGetPath(Building(0), treasure, out var path);
        Assert.Equal(3, path.Path!.Length);
        Assert.Equal([0, 1, 2, 1, 0], path.VectorPath!.Select(point => point.ToHex().Q));
        Assert.Same(treasure, Assert.Single(pathfinding.PassableBuildings([Building(0)])));
    }

    [Fact]
    public void Every_place_within_reach_is_found_once()
    {
        Draw("""
            A . E . N
             . H . . .
            """);
        // All others from the first one, and that one itself from the last.
        var found = pathfinding.PassableBuildings([Building(0), Building(3)]);
        Assert.Equal([Building(1), Building(2), Building(3), Building(0)], found);
    }

    [Fact]
    public void A_way_that_was_made_up_is_checked_step_by_step()
    {
        Draw("A . 1 .");
        var tank = new Unit { Passable = Terrain.Of(UnitType.Tank) };
        bool IsValid(params int[] tiles) => pathfinding.IsPathValid([.. tiles.Select(q => new Hex(q, 0).ToVector(true))], tank);
        Assert.Equal([true, true, false, false], [IsValid(9), IsValid(1, 0), IsValid(1, 2), IsValid(1, 9)]);
    }

    [Fact]
    public void Somebody_who_waits_stands_beside_the_target()
    {
        Draw("A . . . N");
        var tank = Building(0).GetUnitTemplate(default)!.Passable;
        int[] Aside(int from, int target) =>
            [.. pathfinding.FindEmptyMovement(new Hex(from, 0), new Hex(target, 0), tank).Path.Select(hex => hex.Q)];
        Assert.Equal([3, 2], Aside(3, 1));
        Assert.Empty(Aside(1, 0));
        Assert.Empty(Aside(0, 9));
    }

    private void Draw(string rows)
    {
        Open(Kinds + rows);
        pathfinding.SetMap(Map);
    }

    private sealed class Treasure : CollectableBonus
    {
        protected override bool BringsObject => true;
    }
}
