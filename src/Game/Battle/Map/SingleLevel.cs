/*
 * Loads the core scene, initializes its level with data and pools, then adds a biome's scenery.
 * Both Open overloads go through the private Load and then start the battle, while the public Load
 * stops before that step. Default pools are built by a task that is kept, so later levels await
 * the same result.
 */
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Framework.Pools;

namespace Skirmish.Battle.Map;

/// <summary>Opens one level outside the campaign.</summary>
public static class SingleLevel
{
    // Shared by all levels that are opened on this host.
    private static readonly HostLocal<Task<IObjectPoolsService>> defaultPools = new(CreatePools);
    private static readonly HostLocal<BiomeCashedPool> scenery = new(() => new BiomeCashedPool());

    public static Task<LevelBehaviour> Open(
        string name, string? biome = null, IObjectPoolsService? pools = null, SingleLevelSetup? setup = null) =>
        Open(Host.Current.Assets.Get<CoreLevelData>($"levels/{name}"), biome, pools, setup);

    /// <summary>Defaults to the first biome, this class's own pools, Common units and the Normal AI.</summary>
    public static async Task<LevelBehaviour> Open(
        CoreLevelData data, string? biome = null, IObjectPoolsService? pools = null, SingleLevelSetup? setup = null)
    {
        var level = await Load(data, biome, pools);
        await level.StartLevel(await (setup ?? new SingleLevelSetup()).CreateStartData());
        return level;
    }

    /// <summary>Builds the level and its scenery without starting the battle. An empty biome means no scenery.</summary>
    public static Task<LevelBehaviour> Load(string name, string? biome, IObjectPoolsService? pools) =>
        Load(Host.Current.Assets.Get<CoreLevelData>($"levels/{name}"), biome, pools);

    private static async Task<LevelBehaviour> Load(CoreLevelData data, string? biome, IObjectPoolsService? pools)
    {
        var level = (await Host.Current.Scenes.Load("Core")).Find<LevelBehaviour>()!;
        // The default pools are awaited only if the caller passes none.
        await level.Initialize(new LevelBehaviour.Data(data, pools ?? await defaultPools.Value));

        // Only an empty string skips the scenery; null goes on and becomes the first biome in the
        // config.
        if (biome == "") return level;
        var biomes = Host.Current.Assets.Get<BiomeConfig>("config/biome_config");
        biome ??= biomes.BiomesArray![0];
        // A biome without props fails here, when the scene is already loaded and the level
        // initialized.
        var props = biomes.PropsConfigs?.FirstOrDefault(config => config.Biome == biome)
            ?? throw new AssetException($"\"config/biome_config\" has no 'propsConfigs' entry for the biome '{biome}'.");
        // The scenery pool may still hold an earlier level's biome, so it is switched before the
        // level loads from it.
        scenery.Value.ChangeBiome(props.Biome);
        await level.LoadBiome(scenery.Value, biomes, props);
        return level;
    }

    private static async Task<IObjectPoolsService> CreatePools()
    {
        var pools = new ObjectPoolsService();
        var initializer = new CorePoolsInitializable(pools);
        initializer.Initialize();
        // Waits for the initializer, so that no caller receives the pools before it has finished.
        await initializer.GetAwaiter();
        return pools;
    }
}
