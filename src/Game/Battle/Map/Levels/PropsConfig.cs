using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// How much grows on a biome's tiles: on which part of them, and how many things at most on each.
[JsonObject(MemberSerialization.OptIn)]
public sealed record PropsConfig(
    [property: JsonProperty("biome"), RequiredContent] string Biome,
    [property: JsonProperty("maxPropsCountOnOneHex")] int MaxPropsCountOnOneHex,
    [property: JsonProperty("propsPlaceCoefficient")] float PropsPlaceCoefficient);
