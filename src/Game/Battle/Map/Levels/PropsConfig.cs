using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// <summary>A biome's prop density: the maximum number of props per tile, and the fraction of tiles that get props.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record PropsConfig(
    [property: JsonProperty("biome"), RequiredContent] string Biome,
    [property: JsonProperty("maxPropsCountOnOneHex")] int MaxPropsCountOnOneHex,
    [property: JsonProperty("propsPlaceCoefficient")] float PropsPlaceCoefficient);
