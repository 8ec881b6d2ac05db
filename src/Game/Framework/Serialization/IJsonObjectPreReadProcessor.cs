using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Framework.Serialization;

/// <summary>
/// Migrates an old record before deserialization. Applies to records whose "key" equals <see cref="TargetKey"/>.
/// </summary>
public interface IJsonObjectPreReadProcessor
{
    string TargetKey { get; }
    JObject Process(JObject record, Type objectType, object? existingValue, bool hasExistingValue, JsonSerializer serializer);
}
