using Newtonsoft.Json;

namespace Skirmish.Framework.Parameters;

/// Says where a purchase or a gift comes from.
[JsonObject(MemberSerialization.OptIn)]
[method: JsonConstructor]
public sealed class AnalyticsTagParameter(string value, bool isIap) : IParameterJson
{
    public AnalyticsTagParameter() : this("undefined_tag", false)
    {
    }

    public string Key => "analytics_tag_parameter";

    [JsonProperty("value")]
    public string Value { get; } = value;

    /// Whether it was bought in the store.
    [JsonProperty("isIap")]
    public bool IsIap { get; } = isIap;
}
