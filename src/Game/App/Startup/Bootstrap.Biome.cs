/*
 * Prepares the biome data that the level pipelines load from, and lets the biome change as levels
 * are completed.
 */
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Data;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>
    /// CreatePipelines passes it to each LevelsPipeline, so it must be assigned before that.
    /// </summary>
    private BiomeLoaderData biomeLoaderData = null!;

    private BiomeLoaderData InitBiome()
    {
        var (config, state) = (Get<BiomeConfig>(), Get<BiomeState>());
        if (state.HasBiomes())
        {
            // Tutorial and regular levels count together: 3 and 7 give 10.
            var completedLevels = Db.Instance.User.Select(user => user.TutorialLevelIndex + user.LevelIndex);
            gameDisposables.Add(state.ChangeEvery(config.LevelsCompleteToChangeBiome, completedLevels));
        }
        return new BiomeLoaderData(state, new BiomeCashedPool(), config);
    }
}
