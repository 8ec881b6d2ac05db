/*
 * Describes the battle goals that can be counted. Each class hands a fixed key to ProgressConfig
 * and adds the filters that its observable reads.
 */
using Newtonsoft.Json;

namespace Skirmish.Events.Progress;

/// <summary>
/// A new value also needs a case in BaseLevelObservable.SelectLevels, which throws for types it
/// does not know.
/// </summary>
public enum LevelType { Common, Arena }

public abstract class BaseLevelProgressConfig(string key) : ProgressConfig(key)
{
    [JsonProperty("targetEnemyId")] public string? TargetEnemyId { get; init; }

    /// <summary>If null or empty, only campaign levels count.</summary>
    [JsonProperty("affectedLevelTypes")] public LevelType[]? AffectedLevelTypes { get; init; }

    /// <summary>
    /// False for a null id, so leaving the field out does not open the filter.
    /// </summary>
    public bool IsAnyTargetEnemy => IsAny(TargetEnemyId);
}

public sealed class WinLevelProgressConfig() : BaseLevelProgressConfig("winLevel");

public sealed class LoseLevelProgressConfig() : BaseLevelProgressConfig("loseLevel")
{
    /// <summary>
    /// Takes over the filters of another level config, such as a win config, but not its key: the
    /// chained constructor sets "loseLevel". The array of level types is shared with the source.
    /// </summary>
    public LoseLevelProgressConfig(BaseLevelProgressConfig source) : this()
    {
        TargetEnemyId = source.TargetEnemyId;
        AffectedLevelTypes = source.AffectedLevelTypes;
    }
}

public sealed class KillEnemyProgressConfig() : ProgressConfig("killEnemy")
{
    [JsonProperty("enemyId")] public string? EnemyId { get; init; }
    /// <summary>
    /// The value "boss" also lets kills without an attacker id count, see KillEnemyObservable.
    /// </summary>
    [JsonProperty("unitType")] public string? UnitType { get; init; }

    public bool IsAnyEnemy => IsAny(EnemyId);
    public bool IsAnyEnemyType => IsAny(UnitType);

    /// <summary>
    /// Appears in the debug log as the requirements; the base version would print only the class
    /// name.
    /// </summary>
    public override string ToString() => $"EnemyId={EnemyId}, UnitType={UnitType}";
}

public sealed class CaptureBuildingProgressConfig() : ProgressConfig("captureBuilding")
{
    [JsonProperty("unitType")] public string? UnitType { get; init; }
    [JsonProperty("buildingType")] public string? BuildingType { get; init; }

    public override string ToString() => $"UnitType={UnitType}, BuildingType={BuildingType}";
}

public sealed class ArenaPointsProgressConfig() : ProgressConfig("arenaPoints");

public sealed class WinArenaChallengeProgressConfig() : ProgressConfig("winArenaChallenge");
