/*
 * Builds a level's tiles and entities from level data, or adopts those already in the scene, and
 * answers lookups by hex, ray and radius. Initialize drops the old level, sets the pool factory,
 * fills the tables and then connects the bonuses to a new service. Entities from data go through
 * Place, which checks, rents, records, initializes and indexes them; scene entities are indexed
 * through Cache. The hex tables serve the lookups, while the rented list remembers the pool of
 * each placed entity. CleanLevel empties both, and also runs on disposal and when the component is
 * disabled.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Shooting;
using Skirmish.Data.Battles;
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
    /// <summary>
    /// Each pair is stored once, in the order of placement, so a search has to try both directions.
    /// </summary>
    private readonly List<(Hex, Hex)> tilesConnectors = [];
    private readonly Dictionary<Hex, Ramp> rampsConnectors = [];
    /// <summary>
    /// The key keeps the connector's direction: a lookup with the two hexes swapped finds nothing.
    /// </summary>
    private readonly Dictionary<(Hex, Hex), Bridge> bridgeConnectors = [];
    /// <summary>
    /// Entities placed from data, with the id of the pool they return to. Tiles and entities
    /// indexed from the scene are not in it.
    /// </summary>
    private readonly List<(string Id, BaseHexEntity Entity)> rented = [];
    /// <summary>
    /// The bonus subscriptions of the current level. It is emptied with Clear and not disposed,
    /// because a disposed CompositeDisposable would at once dispose whatever the next level adds.
    /// </summary>
    private readonly CompositeDisposable disposables = [];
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

    /// <summary>Buildings, then the bonuses that release squads.</summary>
    public IEnumerable<IPreLoadUnitFactory> UnitFactories =>
        buildings.Values.Concat(collectableBonuses.Values.OfType<IPreLoadUnitFactory>());

    /// <summary>Builds the level from data. With null data, resets and indexes the objects already in the scene.</summary>
    public void Initialize(CoreLevelData? data, Pathfinding pathfinding, IObjectPoolsService poolsService)
    {
        // Needed for null data too, where CleanLevel is not called: the bonuses would otherwise
        // stay subscribed to the previous service.
        disposables.Clear();
        // Comes before SetFactory, so that the old objects go back through the factory that has
        // been in use until now.
        if (data != null) CleanLevel();
        // Reads the tile table at the time of each call, so it follows later levels. A hex without
        // a tile and a tile below zero both give height 0.
        Debris.GroundHeight = position => Math.Max(tiles.GetValueOrDefault(position.ToHex())?.Transform.Position.Y ?? 0, 0);
        SetFactory(new PoolMapObjectsFactory(poolsService));
        if (data != null) CreateLevel(data);
        else ResetScene();
        // Comes last because it reads the bonus and building tables that the steps above fill.
        InitCollectableBonusService(pathfinding);
    }

    public void SetFactory(IMapObjectsFactory factory) => this.factory = factory;

    /// <summary>An element that cannot be placed is logged with its hex and left out.</summary>
    public void CreateLevel(CoreLevelData data)
    {
        // Tiles come first because every placement needs one. Buildings and connectors precede the
        // obstacles, whose placement checks for occupied hexes.
        CreateTiles(data.Tiles);
        CreateBuildings(data.Buildings);
        CreateTilesConnectors(data.TilesConnectorData);
        CreateCollectables(data.CollectableBonuses);
        CreateObstacles(data.Obstacles);
        CreateDamageableBuildings(data.DamageableObstacles);
        // Lockers are resolved last, when the buildings and obstacles they refer to are in the
        // tables. Each hex in the data has a tile by now, so the indexer finds it.
        foreach (var (locker, hex) in data.Tiles)
            if (locker is { } lockerHex) tiles[hex].SetLocker(FindLocker(lockerHex));
    }

    /// <summary>
    /// Returns null if the bonus was skipped.
    /// </summary>
    internal T? PlaceBonus<T>(ICollectableBonusData data) where T : CollectableBonus =>
        Place<T>(data.Id, data.Hex, "Collectables", (bonus, tile) => bonus.Initialize(tile));

    /// <summary>Returns all tiles, entities and squads to their pools.</summary>
    public void CleanLevel()
    {
        disposables.Clear();
        foreach (var tile in tiles.Values) factory?.Return(CoreConstants.TILE_POOL_NAME, tile);
        foreach (var (id, entity) in rented)
        {
            // A bonus that cannot be pooled is destroyed, and an entity that is no longer alive is
            // not returned. Its squads are returned in either case.
            if (entity is CollectableBonus { CanBePooled: false }) entity.Object.Destroy();
            else if (entity.IsAlive()) factory?.Return(id, entity);
            (entity as IUnitFactory)?.Return();
        }
        // Emptying the list and the tables makes a repeated call harmless, for example when the
        // component is disabled and then disposed: nothing is returned to a pool twice.
        rented.Clear();
        ClearTables();
    }

    /// <summary>Indexes the tiles and entities among this object's descendants.</summary>
    public void Cache()
    {
        // The tables must be empty first, because adding a hex that is already a key throws. The
        // rented list stays, so placed entities can still be returned.
        ClearTables();
        foreach (var tile in Object.FindAllInChildren<Tile>()) tiles.Add(tile.HexPosition, tile);
        foreach (var entity in Object.FindAllInChildren<BaseHexEntity>()) Add(entity);
    }

    public void Dispose() => CleanLevel();

    /// <summary>Returns the first point where the ray hits a tile's top, or null over open water.</summary>
    public Vector3? RaycastGround(Ray ray)
    {
        // Tests the horizontal plane of each height level from the top down, so a ray from above
        // meets the highest ground first. A tile of height 3 also matches on plane 2, where the
        // ray enters through its side. Tiles deeper than -1 count as -1, so the last step can
        // still hit them.
        for (var height = MaxHeight; height >= WaterHeight; height--)
        {
            var point = ray.GetPointAtHeight(height * CoreConstants.HEIGHT_OFFSET_Y);
            if (tiles.TryGetValue(point.ToHex(), out var tile) && Math.Max(tile.HexPosition.Height, WaterHeight) >= height)
                return point;
        }
        return null;
    }

    /// <summary>Finds an object on the tiles of a level that was built from data.</summary>
    public BaseHexEntity? FindEntity(Hex hex, Predicate<BaseHexEntity> condition)
    {
        // Searches the placed entities and not the tables, so it also finds kinds that have no
        // table. The first match in order of placement wins.
        foreach (var (_, entity) in rented)
            if (entity.HexPosition == hex && condition(entity)) return entity;
        return null;
    }

    /// <summary>Returns the nearest squad target within the radius, ignoring height, or null.</summary>
    public IReachableObstacle? FindReachableObstacleInRadius(Vector3 position, float radius) =>
        reachableObstacles.Values.Where(target => HasBuildingInRadius(position, radius, target))
            .MinBy(target => Distance(position, target));

    /// <summary>
    /// A target exactly at the radius counts as inside.
    /// </summary>
    public static bool HasBuildingInRadius(Vector3 position, float radius, IReachableObstacle building) =>
        Distance(position, building) <= radius;

    protected override void OnDisabled() => Dispose();

    private static float Distance(Vector3 position, IReachableObstacle target) =>
        Vector3.Distance(position.SetY(0), target.GetTransform().Position.SetY(0));

    /// <summary>
    /// A building takes precedence over an obstacle, and that over a damageable one. The result is
    /// null if the hex has none of them or the object found has no locker component.
    /// </summary>
    private BaseTileLocker? FindLocker(Hex hex) =>
        (buildings.GetValueOrDefault(hex) ?? obstacles.GetValueOrDefault(hex) ?? damageableObstacles.GetValueOrDefault(hex))
            ?.GetComponent<BaseTileLocker>();

    private static void Initialize(Building building, Tile tile, BuildingData data)
    {
        var players = PlayersSettings.Current;
        var owner = players.GetSettingsById(data.Owner)?.Id;
        if (owner == null) Host.Current.Log.Error($"\"{data.Id}\" at hex {data.Hex} is neutral: unknown owner \"{data.Owner}\".");
        // An owner id missing from the player settings falls back to the neutral side, so the
        // building is still placed.
        building.Initialize(tile, data.StartPower, data.MaxPower, owner ?? players.NeutralId);
        // The threshold applies only to shooters that accumulate power; those with another
        // condition keep their settings.
        foreach (var shooter in building.shootingComponents)
            (shooter.ShootingCondition as PowerAccumulationShootingCondition)?.SetPowerNeededToShoot(data.PowerNeededToShoot);
    }

    private static void LogSkipped(string id, Hex hex, string reason) =>
        Host.Current.Log.Error($"\"{id}\" at hex {hex} is skipped: {reason}.");

    private void ResetScene()
    {
        foreach (var entity in Object.FindAllInChildren<BaseHexEntity>())
        {
            if (entity is not (MineObstacle or CollectableBonus)) continue;
            // They restore their state when they are enabled.
            entity.Object.SetActive(false);
            entity.Object.SetActive(true);
        }
        Cache();
        // Before the tiles, which take the colours of the buildings' owners.
        foreach (var building in buildings.Values) building.Initialize();
        foreach (var obstacle in damageableObstacles.Values) obstacle.Initialize();
        foreach (var tile in tiles.Values) tile.Initialize(tile.HexPosition);
        foreach (var tile in tiles.Values) tile.SetNeighbours(tiles);
    }

    /// <summary>
    /// Leaves the rented list and the subscriptions alone; CleanLevel handles those.
    /// </summary>
    private void ClearTables()
    {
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

    private void InitCollectableBonusService(Pathfinding pathfinding)
    {
        // One processor serves all bonuses of a type and is created by the first of them: five
        // bonuses of two types give two processors. Each gets its own copy of the building list.
        var service = new CollectableBonusService(collectableBonuses.Values.DistinctBy(bonus => bonus.GetType())
            .Select(bonus => bonus.CreateProcessor(pathfinding, [.. buildings.Values])));
        foreach (var bonus in collectableBonuses.Values)
        {
            bonus.Subscribe<BonusCollectedData>(service.Collect).AddTo(disposables);
            bonus.Subscribe<OwnerDestinationReachData>(service.OnOwnerDestinationReach).AddTo(disposables);
        }
    }

    private void CreateTiles(IEnumerable<TileData> data)
    {
        foreach (var (_, hex) in data)
        {
            // A hex listed twice reuses its tile, so no rented tile is overwritten and lost to the
            // pool.
            if (!tiles.TryGetValue(hex, out var tile)) tiles[hex] = tile = Rent<Tile>(CoreConstants.TILE_POOL_NAME, "Tiles");
            tile.Initialize(hex);
            // A pooled tile may still have the locker of its last level. CreateLevel sets the new
            // one at the end.
            tile.SetLocker(null);
        }
        // A separate loop, because the table must hold all tiles first: a tile linked while the
        // table was filling would miss neighbours listed after it.
        foreach (var tile in tiles.Values) tile.SetNeighbours(tiles);
    }

    private void CreateBuildings(IEnumerable<BuildingData> data)
    {
        foreach (var building in data)
            Place<Building>(building.Id, building.Hex, "Buildings", (entity, tile) => Initialize(entity, tile, building));
    }

    private void CreateTilesConnectors(IEnumerable<TilesConnectorData> data)
    {
        // Checks the second hex here, because Place checks only the first one and the callback
        // needs both tiles.
        foreach (var (id, first, second) in data)
            if (FindConnectorError(first, second) is { } error) LogSkipped(id, first, error);
            else Place<TilesConnector>(id, first, "TilesConnectors",
                (connector, tile) => connector.SetTiles(tile, tiles[second]));
    }

    private void CreateCollectables(IEnumerable<ICollectableBonusData> data)
    {
        foreach (var bonus in data) bonus.Place(this);
    }

    private void CreateObstacles(IEnumerable<ObstacleData> data)
    {
        foreach (var (id, hex) in data)
            Place<BaseHexEntity>(id, hex, "Obstacles", (obstacle, tile) => obstacle.Initialize(tile));
    }

    private void CreateDamageableBuildings(IEnumerable<DamageableObstacleData> data)
    {
        foreach (var obstacle in data)
            Place<DamageableObstacle>(
                obstacle.Id, obstacle.Hex, "DamageableObstacle", (entity, tile) => entity.Initialize(tile, obstacle));
    }

    /// <summary>
    /// Checks, rents, initializes and indexes one entity; returns null after logging if it cannot
    /// be placed.
    /// </summary>
    private T? Place<T>(string id, Hex hex, string group, Action<T, Tile> initialize) where T : BaseHexEntity
    {
        if (FindPlacementError<T>(id, hex) is { } error)
        {
            LogSkipped(id, hex, error);
            return null;
        }
        var entity = Rent<T>(id, group);
        // Recorded before initialization, so that CleanLevel can return the entity even if
        // initialization throws.
        rented.Add((id, entity));
        initialize(entity, tiles[hex]);
        // Must follow initialization, because Add reads the entity's hex and a connector's two
        // tiles.
        Add(entity);
        return entity;
    }

    private string? FindPlacementError<T>(string id, Hex hex) where T : BaseHexEntity
    {
        // The template must also be of the requested type, so an obstacle's id in the building
        // list is rejected.
        if (!Host.Current.Assets.TryGet<T>($"Map/{id}.prefab", out var template))
            return $"there is no such {typeof(T).Name} template";
        if (!tiles.ContainsKey(hex)) return "there is no tile";
        var isOccupied = reachableObstacles.ContainsKey(hex) || obstacles.ContainsKey(hex)
            || damageableObstacles.ContainsKey(hex);
        // Occupancy rules out only Obstacle templates, which need the whole tile. Other templates
        // pass this test on an occupied hex.
        return isOccupied && template is Obstacle ? "the tile is occupied" : null;
    }

    private string? FindConnectorError(Hex first, Hex second)
    {
        if (first == second || !tiles.ContainsKey(second)) return "its other end has no tile";
        // Both directions count as the same connection: once A to B exists, B to A is refused as
        // well.
        return tilesConnectors.Contains((first, second)) || tilesConnectors.Contains((second, first))
            ? "its tiles are already connected"
            : null;
    }

    private T Rent<T>(string id, string group) where T : Component
    {
        // SetFactory must have been called before anything is rented.
        var entity = factory!.Create<T>(id);
        entity.Object.SetParent(GetParentByName(group), keepWorld: false);
        return entity;
    }

    // Objects of one kind are grouped under one child object.
    private SceneObject GetParentByName(string name) => Object.FindChild(name) ?? Transform.CreateChild(name);

    /// <summary>
    /// Puts the entity into the table of its kind. Add throws on a second entry for the same key,
    /// so a table holds one entity per hex.
    /// </summary>
    private void Add(BaseHexEntity entity)
    {
        switch (entity)
        {
            case Building building: buildings.Add(building.HexPosition, building); break;
            case CollectableBonus bonus: collectableBonuses.Add(bonus.HexPosition, bonus); break;
            // A connector without both tiles does not match and stays out of the connector tables.
            case TilesConnector { TileA: { } first, TileB: { } second } connector:
                tilesConnectors.Add((first.HexPosition, second.HexPosition));
                if (connector is Bridge bridge) bridgeConnectors.Add((first.HexPosition, second.HexPosition), bridge);
                // Ramps are keyed by their own hex alone; with several on one hex, the first stays
                // and the others are ignored here.
                if (connector is Ramp ramp) rampsConnectors.TryAdd(ramp.HexPosition, ramp);
                break;
            case DamageableObstacle obstacle: damageableObstacles.Add(obstacle.HexPosition, obstacle); break;
            case Obstacle: obstacles.Add(entity.HexPosition, entity); break;
        }
        // Separate from the switch, because a squad target belongs both here and in the table of
        // its kind.
        if (entity is IReachableObstacle reachable) reachableObstacles.Add(entity.HexPosition, reachable);
    }
}
