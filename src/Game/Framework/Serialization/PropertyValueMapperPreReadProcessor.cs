/*
 * Swaps configured values in a JSON record: a property whose value, read as a string, equals the
 * mapped old one gets the new one. Process edits the given record in place and returns that same
 * instance.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Framework.Serialization;

/// <summary>Replaces property values. The dictionary maps a property name to its old and new value.</summary>
public sealed class PropertyValueMapperPreReadProcessor(
    IReadOnlyDictionary<string, (string From, object To)> fromToMappingDictionary, string targetKey) : IJsonObjectPreReadProcessor
{
    public string TargetKey => targetKey;

    public JObject Process(
        JObject record, Type objectType, object? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        foreach (var (name, (from, to)) in fromToMappingDictionary)
        {
            // A missing property or a different value leaves the record alone. The cast also turns
            // simple values into text, so the number 1 matches "1".
            if (record.Property(name) is not { } property || (string?)property.Value != from) continue;
            // Removed first because JObject.Add throws on a duplicate name. The replacement
            // therefore moves to the end of the record.
            property.Remove();
            record.Add(name, JToken.FromObject(to));
        }
        return record;
    }
}
