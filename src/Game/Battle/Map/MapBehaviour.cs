using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// The battlefield: its tiles and all that stands on them, by hex. It is built from a level's record out of pools, and
/// everything goes back to them.
public sealed class MapBehaviour : Component, IDisposable
{
    /// The highest ground that a level can have, and what lies under water.
    private const int MostHeight = 10, Flooded = -1;

    private readonly Dictionary<Hex, Tile> tiles = [];
    private readonly Dictionary<Hex, Building> buildings = [];
    private readonly Dictionary<Hex, BaseHexEntity> obstacles = [];
    private readonly Dictionary<Hex, DamageableObstacle> damageableObstacles = [];
    private readonly Dictionary<Hex, IReachableObstacle> reachableObstacles = [];
    private readonly Dictionary<Hex, CollectableBonus> collectableBonuses = [];
    private readonly List<(Hex, Hex)> tilesConnectors = [];
    private readonly Dictionary<Hex, Ramp> rampsConnectors = [];
    private readonly Dictionary<(Hex, Hex), Bridge> bridgeConnectors = [];
    private readonly List<(string Id, BaseHexEntity Thing)> rented = [];
    private IMapObjectsFactory? factory;

    public IReadOnlyDictionary<Hex, Tile> Tiles => tiles;
    public IReadOnlyDictionary<Hex, Building> Buildings => buildings;
    public IReadOnlyDictionary<Hex, BaseHexEntity> Obstacles => obstacles;
    public IReadOnlyDictionary<Hex, DamageableObstacle> DamageableObstacles => damageableObstacles;
    public IReadOnlyDictionary<Hex, IReachableObstacle> ReachableObstacles => reachableObstacles;
    public IReadOnlyDictionary<Hex, CollectableBonus> CollectableBonuses => collectableBonuses;
    public IReadOnlyList<(Hex, Hex)> TilesConnectors => tilesConnectors;
    public IReadOnlyDictionary<Hex, Ramp> Ramps => rampsConnectors;
    public IReadOnlyDictionary<(Hex, Hex), Bridge> Bridges => bridgeConnectors;

    /// Builds a level, or takes stock of the one that stands in the scene already.
    public void Initialize(CoreLevelData? data, IObjectPoolsService poolsService)
    {
        CleanLevel();
        factory = new PoolMapObjectsFactory(poolsService);
        if (data == null) Cache();
        else CreateLevel(data);
    }

    public void CreateLevel(CoreLevelData data)
    {
        foreach (var tile in data.Tiles) CreateTile(tile.Hex);
        foreach (var tile in tiles.Values) tile.Join(tiles);
        foreach (var (id, hex, startPower, maxPower, owner, _) in data.Buildings)
            Create<Building>(id, "Buildings").Initialize(tiles[hex], startPower, maxPower, owner);
        foreach (var (id, first, second) in data.TilesConnectorData)
            Create<TilesConnector>(id, "TilesConnectors").SetTiles(tiles[first], tiles[second]);
        foreach (var (id, hex) in data.Obstacles)
            Create<BaseHexEntity>(id, "Obstacles").Initialize(tiles[hex]);
        foreach (var obstacle in data.DamageableObstacles)
            Create<DamageableObstacle>(obstacle.Id, "DamageableObstacle").Initialize(tiles[obstacle.Hex], obstacle);

        foreach (var (_, thing) in rented) Add(thing);
        foreach (var (locker, hex) in data.Tiles)
            if (locker is { } place) tiles[hex].SetLocker(buildings.GetValueOrDefault(place)?.Get<TileLocker>());
    }

    /// Returns everything to where it came from.
    public void CleanLevel()
    {
        foreach (var tile in tiles.Values) factory?.Return(CoreConstants.TILE_POOL_NAME, tile);
        foreach (var (id, thing) in rented)
            if (thing.IsAlive()) factory?.Return(id, thing);
        rented.Clear();
        tiles.Clear();
        buildings.Clear();
        obstacles.Clear();
        damageableObstacles.Clear();
        reachableObstacles.Clear();
        collectableBonuses.Clear();
        tilesConnectors.Clear();
        rampsConnectors.Clear();
        bridgeConnectors.Clear();
    }

    /// Takes stock of what lies under the map.
    public void Cache()
    {
        foreach (var tile in Object.FindAll<Tile>()) tiles.Add(tile.HexPosition, tile);
        foreach (var thing in Object.FindAll<BaseHexEntity>()) Add(thing);
    }

    public void Dispose() => CleanLevel();

    /// The point of the ground that a ray hits first; none over open water.
    public Vector3? FindGround(Ray ray)
    {
        for (var height = MostHeight; height >= Flooded; height--)
        {
            var point = ray.AtHeight(height * CoreConstants.HEIGHT_OFFSET_Y);
            if (tiles.TryGetValue(point.ToHex(), out var tile) && Math.Max(tile.HexPosition.Height, Flooded) >= height) return point;
        }
        return null;
    }

    /// The nearest place around a point that squads can be sent to.
    public IReachableObstacle? FindReachableObstacleInRadius(Vector3 position, float radius) =>
        reachableObstacles.Values.Where(place => HasBuildingInRadius(position, radius, place))
            .MinBy(place => Distance(position, place));

    public static bool HasBuildingInRadius(Vector3 position, float radius, IReachableObstacle building) =>
        Distance(position, building) <= radius;

    protected override void Disabled() => Dispose();

    private static float Distance(Vector3 position, IReachableObstacle place) =>
        Vector3.Distance(position.SetY(0), place.GetTransform().Position.SetY(0));

    private void CreateTile(Hex hex)
    {
        var tile = Rent<Tile>(CoreConstants.TILE_POOL_NAME, "Tiles");
        tile.Initialize(hex);
        tile.SetLocker(null);
        tiles.Add(hex, tile);
    }

    private T Create<T>(string id, string group) where T : BaseHexEntity
    {
        var thing = Rent<T>(id, group);
        rented.Add((id, thing));
        return thing;
    }

    // What belongs together lies below one object.
    private T Rent<T>(string id, string group) where T : Component
    {
        var thing = factory!.Create<T>(id);
        thing.Object.SetParent(Object.Child(group) ?? Transform.CreateChild(group), keepWorld: false);
        return thing;
    }

    private void Add(BaseHexEntity thing)
    {
        switch (thing)
        {
            case Building building: buildings.Add(building.HexPosition, building); break;
            case CollectableBonus bonus: collectableBonuses.Add(bonus.HexPosition, bonus); break;
            case TilesConnector { TileA: { } first, TileB: { } second } connector:
                tilesConnectors.Add((first.HexPosition, second.HexPosition));
                if (connector is Bridge bridge) bridgeConnectors.Add((first.HexPosition, second.HexPosition), bridge);
                if (connector is Ramp ramp) rampsConnectors.Add(ramp.HexPosition, ramp);
                break;
            case DamageableObstacle obstacle: damageableObstacles.Add(obstacle.HexPosition, obstacle); break;
            case Obstacle: obstacles.Add(thing.HexPosition, thing); break;
        }
        if (thing is IReachableObstacle reachable) reachableObstacles.Add(thing.HexPosition, reachable);
    }
}
