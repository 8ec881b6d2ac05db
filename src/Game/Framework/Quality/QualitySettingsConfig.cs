using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

/// Which quality profile suits which device.
[JsonObject(MemberSerialization.OptIn)]
public sealed record QualitySettingsConfig
{
    /// For whatever has no rules of its own.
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

    /// Where no rule holds.
    [JsonProperty("defaultUrpQualitySettingsPath")]
    public string DefaultQualitySettingsPath { get; init; } = "";

    /// The first one that holds counts.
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
