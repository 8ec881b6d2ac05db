/*
 * Holds the growth settings read from JSON and fetches them from the assets on each access to
 * Current.
 */
using Newtonsoft.Json;
using Skirmish.Data.Settings;

namespace Skirmish.Data.Battles;

/// <summary>Buildings gain <see cref="GrowthValue"/> power every <see cref="GrowthTimer"/> seconds.</summary>
public sealed class BuildingGlobalSettings
{
    public static BuildingGlobalSettings Current =>
        Host.Current.Assets.Get<BuildingGlobalSettings>(PathsStorage.buildingSettingsPath);

    /// <summary>
    /// The attribute lets Newtonsoft fill the private setter; 1 remains if the key is absent.
    /// </summary>
    [JsonProperty("growthTimer")] public float GrowthTimer { get; private set; } = 1;
    [JsonProperty("growthValue")] public int GrowthValue { get; private set; } = 1;
}
