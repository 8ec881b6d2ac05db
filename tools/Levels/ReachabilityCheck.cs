using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Templates.Battle;

namespace Skirmish.Levels;

/// <summary>Simulates the player capturing one reachable building after another.</summary>
internal sealed class ReachabilityCheck(CoreLevelData level, string player)
{
    private readonly HashSet<Hex> uncaptured =
        [.. level.Buildings.Where(building => building.Owner != player).Select(building => building.Hex)];
    private readonly RouteNetwork network = CreateNetwork(level);

    /// <summary>Returns the buildings that the player can never capture.</summary>
    public IEnumerable<BuildingData> FindUnreachable()
    {
        while (level.Buildings.FirstOrDefault(building =>
            uncaptured.Contains(building.Hex) && IsReachable(building.Hex)) is { } captured)
            uncaptured.Remove(captured.Hex);
        return level.Buildings.Where(building => uncaptured.Contains(building.Hex));
    }

    private bool IsReachable(Hex target) => level.Buildings.Any(source =>
        !uncaptured.Contains(source.Hex)
        && Enum.TryParse<UnitType>(source.Id.Replace("Factory", ""), out var type)
        && network.FindCheapestPath(source.Hex, target, CreateStepRule(Terrain.PassableFor(type), target)).Length > 0);

    private StepRule CreateStepRule(IPassable terrain, Hex target) => (entity, hex, height) =>
        (hex == target || !uncaptured.Contains(hex) || terrain.Type == PassableType.Air)
        && terrain.IsPassable(new PassableArgs(hex, entity, height, default, hex == target));

    private static RouteNetwork CreateNetwork(CoreLevelData level)
    {
        var obstacles = level.Obstacles.Where(entity => !entity.Id.EndsWith("Mine"))
            .ToDictionary(entity => entity.Hex, _ => (BaseHexEntity)new EnvironmentObstacle());
        return new RouteNetwork(
            level.Tiles.Select(tile => (tile.Hex, obstacles.GetValueOrDefault(tile.Hex))),
            [.. level.TilesConnectorData.Select(connector => (connector.HexA, connector.HexB))],
            level.TilesConnectorData.Where(connector => connector.Id == "Ramp")
                .ToDictionary(ramp => ramp.HexA, ramp => ramp.HexB.Subtract(ramp.HexA)));
    }
}
