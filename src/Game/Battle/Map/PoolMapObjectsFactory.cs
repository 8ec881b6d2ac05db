/*
 * Rents map objects from the pools service by id, and hands them back under the given id.
 */
using Skirmish.Framework.Pools;

namespace Skirmish.Battle.Map;

public sealed class PoolMapObjectsFactory(IObjectPoolsService poolsService) : IMapObjectsFactory
{
    public T Create<T>(string id) where T : Component => poolsService.Rent<T>(id);
    public void Return<T>(string id, T obj) where T : Component => poolsService.Return(id, obj);
}
