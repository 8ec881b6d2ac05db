/*
 * Checks path finding on the grid alone and then the movement of units in running battles. The
 * FindPath helpers search from the origin on a field that reaches from -6 to 6 and from -8 to 8.
 * The battle tests place units that are in each other's way or outside the field and measure where
 * they end up. The last test plays many battles between real vehicles and looks for units that
 * stop too early.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Playtest.Duels;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class MovementTests : SimulationTest
{
    /// <summary>
    /// The ends are the exact points asked for and not the centres of cells. A target in the cell
    /// of the start gives only the target, and one outside the field gives an empty path.
    /// </summary>
    [Theory]
    [InlineData(0, 2, "0,0 0,2")]
    [InlineData(0.1f, 0.1f, "0.1,0.1")]
    [InlineData(40, 0, "")]
    public void Path_leads_from_start_to_target_inside_the_field(float x, float y, string expected)
    {
        var path = FindPath(new Vector2(x, y));
        var ends = path.Count > 1 ? [path[0], path[^1]] : path;
        Assert.Equal(expected, string.Join(" ", ends.Select(point => FormattableString.Invariant($"{point.X},{point.Y}"))));
    }

    [Fact]
    public void Path_leads_around_obstacles()
    {
        var path = FindPath(new Vector2(0.25f, 3), (new Vector2(-4, 1), new Vector2(8, 1)));
        // The obstacle is given by its lowest corner and its size, so it covers x from -4 to 4 and
        // y from 1 to 2.
        Assert.All(path, point => Assert.False(point.X is > -4 and < 4 && point.Y is > 1 and < 2, $"{point}"));
        Assert.All(path.Zip(path.Skip(1)), step => Assert.InRange(Vector2.Distance(step.First, step.Second), 0, 1.1));
        // A wall over the whole width leaves no path, unless the target stands on it.
        var wall = (new Vector2(-6, 1), new Vector2(12, 1));
        Assert.Empty(FindPath(new Vector2(0.25f, 3), wall));
        // The target at y = 1.25 lies inside the wall, which covers y from 1 to 2.
        Assert.NotEmpty(FindPath(new Vector2(0.25f, 1.25f), wall));
    }

    /// <summary>
    /// The obstacle covers x from -5 to 6 and leaves a gap of 1 at the left edge. A margin of 0.7
    /// still fits through, a margin of 1 does not.
    /// </summary>
    [Theory]
    [InlineData(0.7f, true)]
    [InlineData(1, false)]
    public void Path_of_a_wide_unit_avoids_the_edge(float margin, bool hasPath) =>
        Assert.Equal(hasPath, FindPath(new Vector2(0.25f, 3), margin, (new Vector2(-5, 1), new Vector2(11, 1))).Count > 0);

    /// <summary>
    /// In the first case the teammate cannot move and has the enemy in range from the start. In the
    /// second it creeps forward by at most 0.1 in the 10 seconds.
    /// </summary>
    [Theory]
    [InlineData(0, 30)]
    [InlineData(0.01f, 2.4f)]
    public void Unit_drives_around_a_standing_or_slow_teammate_and_stops_in_range(float speed, float range)
    {
        var blocker = Place(0, 0, 0, Data("blocker", speed: speed, range: range));
        // Stands almost straight behind the blocker, so it must swing out by more than a unit's
        // width to pass.
        var unit = Place(0, 0.1f, 4, Data("unit", speed: 2, range: 2.4f));
        var enemy = Place(1, 0, -4);
        var widest = 0f;
        for (var i = 0; i < 10 * StepsPerSecond; i++)
        {
            Battle.Step();
            widest = Math.Max(widest, Math.Abs(unit.Pose.Position.X));
        }
        Assert.InRange(widest, 1.2f, 3);
        Assert.InRange(blocker.Pose.Position.Length(), 0, 0.5f);
        Assert.InRange(Vector3.Distance(unit.Pose.Position, enemy.Pose.Position), 2.3f, 2.4f);
    }

    [Fact]
    public void Units_on_one_cell_are_reported_and_move_apart()
    {
        var (first, second) = (Place(0, 0, 3), Place(0, 0, 3));
        Place(1, 0, -3);
        Wait(0.1f);
        Assert.Contains("stand on the same cell", Assert.Single(Errors));
        Assert.InRange(Vector3.Distance(first.Pose.Position, second.Pose.Position), 1.3f, 2);
    }

    [Fact]
    public void Unit_outside_the_field_is_reported_and_moved_to_its_edge()
    {
        var unit = Place(0, 0, 3, Data("unit", speed: 3, range: 2.4f));
        var enemy = Place(1, 0, -30);
        Wait(6);
        Assert.Contains("1 at 0 -30 stands outside the field", Assert.Single(Errors));
        // The enemy is brought in from z = -30 to the edge at -8, where the other unit can reach
        // it.
        Assert.InRange(enemy.Pose.Position.Z, -8, -7);
        Assert.InRange(Vector3.Distance(unit.Pose.Position, enemy.Pose.Position), 2.3f, 2.4f);
    }

    // Real units, because vehicles of different sizes block each other in more ways than a test can list.
    [Fact]
    public void No_unit_stands_still_out_of_range()
    {
        using var host = new Host(Program.Options with { Start = null });
        var duelists = new Duelists();
        // The fixed seed makes the squads the same in every run, so a failure can be repeated with
        // the battle number in the message.
        var random = new RandomSource(1);
        for (var seed = 0; seed < 60; seed++)
        {
            var battle = new EcsManager(seed, Log);
            for (var group = 0; group < 2; group++)
                battle.PlaceSquad(group, duelists.Raise([.. Enumerable.Range(0, 5).Select(_ => random.Pick(duelists.Ids))], 700));
            var timer = new StandstillTimer(battle);
            while (battle.Step()) timer.Update();
            Assert.True(timer.Longest < 5, $"A unit stands still for {timer.Longest} s in battle {seed}.");
        }
    }

    private static List<Vector2> FindPath(Vector2 target, params (Vector2 Corner, Vector2 Size)[] obstacles) =>
        FindPath(target, margin: 0, obstacles);

    /// <summary>
    /// The field has 24 by 32 cells of 0.5 each, which makes it 12 wide and 16 long.
    /// </summary>
    private static List<Vector2> FindPath(Vector2 target, float margin, params (Vector2 Corner, Vector2 Size)[] obstacles) =>
        new AStarPathfinding(cellSize: 0.5f, start: new Vector2(-6, -8), size: (24, 32)).FindPath(0, 0, target.X, target.Y,
            [.. obstacles.Select(o => new AStarPathfinding.Obstacle(o.Corner.X, o.Corner.Y, o.Size.X, o.Size.Y))],
            mirror: false, margin);
}
