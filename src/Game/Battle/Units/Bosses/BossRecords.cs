using Newtonsoft.Json;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Units.Bosses;

/// <summary>The boss appears when both conditions have been met, or as soon as the player owns every building.</summary>
public readonly record struct BossTriggers(
    [property: JsonProperty("ts")] float TargetSeconds, [property: JsonProperty("tpbc")] int TargetPlayerBuildingsCount);

public sealed record BossWaypoint([property: JsonProperty("to")] TileReference To);
