using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;

namespace Skirmish.Framework.Serialization;

/// <summary>
/// Deserializes a <typeparamref name="T"/> into the class selected by the record's "key". An invalid record is logged and read as
/// null, so that it does not fail the whole list.
/// </summary>
public abstract class JsonConverterReadStrict<T> : JsonConverterRead<T> where T : class
{
    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    /// <summary>Override to supply the classes by key instead of using <see cref="JsonConverterTypeCache"/>.</summary>
    protected virtual IReadOnlyDictionary<string, Type>? GetTypes() => null;

    public override T? ReadJson(
        JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Outside the try block: a syntax error invalidates the whole document and must reach the caller.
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

        var types = GetTypes() is { Count: > 0 } customTypes ? customTypes : JsonConverterTypeCache.GetTypes<T>();
        if (!types.TryGetValue(key, out var type))
            throw new JsonSerializationException($"Element with type '{key}' not found. {record}");
        return (T?)record.ToObject(type, serializer);
    }
}
