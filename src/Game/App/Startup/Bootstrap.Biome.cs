using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Data;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private BiomeLoaderData biomeLoaderData = null!;

    private BiomeLoaderData InitBiome(IConfigDataService dataService)
    {
        var config = dataService.Get<BiomeConfig>("biome_config") ?? new BiomeConfig();
        var state = new BiomeState(config.BiomesArray, Get<IRepositoryService>().Inner("common_data").Inner("biome").Build());
        if (state.HasBiomes())
        {
            var completedLevels = Get<Db>().User.Select(user => user.TutorialLevelIndex + user.LevelIndex);
            DisposeOnQuit(state.ChangeEvery(config.LevelsCompleteToChangeBiome, completedLevels));
        }
        return new BiomeLoaderData(state, new BiomeCashedPool(), config);
    }
}
