using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Framework.Pools;

namespace Skirmish.Battle.Map;

/// Plays one level without the campaign around it.
public static class SingleLevel
{
    // One level after the other is made of them.
    private static readonly HostLocal<Task<IObjectPoolsService>> ownPools = new(MakePools);
    private static readonly HostLocal<BiomeCashedPool> scenery = new(() => new BiomeCashedPool());

    public static Task<LevelBehaviour> Open(string name, string? biome = null, IObjectPoolsService? pools = null) =>
        Open(Host.Current.Assets.Get<CoreLevelData>($"levels/{name}"), biome, pools);

    /// In the first biome unless another one is named, and out of pools of its own unless there are some.
    public static async Task<LevelBehaviour> Open(CoreLevelData data, string? biome = null, IObjectPoolsService? pools = null)
    {
        // The one before lives to the end of the frame, and would take this one's scenery with it.
        Host.Current.Scenes.Find<LevelBehaviour>()?.Dispose();
        var level = (await Host.Current.Scenes.Load("Core")).Find<LevelBehaviour>()!;
        level.Initialize(data, pools ?? await ownPools.Value);

        var biomes = Host.Current.Assets.Get<BiomeConfig>("config/biome_config");
        biome ??= biomes.BiomesArray![0];
        var props = biomes.PropsConfigs!.FirstOrDefault(config => config.Biome == biome)
            ?? throw new AssetException($"\"config/biome_config\" has no 'propsConfigs' entry for the biome '{biome}'.");
        scenery.Value.ChangeBiome(props.Biome);
        level.LoadBiome(scenery.Value, biomes, props);
        await level.StartLevel();
        return level;
    }

    private static async Task<IObjectPoolsService> MakePools()
    {
        var pools = new ObjectPoolsService();
        var start = new CorePoolsInitializable(pools);
        start.Initialize();
        await start.GetAwaiter();
        return pools;
    }
}
