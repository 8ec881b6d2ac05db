using Newtonsoft.Json;
using Skirmish.Data;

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
public sealed record ArenaEnemyData([property: JsonProperty("id")] string Id)
{
    [JsonProperty("nickname")] public string Nickname { get; init; } = "";
    [JsonProperty("icon_id")] public string IconId { get; init; } = "";
    [JsonProperty("account_level")] public int AccountLevel { get; init; }

    /// <summary>The combat power aimed at when the season started.</summary>
    [JsonProperty("start_combat_power")] public int StartCombatPower { get; init; }

    /// <summary>Factor of the points that the opponent gains.</summary>
    [JsonProperty("personal_coefficient")] public float PersonalCoefficient { get; init; }

    [JsonProperty("difficulty_type")] public EnemyDifficultyType DifficultyType { get; init; }
    [JsonProperty("units")] public ArenaEnemyUnitData[] Units { get; init; } = [];
    [JsonProperty("has_vip")] public bool HasVip { get; init; }
}

public sealed record ArenaEnemyUnitData(
    [property: JsonProperty("id")] string Id, [property: JsonProperty("unit_type")] UnitType UnitType,
    [property: JsonProperty("level")] int Level);
