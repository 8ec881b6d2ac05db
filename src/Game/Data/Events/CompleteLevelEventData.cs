using Skirmish.Data.Levels;
using Skirmish.Data.Units;

namespace Skirmish.Data.Events;

/// <summary>The analytics data of a finished battle. The dictionaries are keyed by owner id.</summary>
public readonly record struct CompleteLevelEventData(
    string LevelName,
    int LevelIndex,
    LevelCompletionType LevelCompletionType,
    AiComplexityType CurrentAiComplexityType,
    AiComplexityType PreviousAiComplexityType,
    int PreviousDynamicDifficulty,
    int CurrentDynamicDifficulty,
    int PlayerCombatPower,
    IReadOnlyDictionary<string, int> EnemiesCombatPower,
    IReadOnlyList<UpgradedUnitData> PlayerUnits,
    IReadOnlyDictionary<string, IReadOnlyList<UpgradedUnitData>> EnemiesUnits,
    int AccountLevel,
    LevelAnalyticsData LevelAnalyticsData);

/// <summary>The player's input, counted during a battle.</summary>
public record struct LevelAnalyticsData(
    int SwipesCount, int CorrectSwipesCount, int FailedSwipesCount, int MultipleSwipesCount, int UseAbilityCount);
