/*
 * Draws small maps and checks the routes, waypoints and failure reasons that Pathfinding gives for
 * them. OpenMap puts the shared legend before the rows, opens the level and passes its map to the
 * pathfinder, so it must run before any query. Buildings are numbered in drawing order. One test
 * leaves maps aside and checks the priority queue alone.
 */
using System.Globalization;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Templates.Battle.Map;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class PathfindingTests : BattlefieldTest
{
    /// <summary>
    /// The blank last line gives the text its closing line break. Without it the first map row
    /// would be joined to the legend line of E.
    /// </summary>
    private const string Legend = """
        A: TankFactory player 10
        H: HelicopterFactory player 10
        N: TankFactory neutral 5
        E: TankFactory red 5

        """;

    private readonly Pathfinding pathfinding = new();

    /// <summary>Each waypoint is "x y", in tile widths and height levels, from the first building to the second.</summary>
    [Theory]
    [InlineData("A . N", "0 0, 1 0, 2 0")]
    [InlineData("A ==N", "0 0, 0.5 0, 0.8 0.67, 1.2 0.67, 1.5 0, 2 0, 2 0")]
    [InlineData("A - 1 N1", "0 0, 0.5 0, 1.5 1, 2 1, 3 1")]
    [InlineData("A11 - N", "0 1, 1 1, 1.5 1, 2.5 0, 3 0")]
    [InlineData("H 1 N", "0 0, 0.5 1, 1 1, 1.5 1, 2 0")]
    [InlineData("A ~ N", "")]
    public void Waypoints_follow_the_terrain(string drawing, string waypoints)
    {
        OpenMap(drawing);
        // Without a path the waypoint list must be empty but not null, because the next line reads
        // it in either case.
        Assert.Equal(waypoints != "", pathfinding.TryGetPath(Building(0), Building(1), out var path));
        // X is divided by the tile width, the square root of 3. Y loses its base lift of 0.1 and
        // is divided by the height of one level. So the ramp on tile 1 of "A - 1 N1" rises from
        // "0.5 0" to "1.5 1", one level between its two edges.
        Assert.Equal(waypoints, string.Join(", ", path.VectorPath!.Select(point => string.Create(CultureInfo.InvariantCulture,
            $"{point.X / MathF.Sqrt(3):0.##} {(point.Y - 0.1f) / CoreConstants.HEIGHT_OFFSET_Y:0.##}"))));
    }

    [Theory]
    [InlineData("A E N", PathBlocker.Building)]
    [InlineData("A E ~ N", PathBlocker.Water)]
    [InlineData("A 1 N", PathBlocker.Land)]
    [InlineData("A r N", PathBlocker.Land)]
    public void A_missing_path_has_a_reason(string drawing, PathBlocker blocker)
    {
        OpenMap(drawing);
        // The target is the last building, since the drawings hold two or three. In "A E ~ N" both
        // an enemy building and water are in the way, and water is the reason given.
        Assert.Equal(blocker, pathfinding.FindBlocker(Building(0), Building(Map.Buildings.Count - 1)));
    }

    [Fact]
    public void Ramp_is_entered_only_from_directly_behind()
    {
        OpenMap("""
            . A 1 N1
             . - 1 1
            """);
        pathfinding.TryGetPath(Building(0), Building(1), out var path);
        // The factory at (1, 0) touches the ramp at (1, 1) from the side. The ramp leads to (2,
        // 1), so the squad must first walk to (0, 1), the hex behind it.
        Assert.Equal(["1:0:-1", "0:1:-1", "1:1:-2", "2:1:-3", "3:0:-3"], path.Path!.Select(hex => $"{hex}"));
    }

    [Fact]
    public void Path_to_a_bonus_is_a_round_trip()
    {
        OpenMap("A . .");
        var bonus = Map.Object.AddComponent(new FakeBonus());
        bonus.Initialize(Map.Tiles[new Hex(2, 0)]);
        // The bonus was added after the first map was built. A second map component caches the
        // level again, this time with the bonus, and the pathfinder is switched to it.
        var mapWithBonus = Level.Object.AddComponent(new MapBehaviour());
        mapWithBonus.Cache();
        pathfinding.SetMap(mapWithBonus);

        pathfinding.TryGetPath(Building(0), bonus, out var path);
        Assert.Equal(3, path.Path!.Length);
        // The hex path holds just the three hexes of the way out, while the waypoints also lead
        // back to the factory.
        Assert.Equal([0, 1, 2, 1, 0], path.VectorPath!.Select(point => point.ToHex().Q));
        // Despite its name, the search for buildings also returns a reachable bonus.
        Assert.Same(bonus, Assert.Single(pathfinding.PassableBuildings([Building(0)])));
    }

    [Fact]
    public void Each_reachable_building_is_returned_once()
    {
        OpenMap("""
            A . E . N
             . H . . .
            """);
        // The first source reaches the other three buildings; the second source adds the first.
        var found = pathfinding.PassableBuildings([Building(0), Building(3)]);
        Assert.Equal([Building(1), Building(2), Building(3), Building(0)], found);
    }

    [Fact]
    public void Custom_path_is_validated_step_by_step()
    {
        OpenMap("A . 1 .");
        var tank = new Unit
        {
            movement = new MovementComponent { Passable = Terrain.PassableFor(UnitType.Tank) },
            ownerComponent = new OwnerComponent(),
        };
        bool IsValid(params int[] tiles) =>
            pathfinding.IsPathValid([.. tiles.Select(q => new Hex(q, 0).ToVector(true))], tank, default);
        // A single point has no step to check and is valid even off the map. From tile 1 the tank
        // may enter the factory on 0, but not climb to 2 without a ramp or step to the missing
        // tile 9.
        Assert.Equal([true, true, false, false], [IsValid(9), IsValid(1, 0), IsValid(1, 2), IsValid(1, 9)]);
    }

    [Fact]
    public void Empty_movement_ends_on_a_free_neighbour_of_the_target()
    {
        OpenMap("A . . . N");
        var tank = Building(0).UnitTemplate!.Passable;
        int[] PathToFreeHex(int from, int target) =>
            [.. pathfinding.FindEmptyMovement(new Hex(from, 0), new Hex(target, 0), tank).Path.Select(hex => hex.Q)];
        // The tank leaves 3 for the target 1 and stops on 2, the free hex next to it. The path is
        // empty when it already stands beside the target, and also when the target is not on the
        // map.
        Assert.Equal([3, 2], PathToFreeHex(3, 1));
        Assert.Empty(PathToFreeHex(1, 0));
        Assert.Empty(PathToFreeHex(0, 9));
    }

    [Fact]
    public void Priority_queue_returns_the_smallest_item_first()
    {
        var queue = new PriorityQueue<HexPriorityData>();
        // Priorities 2 and 3 occur twice with different hexes, so the queue must keep items of
        // equal priority.
        foreach (var (q, priority) in (ReadOnlySpan<(int, float)>)[(0, 3), (1, 3), (2, 2), (3, 9), (4, 5), (5, 4), (6, 1), (7, 2)])
            queue.Push(new HexPriorityData(new Hex(q, 0), priority));
        // A newly made item is found, so items are compared by value and not by reference.
        Assert.True(queue.Contains(new HexPriorityData(new Hex(3, 0), 9)));

        var priorities = new List<float>();
        for (; queue.Count > 0; queue.Pop()) priorities.Add(queue.Top.Priority);

        Assert.Equal([1, 2, 2, 3, 3, 4, 5, 9], priorities);
        Assert.False(queue.Contains(new HexPriorityData(new Hex(3, 0), 9)));
        // Popping an empty queue must neither throw nor push the count below zero.
        queue.Pop();
        Assert.Equal(0, queue.Count);
    }

    private void OpenMap(string rows)
    {
        OpenLevel(Legend + rows);
        pathfinding.SetMap(Map);
    }

    /// <summary>
    /// Serves purely as a path target; a search that asked it for a processor would fail the test.
    /// </summary>
    private sealed class FakeBonus : CollectableBonus
    {
        protected override bool HasOwnObject => true;

        public override ICollectableBonusProcessor CreateProcessor(Pathfinding pathfinding, IReadOnlyList<Building> buildings) =>
            throw new NotSupportedException();
    }
}
