using System.Collections.Concurrent;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Framework.Serialization;

/// <summary>Caches the implementations of each polymorphic base type by <see cref="IJsonConvertable.Key"/>.</summary>
public static class JsonConverterTypeCache
{
    public static ConcurrentDictionary<Type, IReadOnlyDictionary<string, Type>> CachedTypes { get; } = new();

    public static IReadOnlyDictionary<string, Type> GetTypes<T>() => CachedTypes.GetOrAdd(typeof(T), FindAllTypes);

    /// <summary>The records of a saved list whose class only a newer version of the game has.</summary>
    public static IEnumerable<JToken> GetUnknownRecords<T>(JToken? list) =>
        list?.OfType<JObject>().Where(record => !GetTypes<T>().ContainsKey((string?)record["key"] ?? "")) ?? [];

    // The key is an instance property, so every implementation must be deserializable from "{}".
    public static IReadOnlyDictionary<string, Type> FindAllTypes(Type baseType)
    {
        var types = new Dictionary<string, Type>();
        foreach (var type in baseType.GetAllTypes())
            if (JsonConvert.DeserializeObject("{}", type) is IJsonConvertable instance) types.TryAdd(instance.Key, type);
        return types;
    }
}
