using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// The landscapes of the campaign, and what grows on them.
[JsonObject(MemberSerialization.OptIn)]
public sealed record BiomeConfig
{
    [JsonProperty("biomesArray"), RequiredContent] public IReadOnlyList<string>? BiomesArray { get; init; }

    /// The next biome comes after so many finished levels; with 0 it never does.
    [JsonProperty("levelsCompleteToChangeBiome")] public int LevelsCompleteToChangeBiome { get; init; }

    /// From the outermost tiles to the decorations beyond them.
    [JsonProperty("topOffset")] public float TopOffset { get; init; }
    [JsonProperty("bottomOffset")] public float BottomOffset { get; init; }

    [JsonProperty("propsConfigs"), RequiredContent] public IReadOnlyList<PropsConfig>? PropsConfigs { get; init; }
}
