/*
 * Lets a member be read from JSON under extra names: each alias becomes a further write-only
 * property in the type's contract that sets the same member, so serialized output keeps only the
 * main name.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Skirmish.Engine.Assets;

/// <summary>Adds support for <see cref="JsonPropertyAliasAttribute"/>.</summary>
public class JsonPropertyAliasContractResolver : DefaultContractResolver
{
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization)
    {
        var properties = base.CreateProperties(type, memberSerialization);
        var names = properties.Select(property => property.PropertyName).ToHashSet();
        // Add returns false for a name already taken, so a real property or an earlier alias wins.
        var aliases =
            from property in properties.ToArray()
            from attribute in property.AttributeProvider?.GetAttributes(typeof(JsonPropertyAliasAttribute), true) ?? []
            from alias in ((JsonPropertyAliasAttribute)attribute).Aliases
            where !string.IsNullOrWhiteSpace(alias) && names.Add(alias.Trim())
            select new JsonProperty
            {
                PropertyName = alias.Trim(),
                PropertyType = property.PropertyType,
                DeclaringType = property.DeclaringType,
                ValueProvider = property.ValueProvider,
                AttributeProvider = property.AttributeProvider,
                Converter = property.Converter,
                ItemConverter = property.ItemConverter,
                Readable = false,
                Writable = property.Writable,
            };
        // The query runs only now, over an array copy, so the list can grow meanwhile. A second
        // pass would yield nothing, as its names are taken.
        foreach (var alias in aliases) properties.Add(alias);
        return properties;
    }
}
