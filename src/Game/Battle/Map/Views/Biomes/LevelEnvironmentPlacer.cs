using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Biomes;

/// Dresses a level in its biome: bodies for its tiles, small things that grow on them, and islands in the water around.
/// The same seed always gives the same picture.
public sealed class LevelEnvironmentPlacer(
    IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig, MapBehaviour map,
    float oXMapCenter, int mapWidth, int randomSeed)
{
    private readonly Hex[] ground = [.. map.Tiles.Keys.Where(hex => hex.Height >= 0)];
    private readonly List<Mound> islands = [];
    private int placed;

    /// All land that the level has, once it is dressed.
    public Relief Relief => new(new Vector2(oXMapCenter, ground.Average(hex => hex.ToVector(false).Z)),
    [
        .. islands,
        .. ground.Select(hex => new Mound(hex.ToVector(true), Vector2.One, IsHexagon: true)),
        .. ground.Where(hex => map.Buildings.ContainsKey(hex) || map.Obstacles.ContainsKey(hex))
            .Select(hex => new Mound(hex.ToVector(true).OffsetY(0.1f), new Vector2(0.7f))),
    ]);

    public void PlaceEnvironment()
    {
        placed = randomSeed;
        var (far, near) = (ground.Min(hex => hex.ToVector(false).Z), ground.Max(hex => hex.ToVector(false).Z));
        // In a wide window it would lie under the top bar; there the sea is beside the land.
        if (Host.Current.Display.Width < Host.Current.Display.Height)
            Place(biomePool.GetRandomBig, new Vector3(oXMapCenter, 0, far - biomeConfig.TopOffset));
        else placed++;
        var beside = ground.Max(hex => Math.Abs(hex.ToVector(false).X - oXMapCenter)) + 5.5f;
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter - beside, 0, float.Lerp(far, near, 0.22f)));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter + beside, 0, float.Lerp(far, near, 0.42f)));
        foreach (var hex in FindRoomForIslands()) Place(biomePool.GetRandomSmall, hex.ToVector(false));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter, 0, near + biomeConfig.BottomOffset));
        ChangeTiles();
        PlaceProps();
    }

    private void Place(Func<int, Transform> rent, Vector3 position)
    {
        var thing = rent(++placed);
        thing.Position = position.SetY(CoreConstants.WATER_LINE_Y);
        // What floats has no shore.
        if (thing.Object.Get<Model>()?.Mesh is not { } mesh) return;
        var radius = (mesh.Most - mesh.Least) * 0.45f;
        islands.Add(new Mound(thing.Position + mesh.Center.SetY(0), new Vector2(radius.X, radius.Z)));
    }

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

    // A few in the page's picture, and more beside it for wide windows.
    private IEnumerable<Hex> FindRoomForIslands()
    {
        var (taken, random) = (map.Tiles.Keys.ToHashSet(), new RandomSource(randomSeed));
        return FindRoom(4, mapWidth).Concat(FindRoom(12, mapWidth * 4));

        // In open water, neither near the level nor near each other.
        IEnumerable<Hex> FindRoom(int most, int width)
        {
            var candidates = SurroundingGrid.Around(ground, width).ToList();
            while (most > 0 && candidates.Count > 0)
            {
                var pick = random.Pick(candidates);
                candidates.Remove(pick);
                if (taken.Contains(pick) || pick.Neighbours().Any(taken.Contains)) continue;
                if (islands.Any(island => Vector3.Distance(island.Top, pick.ToVector(false)) < island.Radius.X + 2)) continue;
                taken.Add(pick);
                most--;
                yield return pick;
            }
        }
    }
}
