using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Battle.Map.Views.Biomes;

/// All templates of one folder, each with a pool of its own.
internal sealed class EnvironmentPool : IDisposable
{
    private readonly string[] prefabsPaths;
    private readonly int startPoolSize;
    private readonly SceneObject poolsParent;
    private readonly Dictionary<string, UniversalObjectsPool<Component>> pools = [];
    private readonly List<(UniversalObjectsPool<Component> Pool, Component Thing)> rentedObjects = [];

    public EnvironmentPool(string folder, int startPoolSize)
    {
        prefabsPaths = [.. Host.Current.Assets.Keys.Where(key => key.StartsWith(folder + "/", StringComparison.Ordinal))];
        if (prefabsPaths.Length == 0) throw new AssetException($"There is no scenery in \"{folder}\".");
        this.startPoolSize = startPoolSize;
        poolsParent = new SceneObject(folder);
        poolsParent.KeepAcrossSceneLoads();
    }

    /// The same seed gives the same kind of thing.
    public Transform Rent(int seed)
    {
        var path = new RandomSource(seed).Pick(prefabsPaths);
        if (!pools.TryGetValue(path, out var pool))
            pools[path] = pool = new UniversalObjectsPool<Component>(
                Host.Current.Assets.Get<SceneObject>(path).Components[0], poolsParent, startPoolSize);
        var thing = pool.Rent();
        rentedObjects.Add((pool, thing));
        return thing.Transform;
    }

    /// Takes back all that was handed out.
    public void Free()
    {
        foreach (var (pool, thing) in rentedObjects)
            if (thing.IsAlive()) pool.Return(thing);
        rentedObjects.Clear();
    }

    public void Dispose()
    {
        Free();
        poolsParent.Destroy();
    }
}
