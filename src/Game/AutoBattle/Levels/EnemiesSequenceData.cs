using Skirmish.Data.Profiles;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Levels;

/// <summary>The enemy squad of one level.</summary>
/// <param name="Units">In the order of the places. Null leaves a place free.</param>
/// <param name="LevelIndex">Starts at 0.</param>
/// <param name="EnemyProfileIconData">Null if the game has no avatars.</param>
public sealed record EnemiesSequenceData(
    IReadOnlyList<UpgradedUnitData?> Units, int CombatPower, int LevelIndex, ProfileIconData? EnemyProfileIconData) : ILevelData;
