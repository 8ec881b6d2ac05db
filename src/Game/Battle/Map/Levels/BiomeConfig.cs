using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// <summary>The campaign's biomes and their scenery settings. Without biomes, the levels have no scenery.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record BiomeConfig
{
    [JsonProperty("biomesArray")] public IReadOnlyList<string>? BiomesArray { get; init; }

    /// <summary>The number of completed levels per biome; 0 never changes the biome.</summary>
    [JsonProperty("levelsCompleteToChangeBiome")] public int LevelsCompleteToChangeBiome { get; init; }

    /// <summary>The distance from the outermost tiles to the decorations beyond them.</summary>
    [JsonProperty("topOffset")] public float TopOffset { get; init; }
    [JsonProperty("bottomOffset")] public float BottomOffset { get; init; }

    [JsonProperty("propsConfigs")] public IReadOnlyList<PropsConfig>? PropsConfigs { get; init; }
}
