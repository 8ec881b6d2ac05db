using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// <summary>Finds squad paths on the map and converts them to waypoints.</summary>
public sealed class Pathfinding : IPathFactory
{
    /// <summary>Waypoints are slightly above the ground.</summary>
    private static readonly Vector3 offset = new(0, 0.1f, 0);

    private readonly Dictionary<(Hex, Hex), IComplexPath> complexPasses = [];

    /// <summary>Each is used for one path only.</summary>
    private readonly Dictionary<Hex, IComplexPath> singleHexComplexPasses = [];

    private MapBehaviour currentMap = null!;
    private Building[] buildings = [];
    private RouteNetwork network = null!;

    public static Vector3 HexPositionToVector(Hex hex) => hex.ToVector(true) + offset;

    /// <summary>In hexes.</summary>
    public static float GetDistanceBetween(Hex a, Hex b) => a.Distance(b);

    /// <summary>Builds the search graph. Call it after the map's tiles, obstacles and connectors are created.</summary>
    public void SetMap(MapBehaviour map)
    {
        currentMap = map;
        buildings = [.. map.Buildings.Values];
        network = new RouteNetwork(
            map.Tiles.Values.Select(tile => (tile.HexPosition, EntityAt(tile.HexPosition))),
            map.TilesConnectors,
            map.Ramps.ToDictionary(ramp => ramp.Key, ramp => ramp.Value.Direction));

        complexPasses.Clear();
        singleHexComplexPasses.Clear();
        foreach (var ramp in map.Ramps.Values)
        {
            var (lower, higher) = (ramp.TileA!.HexPosition, ramp.TileB!.HexPosition);
            complexPasses.Add((lower, higher), new OnRampPath(lower, higher));
            complexPasses.Add((higher, lower), new FromRampPath(higher, lower));
        }
        foreach (var bridge in map.Bridges.Values)
        {
            var (first, second) = (bridge.TileA!.HexPosition, bridge.TileB!.HexPosition);
            complexPasses.Add((first, second), new BridgePath(first, second));
            complexPasses.Add((second, first), new BridgePath(second, first));
        }
    }

    /// <summary>Returns the path's hexes with their heights, or an empty array if there is no path.</summary>
    public Hex[] SearchPath(Hex from, Hex to, StepRule isPassable) =>
        network.FindCheapestPathBetweenPoints(from, to, isPassable);

    /// <summary>Returns the path for the source's unit type. The waypoints to a bonus include the return trip.</summary>
    public AttackPath GetPath(IReachableObstacle from, IReachableObstacle to)
    {
        var passable = from.GetUnitTemplate(default)!.Passable;
        var owner = from.GetOwner();
        var path = SearchPath(from.CurrentTile!.HexPosition, to.CurrentTile!.HexPosition, (entity, hex, height) =>
            ReferenceEquals(entity, from)
            || passable.IsPassable(new PassableArgs(hex, entity, height, owner, IsTargetHex: ReferenceEquals(entity, to))));
        AddDynamicComplexPasses(path);
        return new AttackPath(path, from, to, HexesPathToVectorPath(path));
    }

    public bool TryGetPath(IReachableObstacle? from, IReachableObstacle? to, out AttackPath path)
    {
        path = from == null || to == null ? default : GetPath(from, to);
        return path.Path is { Length: > 0 };
    }

    /// <summary>Returns a unit's path between two hexes, without a source or target building.</summary>
    public AttackPath GetPath(Hex from, Hex to, Unit unit)
    {
        var path = SearchPath(from, to, StepRuleFor(unit, unit.Owner));
        return new AttackPath(path, null, null, HexesPathToVectorPath(path));
    }

    /// <summary>Like <see cref="GetPath(Hex, Hex, Unit)"/>, with whether there is a path. Completes at once.</summary>
    public Task<(bool IsPassable, AttackPath Path)> IsPassableAsync(Hex from, Hex to, Unit unit)
    {
        var path = GetPath(from, to, unit);
        return Task.FromResult((path.Path is { Length: > 0 }, path));
    }

    public bool IsHexPassable(Hex from, Hex to, Unit unit) => SearchPath(from, to, StepRuleFor(unit, unit.Owner)).Length > 0;

    /// <summary>Whether the unit can move from each point to the next. Null means its own owner.</summary>
    public bool IsPathValid(IReadOnlyList<Vector3> points, Unit unit, Owner? owner = null)
    {
        var hexes = ConvertVectorPathToHexPath(points);
        return hexes.Zip(hexes.Skip(1)).All(step =>
            currentMap.Tiles.ContainsKey(step.First) && currentMap.Tiles.ContainsKey(step.Second)
            && SearchPath(step.First, step.Second, StepRuleFor(unit, owner ?? unit.Owner)).Length > 0);
    }

    /// <summary>Returns the hex under each point. It has a height only where there is a tile.</summary>
    public Hex[] ConvertVectorPathToHexPath(IEnumerable<Vector3> points) => [.. points.Select(point =>
        currentMap.Tiles.TryGetValue(point.ToHex(), out var tile) ? tile.HexPosition : point.ToHex())];

