namespace Skirmish.Framework.Pools;

public sealed class ObjectPoolsService : IObjectPoolsService
{
    private readonly Dictionary<string, IObjectPool> pools = [];

    public T Rent<T>(string id) where T : Component
    {
        var rented = pools[id].Rent();
        return rented as T ?? throw new InvalidCastException($"Component {rented} is not of type {typeof(T)}");
    }

    public void Return<T>(string id, T component) where T : Component => pools[id].Return(component);

    public void Register(string id, IObjectPool pool) => pools.TryAdd(id, pool);

    public void Dispose()
    {
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
    }
}
