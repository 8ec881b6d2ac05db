using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.Arena.Enemies;

/// <summary>Followers stay just ahead of the player. The others gain points at a steady rate.</summary>
public enum EnemyDifficultyType { Easy, Medium, Hard, Follower }

public sealed record ArenaEnemiesData(IReadOnlyList<ArenaEnemyData> Enemies)
{
    // A damaged save can lack the list or an id, or repeat an opponent.
    [JsonProperty("enemies")]
    public IReadOnlyList<ArenaEnemyData> Enemies { get; } =
        [.. (Enemies ?? []).Where(enemy => enemy?.Id != null).DistinctBy(enemy => enemy.Id)];
}

/// <summary>A stored computer opponent of this season.</summary>
/// <param name="StartCombatPower">The combat power aimed at when the season started.</param>
/// <param name="PersonalCoefficient">Factor of the points that the opponent gains.</param>
[method: JsonConstructor]
public sealed record ArenaEnemyData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("nickname")] string Nickname,
    [property: JsonProperty("account_level")] int AccountLevel,
    [property: JsonProperty("units")] ArenaEnemyUnitData[] Units,
    [property: JsonProperty("difficulty_type")] EnemyDifficultyType DifficultyType,
    [property: JsonProperty("icon_id")] string IconId,
    [property: JsonProperty("start_combat_power")] int StartCombatPower,
    [property: JsonProperty("personal_coefficient"), JsonConverter(typeof(SavedCountConverter))] float PersonalCoefficient,
    [property: JsonProperty("has_vip")] bool HasVip)
{
    public ArenaEnemyData(string id) : this(id, "", 0, [], default, "", 0, 0, HasVip: false)
    {
    }
}

public sealed record ArenaEnemyUnitData(
    [property: JsonProperty("id")] string Id, [property: JsonProperty("unit_type")] UnitType UnitType,
    [property: JsonProperty("level"), JsonConverter(typeof(SavedCountConverter))] int Level);
