using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// A record of a family that shares one place in JSON; the key says which of the family's classes it is.
public interface IJsonConvertable
{
    [JsonProperty("key")]
    string Key { get; }
}
