using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// <summary>A polymorphic JSON record. <see cref="Key"/> is the type discriminator.</summary>
public interface IJsonConvertable
{
    [JsonProperty("key")]
    string Key { get; }
}
