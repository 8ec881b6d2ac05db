using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Framework.Serialization;

/// Brings an old record into its present shape before it is read. It is asked when the record's "key" is the target key.
public interface IJsonObjectPreReadProcessor
{
    string TargetKey { get; }
    JObject Process(JObject record, Type objectType, object? existingValue, bool hasExistingValue, JsonSerializer serializer);
}
