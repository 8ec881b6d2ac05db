using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// Finds the ways that squads take over the map.
public sealed class Pathfinding : IPathFactory
{
    /// Squads walk a little above the ground.
    private static readonly Vector3 offset = new(0, 0.1f, 0);

    private readonly Dictionary<(Hex, Hex), IComplexPath> complexPasses = [];
    private MapBehaviour currentMap = null!;
    private RouteNetwork network = null!;

    public static Vector3 HexPositionToVector(Hex hex) => hex.ToVector(true) + offset;

    /// Learns the map once its tiles, obstacles and connectors stand.
    public void SetMap(MapBehaviour map)
    {
        currentMap = map;
        network = new RouteNetwork(
            map.Tiles.Values.Select(tile => (tile.HexPosition, EntityOn(tile.HexPosition))),
            map.TilesConnectors,
            map.Ramps.ToDictionary(ramp => ramp.Key, ramp => ramp.Value.Direction));

        complexPasses.Clear();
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

    /// The hexes from one tile to another, with their heights; none if there is no way.
    public Hex[] SearchPath(Hex from, Hex to, StepRule isPassable) => network.FindCheapestPath(from, to, isPassable);

    /// The way of a squad that one place would send to another. To a bonus it leads there and back.
    public AttackPath GetPath(IReachableObstacle from, IReachableObstacle to)
    {
        var (passable, owner) = (from.GetUnitTemplate(default)!.Passable, from.GetOwner());
        var path = SearchPath(from.CurrentTile!.HexPosition, to.CurrentTile!.HexPosition, (thing, hex, height) =>
            ReferenceEquals(thing, from)
            || passable.IsPassable(new PassableArgs(hex, thing, height, owner, IsTargetHex: ReferenceEquals(thing, to))));
        var isThereAndBack = path.Length > 0 && currentMap.CollectableBonuses.ContainsKey(path[^1]);
        return new AttackPath(path, from, to, HexesPathToVectorPath(path, isThereAndBack));
    }

    public bool TryGetPath(IReachableObstacle? from, IReachableObstacle? to, out AttackPath path)
    {
        path = from == null || to == null ? default : GetPath(from, to);
        return path.Path is { Length: > 0 };
    }

    /// A squad's way between bare hexes.
    public AttackPath GetPath(Hex from, Hex to, Unit unit)
    {
        var path = SearchPath(from, to, RuleOf(unit));
        return new AttackPath(path, null, null, HexesPathToVectorPath(path, isThereAndBack: false));
    }

    public bool IsHexPassable(Hex from, Hex to, Unit unit) => SearchPath(from, to, RuleOf(unit)).Length > 0;

    /// Whether a squad could walk from point to point.
    public bool IsPathValid(IReadOnlyList<Vector3> points, Unit unit)
    {
        var hexes = points.Select(point => point.ToHex()).ToArray();
        return hexes.Zip(hexes.Skip(1)).All(step =>
            currentMap.Tiles.ContainsKey(step.First) && currentMap.Tiles.ContainsKey(step.Second)
            && IsHexPassable(step.First, step.Second, unit));
    }

    public MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable)
    {
        if (!currentMap.Tiles.ContainsKey(from) || !currentMap.Tiles.ContainsKey(target)) return new MovementData([]);
        var others = currentMap.Buildings.Values.SelectMany(building => building.CreatedUnits)
            .Where(unit => unit.Passable != passable).Select(unit => unit.CurrentHex).ToHashSet();
        var free = target.Neighbours().Where(hex => currentMap.Tiles.ContainsKey(hex) && !others.Contains(hex))
            .DefaultIfEmpty(from).First();
        // On nobody's behalf, a squad may only go where nothing stands.
        return new MovementData(free == from ? [] : SearchPath(from, free, (thing, hex, height) =>
            passable.IsPassable(new PassableArgs(hex, thing, height, default, IsTargetHex: thing == null))));
    }

    /// What at least one of the sources can send a squad to, each once.
    public IEnumerable<IReachableObstacle> PassableBuildings(IReadOnlyList<IReachableObstacle> sources)
    {
        var presented = new HashSet<IReachableObstacle>();
        foreach (var source in sources)
            foreach (var target in currentMap.ReachableObstacles.Values)
                if (target != source && target.IsReachable && !presented.Contains(target) && TryGetPath(source, target, out _))
                {
                    presented.Add(target);
                    yield return target;
                }
    }

    private static StepRule RuleOf(Unit unit) => (thing, hex, height) =>
        unit.Passable.IsPassable(new PassableArgs(hex, thing, height, unit.Owner, IsTargetHex: false));

    private BaseHexEntity? EntityOn(Hex hex) =>
        currentMap.Obstacles.GetValueOrDefault(hex) ?? currentMap.Buildings.GetValueOrDefault(hex);

    private Vector3[] HexesPathToVectorPath(Hex[] hexes, bool isThereAndBack)
    {
        var points = new List<Vector3>();
        var skipped = 0;
        for (var i = 0; i < hexes.Length; i++)
        {
            var isLast = i == hexes.Length - 1;
            if (!isLast && complexPasses.TryGetValue((hexes[i], hexes[i + 1]), out var pass))
            {
                pass.GetPass(points);
                skipped = pass.CountOfSkippedTiles;
            }
            if (isLast && isThereAndBack) points.AddRange([hexes[i].ToVector(true), .. Enumerable.Reverse(points)]);
            else if (skipped > 0) skipped--;
            else AddPoints(points, hexes[i], isLast ? hexes[i] : hexes[i + 1]);
        }
        return [.. points];
    }

    // Where the next tile lies higher or lower, the way keeps to the greater height until halfway.
    private static void AddPoints(List<Vector3> points, Hex hex, Hex next)
    {
        var (here, there) = (HexPositionToVector(hex), HexPositionToVector(next));
        points.Add(here);
        if (hex.Height != next.Height) points.Add(((here + there) / 2) with { Y = Math.Max(here.Y, there.Y) });
    }
}
