/*
 * Forwards each call to a repository nested under "common_data" and then "meta". The nested
 * repository is built once, at construction, so callers pass only their own key.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Framework.Meta;

public sealed class MetaRepositoryService(IRepositoryService repositoryService) : IMetaRepositoryService
{
    private const string CHUNK_NAME = "meta";

    private readonly IRepositoryService repository = repositoryService.Inner("common_data").Inner(CHUNK_NAME).Build();

    public void Save<T>(string key, T value) => repository.Save(key, value);
    public T? Load<T>(string key) => repository.Load<T>(key);
    public void Delete(string key) => repository.Delete(key);
}
