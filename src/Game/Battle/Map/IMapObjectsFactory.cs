namespace Skirmish.Battle.Map;

/// Where a map gets its things from, and takes them back to.
public interface IMapObjectsFactory
{
    T Create<T>(string id) where T : Component;
    void Return<T>(string id, T obj) where T : Component;
}
