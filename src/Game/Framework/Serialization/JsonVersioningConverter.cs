using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Framework.Serialization;

/// <summary>
/// Writes a "JsonVersion" member for types with a <see cref="JsonVersionAttribute"/> and migrates older JSON when reading.
/// JSON without the member is version 0, so a type that is also written without this converter needs idempotent steps.
/// </summary>
public sealed class JsonVersioningConverter(bool requireEveryStep = true) : JsonConverter
{
    private const string VersionMember = "JsonVersion";
    private const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    // Set while one object is passed back to the serializer, which would otherwise select this converter again.
    private readonly ThreadLocal<bool> skipNext = new();

    public override bool CanConvert(Type objectType)
    {
        if (!objectType.IsDefined(typeof(JsonVersionAttribute), inherit: false)) return false;
        var skip = skipNext.Value;
        skipNext.Value = false;
        return !skip;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        var json = WithDefaultConversion(() => JObject.FromObject(value!, serializer));
        json[VersionMember] = CurrentVersion(value!.GetType());
        json.WriteTo(writer);
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        var json = JObject.Load(reader);
        var storedVersion = (int?)json[VersionMember] ?? 0;
        for (var version = storedVersion + 1; version <= CurrentVersion(objectType); version++)
            json = Migrate(json, objectType, version);
        json.Remove(VersionMember);
        return WithDefaultConversion(() => json.ToObject(objectType, serializer));
    }

    private static int CurrentVersion(Type type) => type.GetCustomAttribute<JsonVersionAttribute>()!.Version;

    private JObject Migrate(JObject json, Type type, int version)
    {
        var name = $"Migrate_{version}";
        if (type.GetMethod(name, AnyStatic, [typeof(JObject)]) is { } step)
            return step.CreateDelegate<Func<JObject, JObject>>()(json);
        return requireEveryStep ? throw new JsonSerializationException($"{type.Name} has no migration step {name}.") : json;
    }

    private T WithDefaultConversion<T>(Func<T> convert)
    {
        skipNext.Value = true;
        try { return convert(); }
        finally { skipNext.Value = false; }
    }
}
