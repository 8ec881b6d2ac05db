/*
 * Works out which buildings stay out of the player's reach by simulating captures on a route
 * network. FindUnreachable keeps removing reachable buildings from the foreign set; each capture
 * adds a possible starting point and unblocks its hex for later paths. IsWithinReach asks the
 * network for a path under the step rule that Rule derives from that set.
 */
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Templates.Battle;

namespace Skirmish.Levels;

/// The player takes one building after the other, as far as squads get.
internal sealed class Conquest(CoreLevelData level, string player)
{
    private readonly HashSet<Hex> foreign =
        [.. level.Buildings.Where(at => at.Owner != player).Select(at => at.Hex)];
    private readonly RouteNetwork network = MakeNetwork(level);

    /// What nobody can ever take.
    public IEnumerable<BuildingData> FindUnreachable()
    {
        // Searches from the start after each capture, because it may open a way that was closed
        // before: with A owned and C behind B, the first pass takes B and the second C.
        while (level.Buildings.FirstOrDefault(at => foreign.Contains(at.Hex) && IsWithinReach(at.Hex)) is { } taken)
            foreign.Remove(taken.Hex);
        return level.Buildings.Where(at => foreign.Contains(at.Hex));
    }

    /// <summary>
    /// TankFactory is shortened to Tank; a building whose shortened id names no UnitType is no
    /// starting point.
    /// </summary>
    private bool IsWithinReach(Hex target) => level.Buildings.Any(from =>
        !foreign.Contains(from.Hex)
        && Enum.TryParse<UnitType>(from.Id.Replace("Factory", ""), out var type)
        && network.FindCheapestPath(from.Hex, target, Rule(Terrain.Of(type), target)).Length > 0);

    private StepRule Rule(IPassable terrain, Hex target) => (thing, hex, height) =>
        (hex == target || !foreign.Contains(hex) || terrain.Type == PassableType.Air)
        && terrain.IsPassable(new PassableArgs(hex, thing, height, default, hex == target));

    private static RouteNetwork MakeNetwork(CoreLevelData level)
    {
        // Mine and SeaMine are left out, so their tiles enter the network without an obstacle.
        var obstacles = level.Obstacles.Where(thing => !thing.Id.EndsWith("Mine"))
            .ToDictionary(thing => thing.Hex, _ => (BaseHexEntity)new EnvironmentObstacle());
        return new RouteNetwork(
            level.Tiles.Select(tile => (tile.Hex, obstacles.GetValueOrDefault(tile.Hex))),
            [.. level.TilesConnectorData.Select(connector => (connector.HexA, connector.HexB))],
            level.TilesConnectorData.Where(connector => connector.Id == "Ramp")
                .ToDictionary(ramp => ramp.HexA, ramp => ramp.HexB.Subtract(ramp.HexA)));
    }
}
