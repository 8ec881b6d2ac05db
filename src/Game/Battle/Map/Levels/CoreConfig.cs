using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

[JsonObject(MemberSerialization.OptIn)]
public sealed record CoreConfig
{
    /// Whether the line of a swipe ends in an arrow.
    [JsonProperty("isConnectionArrow")] public bool IsConnectionArrow { get; init; }
}
