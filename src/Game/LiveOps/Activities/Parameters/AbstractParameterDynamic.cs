using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Activities.Parameters;

/// <summary>Activity state: the saved value replaces the configured one at the next start.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AbstractParameterDynamic : IParameterJson
{
    [JsonProperty("key", Order = -2)] public abstract string Key { get; }
}

public abstract class AbstractParameterDynamic<T>(string key, T value) : AbstractParameterDynamic
{
    public override string Key => key;
    [JsonProperty("value")] public T Value { get; set; } = value;
}
