/*
 * Finds buildings that the player cannot capture and factories that lead nowhere. Both questions
 * come down to HasPath, which searches the route network with a step rule that depends on the
 * current uncaptured set. FindUnreachable shrinks that set step by step, whereas
 * FindIsolatedFactories empties it, so the first has to be called and its result enumerated before
 * the second. The level must have passed the other checks of LevelRules.
 */
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Engine.Hosting;
using Skirmish.Templates.Battle.Map;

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
        // Each pass removes one hex, so the loop ends at the latest when all are captured. A
        // captured factory can send squads in the next pass, and a captured tower at least stops
        // blocking the way.
        while (level.Buildings.FirstOrDefault(building =>
            uncaptured.Contains(building.Hex) && IsReachable(building.Hex)) is { } captured)
            uncaptured.Remove(captured.Hex);
        // This query is lazy and reads the set when it is enumerated; after FindIsolatedFactories
        // it would come out empty.
        return level.Buildings.Where(building => uncaptured.Contains(building.Hex));
    }

    /// <summary>Returns the factories whose squads cannot get to any other building, whoever owns the map.</summary>
    public IEnumerable<BuildingData> FindIsolatedFactories()
    {
        // With no uncaptured building left, just terrain, obstacles and missing connections can
        // hold a squad back.
        uncaptured.Clear();
        return level.Buildings.Where(source =>
            TypeOf(source) != null && !level.Buildings.Any(target => target != source && HasPath(source, target.Hex)));
    }

    // Null for a tower.
    private static UnitType? TypeOf(BuildingData building) =>
        Enum.TryParse<UnitType>(building.Id.Replace("Factory", ""), out var type) ? type : null;

    private bool IsReachable(Hex target) =>
        level.Buildings.Any(source => !uncaptured.Contains(source.Hex) && HasPath(source, target));

    /// <summary>
    /// A tower has no unit type and so no path to anywhere. An empty path means that the target was
    /// not reached.
    /// </summary>
    private bool HasPath(BuildingData source, Hex target) => TypeOf(source) is { } type
        && network.FindCheapestPathBetweenPoints(source.Hex, target, CreateStepRule(Terrain.PassableFor(type), target)).Length > 0;

    /// <summary>
    /// An uncaptured building blocks its hex for all but air units, unless it is the target itself.
    /// Otherwise squads would pass through one building to capture the next.
    /// </summary>
    private StepRule CreateStepRule(IPassable terrain, Hex target) => (entity, hex, height) =>
        (hex == target || !uncaptured.Contains(hex) || terrain.Type == PassableType.Air)
        && terrain.IsPassable(new PassableArgs(hex, entity, height, default, hex == target));

    private static RouteNetwork CreateNetwork(CoreLevelData level)
    {
        // A prefab that is not an Obstacle becomes null, which leaves its tile free like one
        // without an entry. Two obstacles on one hex would throw here, which CheckEntities rules
        // out beforehand.
        var obstacles = level.Obstacles.ToDictionary(
            entity => entity.Hex, entity => Host.Current.Assets.Get<BaseHexEntity>($"Map/{entity.Id}.prefab") as Obstacle);
        // Each ramp is stored as the step from its lower to its higher tile: from (2, 1) to (3, 1)
        // that is (1, 0).
        return new RouteNetwork(
            level.Tiles.Select(tile => (tile.Hex, (BaseHexEntity?)obstacles.GetValueOrDefault(tile.Hex))),
            [.. level.TilesConnectorData.Select(connector => (connector.HexA, connector.HexB))],
            level.TilesConnectorData.Where(connector => connector.Id == "Ramp")
                .ToDictionary(ramp => ramp.HexA, ramp => ramp.HexB.Subtract(ramp.HexA)));
    }
}
