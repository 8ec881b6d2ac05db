namespace Skirmish.Framework.Pools;

/// The pools of a battle by name.
public interface IObjectPoolsService : IDisposable
{
    T Rent<T>(string id) where T : Component;
    void Return<T>(string id, T component) where T : Component;

    /// A name that is taken keeps its first pool.
    void Register(string id, IObjectPool pool);
}
