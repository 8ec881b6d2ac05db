using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// <summary>
/// The map's tiles and entities, indexed by hex. All objects are rented from pools and returned when the map is cleared.
/// </summary>
public sealed class MapBehaviour : Component, IDisposable
{
    /// <summary>The range of height levels; -1 is under water.</summary>
    private const int MaxHeight = 10, WaterHeight = -1;

    private readonly Dictionary<Hex, Tile> tiles = [];
    private readonly Dictionary<Hex, Building> buildings = [];
    private readonly Dictionary<Hex, BaseHexEntity> obstacles = [];
    private readonly Dictionary<Hex, DamageableObstacle> damageableObstacles = [];
    private readonly Dictionary<Hex, IReachableObstacle> reachableObstacles = [];
    private readonly Dictionary<Hex, CollectableBonus> collectableBonuses = [];
    private readonly List<(Hex, Hex)> tilesConnectors = [];
    private readonly Dictionary<Hex, Ramp> rampsConnectors = [];
    private readonly Dictionary<(Hex, Hex), Bridge> bridgeConnectors = [];
    private readonly List<(string Id, BaseHexEntity Entity)> rented = [];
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

    /// <summary>Builds the level from data. With null data, indexes the objects already in the scene.</summary>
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
        foreach (var tile in tiles.Values) tile.SetNeighbours(tiles);
        foreach (var (id, hex, startPower, maxPower, owner, _) in data.Buildings)
            Create<Building>(id, "Buildings").Initialize(tiles[hex], startPower, maxPower, owner);
        foreach (var (id, first, second) in data.TilesConnectorData)
            Create<TilesConnector>(id, "TilesConnectors").SetTiles(tiles[first], tiles[second]);
        foreach (var (id, hex) in data.Obstacles)
            Create<BaseHexEntity>(id, "Obstacles").Initialize(tiles[hex]);
        foreach (var obstacle in data.DamageableObstacles)
            Create<DamageableObstacle>(obstacle.Id, "DamageableObstacle").Initialize(tiles[obstacle.Hex], obstacle);

        foreach (var (_, entity) in rented) Add(entity);
        foreach (var (locker, hex) in data.Tiles)
            if (locker is { } lockerHex) tiles[hex].SetLocker(buildings.GetValueOrDefault(lockerHex)?.GetComponent<TileLocker>());
    }

    /// <summary>Returns all tiles and entities to their pools.</summary>
    public void CleanLevel()
    {
        foreach (var tile in tiles.Values) factory?.Return(CoreConstants.TILE_POOL_NAME, tile);
        foreach (var (id, entity) in rented)
            if (entity.IsAlive()) factory?.Return(id, entity);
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

    /// <summary>Indexes the tiles and entities among this object's descendants.</summary>
    public void Cache()
    {
        foreach (var tile in Object.FindAllInChildren<Tile>()) tiles.Add(tile.HexPosition, tile);
        foreach (var entity in Object.FindAllInChildren<BaseHexEntity>()) Add(entity);
    }

    public void Dispose() => CleanLevel();

    /// <summary>Returns the first point where the ray hits a tile's top, or null over open water.</summary>
    public Vector3? RaycastGround(Ray ray)
    {
        for (var height = MaxHeight; height >= WaterHeight; height--)
        {
            var point = ray.GetPointAtHeight(height * CoreConstants.HEIGHT_OFFSET_Y);
            if (tiles.TryGetValue(point.ToHex(), out var tile) && Math.Max(tile.HexPosition.Height, WaterHeight) >= height)
                return point;
        }
        return null;
    }

    /// <summary>Returns the nearest squad target within the radius, ignoring height, or null.</summary>
    public IReachableObstacle? FindReachableObstacleInRadius(Vector3 position, float radius) =>
        reachableObstacles.Values.Where(target => HasBuildingInRadius(position, radius, target))
            .MinBy(target => Distance(position, target));

    public static bool HasBuildingInRadius(Vector3 position, float radius, IReachableObstacle building) =>
        Distance(position, building) <= radius;

    protected override void OnDisabled() => Dispose();

    private static float Distance(Vector3 position, IReachableObstacle target) =>
        Vector3.Distance(position.SetY(0), target.GetTransform().Position.SetY(0));

    private void CreateTile(Hex hex)
    {
        var tile = Rent<Tile>(CoreConstants.TILE_POOL_NAME, "Tiles");
        tile.Initialize(hex);
        tile.SetLocker(null);
        tiles.Add(hex, tile);
    }

    private T Create<T>(string id, string group) where T : BaseHexEntity
    {
        var entity = Rent<T>(id, group);
        rented.Add((id, entity));
        return entity;
    }

    // Objects of one kind are grouped under one child object.
    private T Rent<T>(string id, string group) where T : Component
    {
        var entity = factory!.Create<T>(id);
        entity.Object.SetParent(Object.FindChild(group) ?? Transform.CreateChild(group), keepWorld: false);
        return entity;
    }

    private void Add(BaseHexEntity entity)
    {
        switch (entity)
        {
            case Building building: buildings.Add(building.HexPosition, building); break;
            case CollectableBonus bonus: collectableBonuses.Add(bonus.HexPosition, bonus); break;
            case TilesConnector { TileA: { } first, TileB: { } second } connector:
                tilesConnectors.Add((first.HexPosition, second.HexPosition));
                if (connector is Bridge bridge) bridgeConnectors.Add((first.HexPosition, second.HexPosition), bridge);
                if (connector is Ramp ramp) rampsConnectors.Add(ramp.HexPosition, ramp);
                break;
            case DamageableObstacle obstacle: damageableObstacles.Add(obstacle.HexPosition, obstacle); break;
            case Obstacle: obstacles.Add(entity.HexPosition, entity); break;
        }
        if (entity is IReachableObstacle reachable) reachableObstacles.Add(entity.HexPosition, reachable);
    }
}
