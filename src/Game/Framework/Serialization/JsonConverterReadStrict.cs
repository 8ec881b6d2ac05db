using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;

namespace Skirmish.Framework.Serialization;

/// Reads what is declared as the family `T`: the record's "key" names the class. A record that cannot be read is logged
/// and left out as null, so that one mistake does not cost a whole list.
public abstract class JsonConverterReadStrict<T> : JsonConverterRead<T> where T : class
{
    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    /// The family's classes by key, for readers that know better than the type cache.
    protected virtual IReadOnlyDictionary<string, Type>? GetTypes() => null;

    public override T? ReadJson(
        JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Broken syntax concerns the whole text, and so whoever reads that.
        var element = JToken.Load(reader);
        try { return Read(element, serializer); }
        catch (Exception error)
        {
            DevLog.LogException(error);
            return null;
        }
    }

    private T? Read(JToken element, JsonSerializer serializer)
    {
        if (element is not JObject record || !record.TryGetValue("key", out var keyToken))
            throw new JsonSerializationException($"Element should have 'key' field. {element}");
        var key = (string?)keyToken ?? "";
        record.Remove("key");

        var types = GetTypes() is { Count: > 0 } own ? own : JsonConverterTypeCache.GetTypes<T>();
        if (!types.TryGetValue(key, out var type))
            throw new JsonSerializationException($"Element with type '{key}' not found. {record}");
        return (T?)record.ToObject(type, serializer);
    }
}
