namespace Skirmish.Storage.Repositories;

/// Hands everything on to another repository, which answers from memory anyway.
public sealed class MemoryCacheRepositoryService(IRepositoryService repositoryService) : IRepositoryService
{
    public void Save<T>(string key, T value) => repositoryService.Save(key, value);
    public T? Load<T>(string key) => repositoryService.Load<T>(key);
    public void Delete(string key) => repositoryService.Delete(key);
}
