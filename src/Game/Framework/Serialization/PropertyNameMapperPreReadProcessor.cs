/*
 * Renames members directly in the given record and returns that same record. Absent old names are
 * skipped.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Framework.Serialization;

/// <summary>Renames properties. The dictionary maps old names to new names.</summary>
public sealed class PropertyNameMapperPreReadProcessor(
    IReadOnlyDictionary<string, string> fromToMappingDictionary, string targetKey) : IJsonObjectPreReadProcessor
{
    public string TargetKey => targetKey;

    public JObject Process(
        JObject record, Type objectType, object? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        foreach (var (from, to) in fromToMappingDictionary)
        {
            if (record.Property(from) is not { } property) continue;
            // Removed before the Add, which throws if the name exists; a name mapped to itself
            // therefore works.
            property.Remove();
            record.Add(to, property.Value);
        }
        return record;
    }
}
