using Newtonsoft.Json;

namespace Skirmish.Data.Battles;

[JsonObject(MemberSerialization.OptIn)]
public sealed record CoreConfig
{
    /// <summary>Whether the swipe line ends in an arrow.</summary>
    [JsonProperty("isConnectionArrow")] public bool IsConnectionArrow { get; init; }
}
