using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>
/// Adds a biome's tile meshes, props and surrounding islands to a level. The result depends only on the map and the seed.
/// </summary>
public sealed class LevelEnvironmentPlacer(
    IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig, MapBehaviour map,
    float oXMapCenter, int mapWidth, int randomSeed)
{
    private readonly ScenerySettings settings = Host.Current.Assets.Get<ScenerySettings>("Settings/ScenerySettings.asset");
    private readonly Hex[] ground = [.. map.Tiles.Keys.Where(hex => hex.Height >= 0)];
    private readonly List<Mound> islands = [];
    private int decorationSeed;

    /// <summary>The shapes for shorelines and ambient occlusion. Complete after <see cref="PlaceEnvironment"/>.</summary>
    public Relief Relief => new(new Vector2(oXMapCenter, ground.Average(hex => hex.ToVector(false).Z)),
    [
        .. islands,
        .. ground.Select(hex => new Mound(hex.ToVector(true), Vector2.One, IsHexagon: true)),
        .. ground.Where(hex => map.Buildings.ContainsKey(hex) || map.Obstacles.ContainsKey(hex))
            .Select(hex => new Mound(
                hex.ToVector(true).OffsetY(settings.Occlusion.Height), new Vector2(settings.Occlusion.Radius))),
    ]);

    public void PlaceEnvironment()
    {
        decorationSeed = randomSeed;
        var (far, near) = (ground.Min(hex => hex.ToVector(false).Z), ground.Max(hex => hex.ToVector(false).Z));
        var sideOffset = ground.Max(hex => Math.Abs(hex.ToVector(false).X - oXMapCenter)) + settings.SideOffset;
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter, 0, far - biomeConfig.TopOffset));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter - sideOffset, 0, float.Lerp(far, near, settings.SideDepth.Left)));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter + sideOffset, 0, float.Lerp(far, near, settings.SideDepth.Right)));
        foreach (var hex in FindIslandHexes()) Place(biomePool.GetRandomSmall, hex.ToVector(false));
        Place(biomePool.GetRandomBig, new Vector3(oXMapCenter, 0, near + biomeConfig.BottomOffset));
        ChangeTiles();
        PlaceProps();
    }

    private void Place(Func<int, Transform> rent, Vector3 position)
    {
        var decoration = rent(++decorationSeed);
        decoration.Position = position.SetY(CoreConstants.WATER_LINE_Y);
        // Boats and ice floes have no mesh on their root object, and get no shoreline.
        if (decoration.Object.GetComponent<Model>()?.Mesh is not { } mesh) return;
        var radius = (mesh.BoundsMax - mesh.BoundsMin) / 2 * settings.ShoreScale;
        islands.Add(new Mound(decoration.Position + mesh.Center.SetY(0), new Vector2(radius.X, radius.Z)));
    }

    private void ChangeTiles()
    {
        foreach (var tile in map.Tiles.Values)
            tile.TileView.ChangeView(biomePool.GetRandomTileView(randomSeed).Object.GetComponent<TileMesh>()!);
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

    private IEnumerable<Hex> FindIslandHexes()
    {
        var (occupied, random) = (map.Tiles.Keys.Concat(map.BridgedHexes()).ToHashSet(), new RandomSource(randomSeed));
        var rows = occupied.ToLookup(hex => hex.R, hex => hex.Q);
        return Find(settings.SmallIslands.Near, mapWidth).Concat(Find(settings.SmallIslands.Far, settings.FarWidthInTiles));

        IEnumerable<Hex> Find(int count, int width)
        {
            var candidates = SurroundingGrid.GetRectangleHexGrid(ground, width).ToList();
            while (count > 0 && candidates.Count > 0)
            {
                var hex = random.Pick(candidates);
                candidates.Remove(hex);
                if (IsInsideMap(hex) || hex.Neighbours().Append(hex).Any(occupied.Contains) || IsNearIsland(hex)) continue;
                occupied.Add(hex);
                count--;
                yield return hex;
            }
        }

        // An island in a gap of the map would look like a part of the level.
        bool IsInsideMap(Hex hex) => rows[hex.R].Any(q => q < hex.Q) && rows[hex.R].Any(q => q > hex.Q);
    }

    private bool IsNearIsland(Hex hex) =>
        islands.Any(island => Vector3.Distance(island.Top, hex.ToVector(false)) < island.Radius.X + settings.IslandSpacing);
}
