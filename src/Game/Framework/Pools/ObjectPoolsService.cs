namespace Skirmish.Framework.Pools;

public sealed class ObjectPoolsService : IObjectPoolsService
{
    private readonly Dictionary<string, IObjectPool> pools = [];
    private bool isDisposed;

    public T Rent<T>(string id) where T : Component
    {
        var rented = pools[id].Rent();
        return rented as T ?? throw new InvalidCastException($"Component {rented} is not of type {typeof(T)}");
    }

    /// What comes back after the end is nobody's any more.
    public void Return<T>(string id, T component) where T : Component
    {
        if (!isDisposed) pools[id].Return(component);
    }

    public void Register(string id, IObjectPool pool) => pools.TryAdd(id, pool);

    public void Dispose()
    {
        isDisposed = true;
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
    }
}
