using Newtonsoft.Json;

namespace Skirmish.Data;

/// How fast all buildings gain power: so much every so many seconds.
public sealed class BuildingGlobalSettings
{
    private static readonly HostLocal<BuildingGlobalSettings> current =
        new(() => Host.Current.Assets.Get<BuildingGlobalSettings>("Settings/BuildingGlobalSettings.asset"));

    public static BuildingGlobalSettings Current => current.Value;

    [JsonProperty("growthTimer")] public float GrowthTimer { get; private set; } = 1;
    [JsonProperty("growthValue")] public int GrowthValue { get; private set; } = 1;
}
