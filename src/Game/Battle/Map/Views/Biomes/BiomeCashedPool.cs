using System.Reactive.Disposables;
using Skirmish.Framework.Tools;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>Pools the current biome's scenery across levels.</summary>
public sealed class BiomeCashedPool : IBiomePool
{
    private readonly Dictionary<string, EnvironmentPool> pools = [];
    private string biomeType = "";
    private int levelCount;

    public Transform GetRandomTileView(int seed) => GetPool("Tile", startSize: 1).Rent(seed);
    public Transform GetRandomSmall(int seed) => GetPool("Small", startSize: 3).Rent(seed);
    public Transform GetRandomBig(int seed) => GetPool("Big", startSize: 3).Rent(seed);
    public Transform GetRandomProps(int seed) => GetPool("Props", startSize: 10).Rent(seed);

    public void FreePools()
    {
        foreach (var pool in pools.Values) pool.Free();
    }

    public IDisposable BeginLevel()
    {
        FreePools();
        var level = ++levelCount;
        return Disposable.Create(() =>
        {
            if (level == levelCount) FreePools();
        });
    }

    public void ChangeBiome(string newBiomeType)
    {
        if (newBiomeType == biomeType) return;
        biomeType = newBiomeType;
        ClearPools();
    }

    private void ClearPools()
    {
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
    }

    private EnvironmentPool GetPool(string folder, int startSize)
    {
        if (!pools.TryGetValue(folder, out var pool))
            pools[folder] = pool = new EnvironmentPool(AssetPathUtils.Combine(biomeType, folder), startSize);
        return pool;
    }
}
