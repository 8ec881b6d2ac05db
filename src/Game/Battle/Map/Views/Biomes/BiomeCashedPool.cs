using Skirmish.Framework.Tools;

namespace Skirmish.Battle.Map.Views.Biomes;

/// Keeps the scenery of the present biome from level to level.
public sealed class BiomeCashedPool : IBiomePool
{
    private readonly Dictionary<string, EnvironmentPool> pools = [];
    private string biomeType = "";

    public Transform GetRandomTileView(int seed) => PoolOf("Tile", startSize: 1).Rent(seed);
    public Transform GetRandomSmall(int seed) => PoolOf("Small", startSize: 3).Rent(seed);
    public Transform GetRandomBig(int seed) => PoolOf("Big", startSize: 3).Rent(seed);
    public Transform GetRandomProps(int seed) => PoolOf("Props", startSize: 10).Rent(seed);

    public void FreePools()
    {
        foreach (var pool in pools.Values) pool.Free();
    }

    public void ChangeBiome(string newBiomeType)
    {
        if (newBiomeType == biomeType) return;
        biomeType = newBiomeType;
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
    }

    private EnvironmentPool PoolOf(string folder, int startSize)
    {
        if (!pools.TryGetValue(folder, out var pool))
            pools[folder] = pool = new EnvironmentPool(AssetPathUtils.Combine(biomeType, folder), startSize);
        return pool;
    }
}
