using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Skirmish.Engine.Assets;

/// <summary>Deserializes content files and config sections, enforcing <see cref="RequiredContentAttribute"/>.</summary>
public static class ContentJson
{
    private static readonly RequiredContentResolver resolver = new();

    /// <inheritdoc cref="Deserialize(string, string, Type, JsonConverter[])"/>
    public static T? Deserialize<T>(string fileName, string json, params JsonConverter[] converters) =>
        Deserialize(fileName, json, typeof(T), converters) is T value ? value : default;

    /// <summary>Throws an <see cref="AssetException"/> that names the file and the member if the JSON is invalid.</summary>
    public static object? Deserialize(string fileName, string json, Type type, params JsonConverter[] converters)
    {
        try { return JsonConvert.DeserializeObject(json, type, CreateSettings(converters)); }
        // Not only a JsonException: a grid with rows of different lengths causes a plain Exception.
        catch (Exception error) { throw new AssetException($"\"{fileName}\" cannot be read: {error.Message}", error); }
    }

    /// <summary>A member that is null in the JSON keeps its default value.</summary>
    public static JsonSerializerSettings CreateSettings(params JsonConverter[] converters) =>
        new() { ContractResolver = resolver, Converters = converters, NullValueHandling = NullValueHandling.Ignore };

    private sealed class RequiredContentResolver : JsonPropertyAliasContractResolver
    {
        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            if (IsRequired(property)) property.Required = Required.Always;
            return property;
        }

        protected override JsonObjectContract CreateObjectContract(Type objectType)
        {
            var contract = base.CreateObjectContract(objectType);
            foreach (var property in contract.Properties.Where(IsRequired))
                contract.OnDeserializedCallbacks.Add((owner, _) => ThrowIfEmpty(property, owner));
            return contract;
        }

        private static bool IsRequired(JsonProperty property) =>
            property.AttributeProvider?.GetAttributes(typeof(RequiredContentAttribute), inherit: true).Count > 0;

        private static void ThrowIfEmpty(JsonProperty property, object owner)
        {
            if (property.ValueProvider!.GetValue(owner) is null or "" or ICollection { Count: 0 })
                throw new JsonSerializationException(
                    $"Required property '{property.PropertyName}' of {owner.GetType().Name} is empty.");
        }
    }
}
