/*
 * Keeps values by reference in a dictionary and converts between JSON trees and typed objects only
 * when a load asks for the other form.
 */
using Newtonsoft.Json.Linq;

namespace Skirmish.Storage.Repositories;

/// <summary>An in-memory repository; nothing is persisted.</summary>
public sealed class MemoryRepositoryService : IRepositoryService
{
    private readonly Dictionary<string, object?> cache = [];

    public void Save<T>(string key, T value) => cache[key] = value;

    /// <summary>
    /// An int loaded as a long matches no case and gives 0.
    /// </summary>
    public T? Load<T>(string key) => cache.GetValueOrDefault(key) switch
    {
        null => default,
        T value => value,
        JToken json => json.ToObject<T>(),
        var value when typeof(JToken).IsAssignableFrom(typeof(T)) => (T)(object)JToken.FromObject(value),
        _ => default,
    };

    public void Delete(string key) => cache.Remove(key);
}
