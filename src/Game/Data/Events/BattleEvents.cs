using Skirmish.Data.Commanders;
using Skirmish.Data.Levels;
using Skirmish.Data.Units;

namespace Skirmish.Data.Events;

public readonly record struct LoadedLevelData(Level Level, int LevelIndex, bool IsTutorial);

public readonly record struct RestartLevelData(bool IsFailedRestart, int LevelIndex = 0, Level? Level = null);

public readonly record struct LoadNextLevelData(bool IsCheat);

public readonly record struct LoadPreviousLevelData;

public readonly record struct UseAbilityData(CommanderAbility CommanderAbility);

public sealed record OwnerStats(int CombatPower, IReadOnlyDictionary<UnitType, (UpgradedUnitData Unit, int Level)> Units);

/// <summary>Published when a battle starts. Keyed by the ids of the owners on the map, without the neutral side.</summary>
public sealed record OwnersStatsChangeEvent(IReadOnlyDictionary<string, OwnerStats> Stats);
