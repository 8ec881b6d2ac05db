using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// <summary>
/// Controls when enemies respond to the player's attack with an immediate counterattack. An <c>AfterLevel</c> of 0 disables it.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record CounterattackSettings(
    [property: JsonProperty("afterLevel")] int AfterLevel,
    [property: JsonProperty("minDistanceToAttack")] float MinDistanceToAttack,
    [property: JsonProperty("isDefaultLevelsEnable")] bool IsDefaultLevelsEnable,
    [property: JsonProperty("defaultLevelsChance")] float DefaultLevelsChance,
    [property: JsonProperty("isArenaLevelsEnable")] bool IsArenaLevelsEnable,
    [property: JsonProperty("arenaLevelsChance")] float ArenaLevelsChance,
    [property: JsonProperty("minDistanceBetweenBuildings")] float MinDistanceBetweenBuildings);
