namespace Skirmish.Battle.Map;

/// <summary>Creates and recycles the objects of a map.</summary>
public interface IMapObjectsFactory
{
    T Create<T>(string id) where T : Component;
    void Return<T>(string id, T obj) where T : Component;
}
