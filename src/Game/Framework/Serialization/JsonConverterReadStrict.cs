using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;
using Skirmish.Framework.Logging;

namespace Skirmish.Framework.Serialization;

/// <summary>
/// Deserializes a <typeparamref name="T"/> into the class selected by the record's "key". An invalid record is logged and read as
/// null, so that it does not fail the whole list. In the saved progress it is an error, see <see cref="SavedContractResolver"/>.
/// </summary>
public abstract class JsonConverterReadStrict<T> : JsonConverterRead<T> where T : class
{
    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    /// <summary>Override to supply the classes by key instead of using <see cref="JsonConverterTypeCache"/>.</summary>
    protected virtual IReadOnlyDictionary<string, Type>? GetTypes() => null;

    /// <summary>Reads the members of a record whose class is known.</summary>
    protected virtual object? ReadContent(JObject record, Type type, JsonSerializer serializer) => record.ToObject(type, serializer);

    public override T? ReadJson(
        JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Outside the try block: a syntax error invalidates the whole document and must reach the caller.
        var element = LoadElement(reader);
        try { return Read(element, serializer); }
        catch (Exception error) when (serializer.ContractResolver is not SavedContractResolver saved
            || error is UnknownRecordException && saved.IsFromNewerVersion)
        {
            DevLog.LogException(error);
            return null;
        }
    }

    // Not a copy if possible, because the path of an error inside a copy starts anew.
    private static JToken LoadElement(JsonReader reader)
    {
        if (reader is not JTokenReader { CurrentToken: { } element }) return JToken.Load(reader);
        reader.Skip();
        return element;
    }

    private T? Read(JToken element, JsonSerializer serializer)
    {
        if (element is not JObject record || !record.TryGetValue("key", out var keyToken))
            throw new JsonSerializationException($"Element should have 'key' field. {element}");
        var key = (string?)keyToken ?? "";
        var types = GetTypes() is { Count: > 0 } customTypes ? customTypes : JsonConverterTypeCache.GetTypes<T>();
        if (types.TryGetValue(key, out var type)) return (T?)ReadContent(record, type, serializer);
        var content = new JObject(record.Properties().Where(property => property.Name != "key"));
        throw new UnknownRecordException($"Element with type '{key}' not found. {content}");
    }

    private sealed class UnknownRecordException(string message) : JsonSerializationException(message);
}

/// <summary>For serializers that read the saved progress and handle unreadable values themselves.</summary>
/// <param name="isFromNewerVersion">Whether a newer version of the game has written the progress. A record of an unknown class
/// then belongs to that version and is kept; otherwise it is damaged.</param>
public sealed class SavedContractResolver(Func<bool> isFromNewerVersion) : JsonPropertyAliasContractResolver
{
    public bool IsFromNewerVersion => isFromNewerVersion();

    /// <summary>Null in place of a text, list or record counts as missing, so that the member keeps its default.</summary>
    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (property.PropertyType is { IsValueType: false }) property.NullValueHandling ??= NullValueHandling.Ignore;
        return property;
    }
}
