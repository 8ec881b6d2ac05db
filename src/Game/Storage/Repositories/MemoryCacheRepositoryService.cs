namespace Skirmish.Storage.Repositories;

/// <summary>Forwards every call without caching, because the inner repository already reads from memory.</summary>
public sealed class MemoryCacheRepositoryService(IRepositoryService repositoryService) : IRepositoryService
{
    public void Save<T>(string key, T value) => repositoryService.Save(key, value);
    public T? Load<T>(string key) => repositoryService.Load<T>(key);
    public void Delete(string key) => repositoryService.Delete(key);
}
