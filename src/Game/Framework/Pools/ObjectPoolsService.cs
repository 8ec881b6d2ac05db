namespace Skirmish.Framework.Pools;

public sealed class ObjectPoolsService : IObjectPoolsService
{
    private readonly Dictionary<string, IObjectPool> pools = [];
    private readonly HashSet<string> disposedIds = [];

    public T Rent<T>(string id) where T : Component
    {
        var rented = pools[id].Rent();
        return rented as T ?? throw new InvalidCastException($"Component {rented} is not of type {typeof(T)}");
    }

    /// <summary>Ignores the component if its pool was disposed and no new pool has that id.</summary>
    public void Return<T>(string id, T component) where T : Component
    {
        if (!disposedIds.Contains(id)) pools[id].Return(component);
    }

    public void Register(string id, IObjectPool pool)
    {
        pools.TryAdd(id, pool);
        disposedIds.Remove(id);
    }

    /// <summary>Disposes and removes all pools. New pools can be registered afterwards.</summary>
    public void Dispose()
    {
        disposedIds.UnionWith(pools.Keys);
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
    }
}
