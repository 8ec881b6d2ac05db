using Newtonsoft.Json.Linq;
using Skirmish.Storage.Repositories;

namespace Skirmish.Storage;

/// The root of all that features store: the keys are those of the chunks, the values their whole content.
public sealed class StorageRepository(ChunkStorageData[] chunks) : IRepositoryService
{
    private readonly Dictionary<string, ChunkStorageData> chunks = chunks.ToDictionary(chunk => chunk.Key);

    /// Asked for as a `JObject`, the content itself; as anything else, a copy.
    public T? Load<T>(string key)
    {
        if (!chunks.TryGetValue(key, out var chunk)) return default;
        return chunk.Data is T content && typeof(T) == typeof(JObject) ? content : chunk.Data.ToObject<T>();
    }

    public void Save<T>(string key, T value) =>
        chunks[key].Save(value as JObject ?? JObject.FromObject(value ?? throw new ArgumentNullException(nameof(value))));

    public void Delete(string key)
    {
        if (chunks.TryGetValue(key, out var chunk)) chunk.Save([]);
    }
}
