using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

/// <summary>Rules that map devices to quality profiles. Each path is the asset key of a profile.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record QualitySettingsConfig
{
    /// <summary>Used for a context without an entry in <see cref="QualityConfigs"/>.</summary>
    [JsonProperty("commonUrpQualitySettingsPath")]
    public string CommonUrpQualitySettingsPath { get; init; } = "Quality/Medium";

    [JsonProperty("qualityConfigs")]
    public QualityConfig[] QualityConfigs { get; init; } = [];
}

[JsonObject(MemberSerialization.OptIn)]
public sealed record QualityConfig
{
    [JsonProperty("configType")]
    public QualityConfigType ConfigType { get; init; }

    /// <summary>Used if no rule matches.</summary>
    [JsonProperty("defaultUrpQualitySettingsPath")]
    public string DefaultQualitySettingsPath { get; init; } = "";

    /// <summary>Rules in priority order; the first match wins.</summary>
    [JsonProperty("qualitySettingsConfigs")]
    public ItemConfig[] Items { get; init; } = [];

    [JsonObject(MemberSerialization.OptIn)]
    public sealed record ItemConfig
    {
        [JsonProperty("condition")]
        public ICondition Condition { get; init; } = null!;

        [JsonProperty("urpQualitySettingsPath")]
        public string UrpQualitySettingsPath { get; init; } = "";
    }
}
