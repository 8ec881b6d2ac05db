namespace Skirmish.Framework.Pools;

/// <summary>A registry of object pools by id.</summary>
public interface IObjectPoolsService : IDisposable
{
    T Rent<T>(string id) where T : Component;
    void Return<T>(string id, T component) where T : Component;

    /// <summary>Does nothing if the id is already registered.</summary>
    void Register(string id, IObjectPool pool);
}
