using Skirmish.Data.Battles;
using Skirmish.Data.Units;
using Skirmish.Framework.Parameters;

namespace Skirmish.Data.Levels;

public interface ILevelStartData;

/// <summary>Everything a battle starts with. Dictionaries with string keys are keyed by owner id.</summary>
public sealed record StartLevelData(
    int LevelIndex,
    Level Level,
    IReadOnlyDictionary<UnitType, UpgradedUnitData> CurrentUnits,
    string? AiConfigName,
    IParameter? AiSettingsParameter,
    string? MatchType,
    bool IsCounterAttackEnable,
    float CounterAttackChance,
    float MinDistanceToCounterattack,
    float MinDistanceBetweenBuildings,
    GameStateData GameStateData,
    IReadOnlyDictionary<string, IReadOnlyDictionary<UnitType, UpgradedUnitData>>? EnemyUnits,
    int UserCombatPower,
    IReadOnlyDictionary<string, int>? EnemiesCombatPower) : ILevelStartData
{
    /// <summary>Names the level only, as the menu does before the armies are known.</summary>
    public StartLevelData(int levelIndex, Level level) : this(
        levelIndex, level, new Dictionary<UnitType, UpgradedUnitData>(), null, null, null, false, 0, 0, 0, default, null, 0, null)
    {
    }
}