    /// <summary>If the path ends at a bonus, its waypoints will also lead back.</summary>
    public void AddDynamicComplexPasses(IReadOnlyList<Hex> hexes)
    {
        if (hexes is [.., var last] && currentMap.CollectableBonuses.ContainsKey(last))
            singleHexComplexPasses.TryAdd(last, new CollectableBonusPath(last));
    }

    /// <summary>Returns the waypoints of a path, including those over ramps and bridges.</summary>
    public Vector3[] HexesPathToVectorPath(IReadOnlyList<Hex> hexes)
    {
        var points = new List<Vector3>();
        var skipped = 0;
        for (var i = 0; i < hexes.Count; i++)
        {
            if (TakeComplexPath(hexes, i) is { } pass)
            {
                pass.GetPass(points);
                skipped = pass.CountOfSkippedTiles;
            }
            if (skipped > 0) skipped--;
            else AddPoints(points, hexes[i], hexes[Math.Min(i + 1, hexes.Count - 1)]);
        }
        return [.. points];
    }

    public MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable)
    {
        if (!currentMap.Tiles.ContainsKey(from) || !currentMap.Tiles.ContainsKey(target)) return new MovementData([]);
        return new MovementData(FindFreeNeighbour(from, target, passable) is { } free && free != from
            ? SearchEmptyPath(from, free, passable)
            : []);
    }

    /// <summary>Returns each target that at least one source can reach, without duplicates.</summary>
    public IEnumerable<IReachableObstacle> PassableBuildings(IReadOnlyList<IReachableObstacle> sources) =>
        sources.SelectMany(source => GetPathLengths(source).Keys).Where(target => target.IsReachable).Distinct();

    /// <summary>
    /// Returns the path length in hexes, both ends included, to every other building and bonus that the source has a path to, in
    /// map order. It takes one search, where <see cref="TryGetPath"/> takes one per target.
    /// </summary>
    public OrderedDictionary<IReachableObstacle, int> GetPathLengths(IReachableObstacle from)
    {
        var passable = from.GetUnitTemplate(default)!.Passable;
        var owner = from.GetOwner();
        var lengthTo = network.FindPathLengths(from.CurrentTile!.HexPosition,
            (entity, hex, height) => passable.IsPassable(new PassableArgs(hex, entity, height, owner, IsTargetHex: false)),
            (entity, hex, height) => entity is IReachableObstacle
                && passable.IsPassable(new PassableArgs(hex, entity, height, owner, IsTargetHex: true)));
        var lengths = new OrderedDictionary<IReachableObstacle, int>(currentMap.ReachableObstacles.Count);
        foreach (var (hex, target) in currentMap.ReachableObstacles)
            if (target != from && lengthTo(hex) is > 0 and var length) lengths.Add(target, length);
        return lengths;
    }

    // With no owner, the building rule allows only target hexes, so every empty hex is marked as a target.
    private Hex[] SearchEmptyPath(Hex from, Hex to, IPassable passable) => SearchPath(from, to, (entity, hex, height) =>
        passable.IsPassable(new PassableArgs(hex, entity, height, default, IsTargetHex: entity == null)));

    private Hex? FindFreeNeighbour(Hex from, Hex target, IPassable passable)
    {
        Hex? nearest = null;
        for (var direction = 0; direction < 6; direction++)
        {
            var hex = target.Neighbor(direction);
            if (hex.Distance(from) >= nearest?.Distance(from)) continue;
            if (currentMap.Tiles.ContainsKey(hex) && !IsOccupied(hex, passable)) nearest = hex;
        }

        return nearest;
    }

    /// <summary>Ignores the unit that has <paramref name="passable"/>; every unit has its own instance.</summary>
    private bool IsOccupied(Hex hex, IPassable passable)
    {
        foreach (var building in buildings)
            for (var i = 0; i < building.CreatedUnits.Count; i++)
                if (building.CreatedUnits[i] is { IsAlive: true } unit && unit.CurrentHex == hex && unit.Passable != passable)
                    return true;
        return false;
    }

    private static StepRule StepRuleFor(Unit unit, Owner owner) => (entity, hex, height) =>
        unit.Passable.IsPassable(new PassableArgs(hex, entity, height, owner, IsTargetHex: false));

    private BaseHexEntity? EntityAt(Hex hex) =>
        currentMap.Obstacles.GetValueOrDefault(hex) ?? currentMap.Buildings.GetValueOrDefault(hex);

    private IComplexPath? TakeComplexPath(IReadOnlyList<Hex> hexes, int index)
    {
        var next = index + 1 < hexes.Count ? complexPasses.GetValueOrDefault((hexes[index], hexes[index + 1])) : null;
        return singleHexComplexPasses.Remove(hexes[index], out var single) ? single : next;
    }

    // At a height change, add a midpoint at the greater height so that the path clears the edge.
    private static void AddPoints(List<Vector3> points, Hex hex, Hex next)
    {
        var (position, nextPosition) = (HexPositionToVector(hex), HexPositionToVector(next));
        points.Add(position);
        if (hex.Height != next.Height)
            points.Add(((position + nextPosition) / 2) with { Y = Math.Max(position.Y, nextPosition.Y) });
    }
}
