using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// When enemies answer the player's attacks at once. After level 0 means never.
[JsonObject(MemberSerialization.OptIn)]
public sealed record CounterattackSettings(
    [property: JsonProperty("afterLevel")] int AfterLevel,
    [property: JsonProperty("minDistanceToAttack")] float MinDistanceToAttack,
    [property: JsonProperty("isDefaultLevelsEnable")] bool IsDefaultLevelsEnable,
    [property: JsonProperty("defaultLevelsChance")] float DefaultLevelsChance,
    [property: JsonProperty("isArenaLevelsEnable")] bool IsArenaLevelsEnable,
    [property: JsonProperty("arenaLevelsChance")] float ArenaLevelsChance,
    [property: JsonProperty("minDistanceBetweenBuildings")] float MinDistanceBetweenBuildings);
