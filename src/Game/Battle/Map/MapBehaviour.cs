namespace Skirmish.Battle.Map;

/// The battlefield: its tiles and all that stands on them, by hex.
public sealed class MapBehaviour : Component
{
    private readonly Dictionary<Hex, Tile> tiles = [];
    private readonly Dictionary<Hex, Building> buildings = [];
    private readonly Dictionary<Hex, BaseHexEntity?> obstacles = [];
    private readonly Dictionary<Hex, IReachableObstacle> reachableObstacles = [];
    private readonly Dictionary<Hex, CollectableBonus> collectableBonuses = [];
    private readonly List<(Hex, Hex)> tilesConnectors = [];
    private readonly Dictionary<Hex, Ramp> rampsConnectors = [];
    private readonly Dictionary<(Hex, Hex), Bridge> bridgeConnectors = [];

    public IReadOnlyDictionary<Hex, Tile> Tiles => tiles;
    public IReadOnlyDictionary<Hex, Building> Buildings => buildings;

    /// Mines are none, but their hexes are listed.
    public IReadOnlyDictionary<Hex, BaseHexEntity?> Obstacles => obstacles;
    public IReadOnlyDictionary<Hex, IReachableObstacle> ReachableObstacles => reachableObstacles;
    public IReadOnlyDictionary<Hex, CollectableBonus> CollectableBonuses => collectableBonuses;
    public IReadOnlyList<(Hex, Hex)> TilesConnectors => tilesConnectors;
    public IReadOnlyDictionary<Hex, Ramp> Ramps => rampsConnectors;
    public IReadOnlyDictionary<(Hex, Hex), Bridge> Bridges => bridgeConnectors;

    /// Takes stock of what lies under the map.
    public void Cache()
    {
        foreach (var tile in Object.FindAll<Tile>()) tiles.Add(tile.HexPosition, tile);
        foreach (var thing in Object.FindAll<BaseHexEntity>()) Add(thing);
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
            case DamageableObstacle: break;
            case Obstacle: obstacles.Add(thing.HexPosition, thing); break;
        }
        if (thing is IReachableObstacle reachable) reachableObstacles.Add(thing.HexPosition, reachable);
    }
}
