/*
 * Places big islands around the level, small ones in the free water, then props on free hexes, and
 * finally swaps the tile meshes. Random choices derive from randomSeed, so the order of the steps
 * is part of the result. Place records each island's shore in a shared list, which the search for
 * small islands reads to keep its distance and Relief reads at the end.
 */
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>
/// Adds a biome's tile meshes, props and surrounding islands to a level. The result depends only on the map and the seed.
/// </summary>
public sealed class LevelEnvironmentPlacer(
    IBiomePool biomeCashedPool, PropsConfig propsConfig, MapBehaviour mapBehaviour,
    float oXMapCenter, int mapWidth, int randomSeed, float topOffset, float bottomOffset)
{
    private readonly ScenerySettings settings = Host.Current.Assets.Get<ScenerySettings>("Settings/ScenerySettings.asset");
    /// <summary>
    /// Needs at least one hex, since the Min, Max and Average calls throw on an empty sequence.
    /// Tiles below height 0 are left out here but still block small islands.
    /// </summary>
    private readonly Hex[] ground = [.. mapBehaviour.Tiles.Keys.Where(hex => hex.Height >= 0)];
    private readonly List<Mound> islands = [];

    /// <summary>The shapes for shorelines and ambient occlusion. Complete after <see cref="PlaceEnvironment"/>.</summary>
    public Relief Relief => new(new Vector2(oXMapCenter, ground.Average(hex => hex.ToVector(false).Z)),
    [
        .. islands,
        .. ground.Select(hex => new Mound(hex.ToVector(true), Vector2.One, IsHexagon: true)),
        .. ground.Where(hex => mapBehaviour.Buildings.ContainsKey(hex) || mapBehaviour.Obstacles.ContainsKey(hex))
            .Select(hex => new Mound(
                hex.ToVector(true).OffsetY(settings.Occlusion.Height), new Vector2(settings.Occlusion.Radius))),
    ]);

    public Task PlaceEnvironment(CancellationToken token)
    {
        // Cancellation is checked only here; the rest runs synchronously to the end.
        if (token.IsCancellationRequested) return Task.CompletedTask;
        // Each island takes the next seed, so with randomSeed 7 the first gets 8. Reordering the
        // calls changes which templates appear.
        var seed = randomSeed;
        // A smaller Z is farther away, so topOffset is subtracted from far and bottomOffset is
        // added to near.
        var (far, near) = (ground.Min(hex => hex.ToVector(false).Z), ground.Max(hex => hex.ToVector(false).Z));
        // The widest side sets the distance for both, which keeps the side islands symmetric about
        // the centre.
        var sideOffset = ground.Max(hex => Math.Abs(hex.ToVector(false).X - oXMapCenter)) + settings.SideOffset;
        PlaceBig(0, far - topOffset);
        PlaceBig(-sideOffset, float.Lerp(far, near, settings.SideDepth.Left));
        PlaceBig(sideOffset, float.Lerp(far, near, settings.SideDepth.Right));
        // The positions are found lazily: each island is placed and recorded before the next is
        // sought. Collecting them in a list first would hide the new islands from IsNearIsland.
        foreach (var position in GetMiddlePlacePositions()) Place(biomeCashedPool.GetRandomSmall(++seed), position);
        PlaceBig(0, near + bottomOffset);
        PlaceProps(GetPropsToPlace());
        ChangeTiles();
        return Task.CompletedTask;

        void PlaceBig(float xOffset, float z) =>
            Place(biomeCashedPool.GetRandomBig(++seed), new Vector3(oXMapCenter + xOffset, 0, z));
    }

    private void Place(Transform decoration, Vector3 position)
    {
        decoration.Position = position.SetY(CoreConstants.WATER_LINE_Y);
        // Boats and ice floes have no mesh on their root object, and get no shoreline.
        if (decoration.Object.GetComponent<Model>()?.Mesh is not { } mesh) return;
        // Half the bounds, scaled: a mesh 4 units wide gets an X radius of 2 * ShoreScale.
        var radius = (mesh.BoundsMax - mesh.BoundsMin) / 2 * settings.ShoreScale;
        islands.Add(new Mound(decoration.Position + mesh.Center.SetY(0), new Vector2(radius.X, radius.Z)));
    }

    private void ChangeTiles()
    {
        // The seed is deliberately not advanced, so all tiles get the same template.
        foreach (var tile in mapBehaviour.Tiles.Values)
            tile.TileView.ChangeView(biomeCashedPool.GetRandomTileView(randomSeed).Object.GetComponent<TileMesh>()!);
    }

    private (IPropsPlaceable Tile, int Count)[] GetPropsToPlace()
    {
        var free = ground.Where(IsFree).Shuffle(randomSeed);
        var random = new RandomSource(randomSeed);
        // The cast rounds down: 10 free hexes with a coefficient of 0.25 give 2 hexes with props.
        return
        [
            .. free.Take((int)(propsConfig.PropsPlaceCoefficient * free.Count)).Select(hex => (
                (IPropsPlaceable)mapBehaviour.Tiles[hex].TileView, random.Range(1, propsConfig.MaxPropsCountOnOneHex + 1))),
        ];
    }

    private void PlaceProps((IPropsPlaceable Tile, int Count)[] plan)
    {
        // The last seed is known in advance from the counts: seed 7 with counts 2 and 3 uses 8 to
        // 12, and both tiles receive 12 as lastSeed.
        var (seed, lastSeed) = (randomSeed, randomSeed + plan.Sum(entry => entry.Count));
        foreach (var (tile, count) in plan)
            tile.PlaceProps([.. Enumerable.Range(0, count).Select(_ => biomeCashedPool.GetRandomProps(++seed))], lastSeed);
    }

    private bool IsFree(Hex hex) => !mapBehaviour.Buildings.ContainsKey(hex)
        && !mapBehaviour.DamageableObstacles.ContainsKey(hex) && !mapBehaviour.Ramps.ContainsKey(hex);

    private IEnumerable<Vector3> GetMiddlePlacePositions()
    {
        var random = new RandomSource(randomSeed);
        // Starts with tiles and bridged hexes and grows with each island found, so the far search
        // also respects the near one.
        var occupied = mapBehaviour.Tiles.Keys.Concat(mapBehaviour.BridgedHexes()).ToHashSet();
        // A snapshot of the map's rows. Islands added to occupied later do not count as map in
        // IsInsideMap.
        var rows = occupied.ToLookup(hex => hex.R, hex => hex.Q);
        return Find(settings.SmallIslands.Near, mapWidth).Concat(Find(settings.SmallIslands.Far, settings.FarWidthInTiles));

        IEnumerable<Vector3> Find(int count, int width)
        {
            var candidates = SurroundingGrid.GetRectangleHexGrid(ground, width).ToList();
            // Each candidate is drawn at most once, so the loop ends even if fewer than count
            // hexes are suitable.
            while (count > 0 && candidates.Count > 0)
            {
                var hex = random.Pick(candidates);
                candidates.Remove(hex);
                // Checking the neighbours too leaves at least one empty hex between an island and
                // anything occupied.
                if (IsInsideMap(hex) || hex.Neighbours().Append(hex).Any(occupied.Contains) || IsNearIsland(hex)) continue;
                occupied.Add(hex);
                count--;
                yield return hex.ToVector(false);
            }
        }

        // An island in a gap of the map would look like a part of the level.
        bool IsInsideMap(Hex hex) => rows[hex.R].Any(q => q < hex.Q) && rows[hex.R].Any(q => q > hex.Q);
    }

    /// <summary>
    /// Treats the shore as a circle with the X radius: radius 2 and spacing 1 reject hexes closer
    /// than 3.
    /// </summary>
    private bool IsNearIsland(Hex hex) =>
        islands.Any(island => Vector3.Distance(island.Top, hex.ToVector(false)) < island.Radius.X + settings.IslandSpacing);
}
