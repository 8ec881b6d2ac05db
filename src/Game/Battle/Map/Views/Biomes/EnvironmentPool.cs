/*
 * Finds a folder's templates by asset key and rents instances of them. Rent creates a template's
 * pool on first use and records each instance with its pool, so that Free can return it to the
 * right one.
 */
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>Keeps one object pool for each template in an asset folder.</summary>
internal sealed class EnvironmentPool : IDisposable
{
    private readonly string[] prefabsPaths;
    private readonly int startPoolSize;
    private readonly SceneObject poolsParent;
    private readonly Dictionary<string, UniversalObjectsPool<Component>> pools = [];
    private readonly List<(UniversalObjectsPool<Component> Pool, Component Instance)> rentedObjects = [];

    public EnvironmentPool(string folder, int startPoolSize)
    {
        // The added slash keeps the folder "Big" from also matching keys under a folder such as
        // "BigRocks".
        prefabsPaths = [.. Host.Current.Assets.Keys.Where(key => key.StartsWith(folder + "/", StringComparison.Ordinal))];
        if (prefabsPaths.Length == 0) throw new AssetException($"There is no scenery in \"{folder}\".");
        this.startPoolSize = startPoolSize;
        poolsParent = new SceneObject(folder);
        // The parent survives scene changes along with the pools, so Dispose has to destroy it
        // explicitly.
        poolsParent.KeepAcrossSceneLoads();
    }

    /// <summary>Rents an instance of a random template. The same seed selects the same template.</summary>
    public Transform Rent(int seed)
    {
        // The pick also depends on the list of paths, so adding or removing a template can change
        // what a seed yields.
        var path = new RandomSource(seed).Pick(prefabsPaths);
        if (!pools.TryGetValue(path, out var pool))
            pools[path] = pool = new UniversalObjectsPool<Component>(
                Host.Current.Assets.Get<SceneObject>(path).Components[0], poolsParent, startPoolSize);
        var instance = pool.Rent();
        rentedObjects.Add((pool, instance));
        return instance.Transform;
    }

    /// <summary>Returns all rented objects to their pools.</summary>
    public void Free()
    {
        // An instance may have been destroyed while it was rented; it is then forgotten instead of
        // returned.
        foreach (var (pool, instance) in rentedObjects)
            if (instance.IsAlive()) pool.Return(instance);
        rentedObjects.Clear();
    }

    public void Dispose()
    {
        Free();
        poolsParent.Destroy();
    }
}
