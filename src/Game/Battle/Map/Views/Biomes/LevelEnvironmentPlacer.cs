using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Biomes;

/// Dresses a level in its biome: bodies for its tiles, small things that grow on them, and islands in the water around.
/// The same seed always gives the same picture.
public sealed class LevelEnvironmentPlacer(
    IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig, MapBehaviour map, Pathfinding pathfinding,
    float oXMapCenter, int mapWidth, int randomSeed)
{
    private const int MostIslands = 4;

    private readonly Hex[] ground = [.. map.Tiles.Keys.Where(hex => hex.Height >= 0)];
    private int placed;

    public void PlaceEnvironment()
    {
        placed = randomSeed;
        var (far, near) = (ground.Min(hex => hex.ToVector(false).Z), ground.Max(hex => hex.ToVector(false).Z));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter, 0, far - biomeConfig.TopOffset));
        foreach (var hex in FindRoomForIslands()) Place(biomePool.GetRandomSmall, hex.ToVector(false));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter, 0, near + biomeConfig.BottomOffset));
        ChangeTiles();
        PlaceProps();
    }

    private void Place(Func<int, Transform> rent, Vector3 position) =>
        rent(++placed).Position = position.SetY(CoreConstants.WATER_LINE_Y);

    private void ChangeTiles()
    {
        foreach (var tile in map.Tiles.Values)
            tile.TileView.ChangeView(biomePool.GetRandomTileView(randomSeed).Object.Get<TileMesh>()!);
    }

    private void PlaceProps()
    {
        var free = ground.Where(IsFree).Shuffle(randomSeed);
        var random = new RandomSource(randomSeed);
        var seed = randomSeed;
        foreach (var hex in free.Take((int)(propsConfig.PropsPlaceCoefficient * free.Count)))
        {
            var props = new Transform[random.Range(1, propsConfig.MaxPropsCountOnOneHex + 1)];
            for (var i = 0; i < props.Length; i++) props[i] = biomePool.GetRandomProps(++seed);
            map.Tiles[hex].TileView.PlaceProps(props, seed);
        }
    }

    private bool IsFree(Hex hex) =>
        !map.Buildings.ContainsKey(hex) && !map.DamageableObstacles.ContainsKey(hex) && !map.Ramps.ContainsKey(hex);

    // In open water, neither near the land nor near each other.
    private IEnumerable<Hex> FindRoomForIslands()
    {
        var (land, ways) = (ground.ToHashSet(), FindHovercraftWays().ToHashSet());
        var candidates = SurroundingGrid.Around(ground, mapWidth).ToList();
        var random = new RandomSource(randomSeed);
        for (var islands = 0; islands < MostIslands && candidates.Count > 0;)
        {
            var pick = random.Pick(candidates);
            candidates.Remove(pick);
            if (ways.Contains(pick) || land.Contains(pick) || pick.Neighbours().Any(land.Contains)) continue;
            land.Add(pick);
            islands++;
            yield return pick;
        }
    }

    private IEnumerable<Hex> FindHovercraftWays()
    {
        var rule = new HeightPassableExtended();
        return
            from start in map.Buildings.Values
            where start.UnitType == UnitType.Hovercraft
            from end in map.Buildings.Values
            where end != start
            from hex in pathfinding.SearchPath(start.HexPosition, end.HexPosition, (thing, hex, _) => thing == start || thing == end
                || rule.IsPassable(new PassableArgs(hex, thing, start.HexPosition.Height, default, IsTargetHex: false)))
            select hex;
    }
}
