using Newtonsoft.Json.Linq;
using Skirmish.Storage.Repositories;

namespace Skirmish.Storage;

/// <summary>The root repository: keys are chunk ids, values are whole chunks.</summary>
public sealed class StorageRepository(ChunkStorageData[] chunks) : IRepositoryService
{
    private readonly Dictionary<string, ChunkStorageData> chunks = chunks.ToDictionary(chunk => chunk.Key);

    /// <summary>Returns the live content if <typeparamref name="T"/> is <see cref="JObject"/>, otherwise a copy.</summary>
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
