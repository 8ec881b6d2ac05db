/*
 * Dresses a finished map in the biome named by props.Biome, which is also the asset folder for the
 * look, tree mesh and environment. Scenery comes from the pool through a LevelEnvironmentPlacer.
 */
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Map.Views.Biomes;

internal static class BiomeApplier
{
    /// <summary>Gives the map's obstacles the biome's look, places its scenery and sets its light and water.</summary>
    public static async Task Apply(
        MapBehaviour map, IBiomePool pool, BiomeConfig biomes, PropsConfig props, int widthInTiles, int seed)
    {
        var assets = Host.Current.Assets;
        var weather = assets.Get<Look>($"{props.Biome}/Weather");
        foreach (var obstacle in map.Obstacles.Values) obstacle.Object.SetLook(weather);
        foreach (var tree in map.Object.FindAllInChildren<ForestTree>())
            tree.GetComponent<Model>()!.Mesh = assets.Get<Mesh>($"{props.Biome}/Tree");
        // Averages all tiles, including those below height 0 that the placer leaves out of its
        // ground.
        var centerX = map.Tiles.Keys.Average(hex => hex.ToVector(false).X);
        var placer = new LevelEnvironmentPlacer(
            pool, props, map, centerX, widthInTiles, seed, biomes.TopOffset, biomes.BottomOffset);
        await placer.PlaceEnvironment(map.DestroyToken);
        // The relief is read after the placement has finished, because the placer collects its
        // islands while it places them.
        Host.Current.World.WorldEnvironment =
            assets.Get<WorldEnvironment>($"{props.Biome}/Environment") with { Relief = placer.Relief };
    }
}
