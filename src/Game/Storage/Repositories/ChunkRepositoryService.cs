using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Storage.Repositories;

/// <summary>Exposes the members of one JSON object in another repository as a repository.</summary>
public sealed class ChunkRepositoryService(
    string rootKey, IRepositoryService lowLevelRepositoryService, params IEnumerable<JsonConverter> converters)
    : IClearableRepositoryService
{
    private readonly DirectRepositoryService members = new(lowLevelRepositoryService, converters, rootKey);

    /// <summary>The stored object, or a new one.</summary>
    public JObject CurrentData => lowLevelRepositoryService.Load<JObject>(rootKey) ?? [];

    public void Save<T>(string key, T value) => members.Save(key, value);
    public T? Load<T>(string key) => members.Load<T>(key);
    public void Delete(string key) => members.Delete(key);
    public void Clear() => lowLevelRepositoryService.Save(rootKey, new JObject());
}
