using System.Collections.Concurrent;
using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// The classes of each record family by their keys.
public static class JsonConverterTypeCache
{
    private static readonly ConcurrentDictionary<Type, IReadOnlyDictionary<string, Type>> cachedTypes = new();

    public static IReadOnlyDictionary<string, Type> GetTypes<T>() => cachedTypes.GetOrAdd(typeof(T), FindAllTypes);

    // Only an instance can tell its key, so every class of a family has to be readable from "{}".
    private static Dictionary<string, Type> FindAllTypes(Type baseType)
    {
        var types = new Dictionary<string, Type>();
        foreach (var type in baseType.GetAllTypes())
            if (JsonConvert.DeserializeObject("{}", type) is IJsonConvertable made) types.TryAdd(made.Key, type);
        return types;
    }
}
