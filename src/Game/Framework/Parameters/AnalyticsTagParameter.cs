using Newtonsoft.Json;

namespace Skirmish.Framework.Parameters;

/// <summary>Identifies the source of a purchase or reward for analytics.</summary>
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

    /// <summary>True for an in-app purchase.</summary>
    [JsonProperty("isIap")]
    public bool IsIap { get; } = isIap;
}
