/*
 * Hands out scenery from one EnvironmentPool per asset folder, created on the first request under
 * the current biome's path. BeginLevel takes back what earlier levels rented, while ChangeBiome
 * discards the pools altogether.
 */
using System.Reactive.Disposables;
using Skirmish.Framework.Tools;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>Pools the current biome's scenery across levels.</summary>
public sealed class BiomeCashedPool : IBiomePool
{
    public const string
        TILE_VIEW_FOLDER_NAME = "Tile",
        SMALL_PREFABS_FOLDER_NAME = "Small",
        BIG_PREFABS_FOLDER_NAME = "Big",
        PROPS_PREFABS_FOLDER_NAME = "Props";

    /// <summary>
    /// Keyed by folder without the biome, so the entries are valid for one biome only and must go
    /// when it changes.
    /// </summary>
    private readonly Dictionary<string, EnvironmentPool> pools = [];
    private string biomeType = "";
    private int levelCount;

    public Transform GetRandomTileView(int seed) => GetPool(TILE_VIEW_FOLDER_NAME, startSize: 1).Rent(seed);
    public Transform GetRandomSmall(int seed) => GetPool(SMALL_PREFABS_FOLDER_NAME, startSize: 3).Rent(seed);
    public Transform GetRandomBig(int seed) => GetPool(BIG_PREFABS_FOLDER_NAME, startSize: 3).Rent(seed);
    public Transform GetRandomProps(int seed) => GetPool(PROPS_PREFABS_FOLDER_NAME, startSize: 10).Rent(seed);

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
            // If level 2 has begun when level 1's handle is disposed, 1 differs from 2 and level 2
            // keeps its objects.
            if (level == levelCount) FreePools();
        });
    }

    public void ChangeBiome(string newBiomeType)
    {
        // An unchanged biome keeps its pools, so the next level can reuse their instances.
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
        // The start size counts only when the pool is created; later requests ignore it.
        if (!pools.TryGetValue(folder, out var pool))
            pools[folder] = pool = new EnvironmentPool(AssetPathUtils.Combine(biomeType, folder), startSize);
        return pool;
    }
}
