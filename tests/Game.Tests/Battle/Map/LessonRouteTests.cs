/*
 * Opens two level drawings by asset key and checks the hexes on the shortest routes between
 * numbered buildings. Open must run before Route, because it loads the battlefield and hands its
 * map to the pathfinder that Route asks. Route also asserts that a path exists, so a cut-off
 * building fails the test by itself.
 */
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Game.Tests.Battle.Map;

/// <summary>A squad always takes the shortest route, so a small change of a drawing can remove the choice it teaches.</summary>
public sealed class LessonRouteTests : BattlefieldTest
{
    private readonly Pathfinding pathfinding = new();

    [Fact]
    public void Minefield_is_mined_on_the_direct_road_and_safe_over_the_side_factory()
    {
        Open("minefield");
        // The numbers index the buildings in drawing order, row by row, so a building added
        // earlier in the drawing shifts them.
        var center = 2;
        var side = 3;
        var start = 4;
        Assert.Contains(Route(start, center), IsMined);
        Assert.DoesNotContain(Route(start, side).Concat(Route(side, center)), IsMined);

        bool IsMined(Hex hex) => Host.Scenes.FindAll<MineObstacle>().Any(mine => mine.HexPosition == hex);
    }

    [Fact]
    public void Castle_is_entered_by_the_gate_from_the_start_and_over_the_wall_from_the_side_factory()
    {
        Open("rocket_castle");
        var keep = 1;
        var side = 3;
        var start = 4;
        Assert.DoesNotContain(Route(start, keep), hex => hex.Height > 0);
        Assert.Contains(Route(side, keep), hex => hex.Height > 0);
    }

    private void Open(string level)
    {
        OpenLevel(Host.Assets.Get<string>($"levels/{level}.txt"));
        pathfinding.SetMap(Map);
    }

    private Hex[] Route(int from, int to)
    {
        Assert.True(pathfinding.TryGetPath(Building(from), Building(to), out var path));
        return path.Path!;
    }
}
