using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Activities.Parameters;

/// <summary>Activity configuration: never restored from the saved copy.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AbstractParameterStatic<T>(string key) : IParameterJson where T : struct
{
    public string Key => key;
    [JsonProperty("value")] public T Value { get; init; }
}
