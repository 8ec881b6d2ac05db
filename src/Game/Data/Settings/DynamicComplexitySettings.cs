namespace Skirmish.Data.Settings;

/// <summary>How the enemies' combat power follows the player. The "Percents" are plain factors: 1.05 adds 5%.</summary>
/// <param name="AfterLevel">The level index from which enemies are generated.</param>
/// <param name="CombatPowerDifferenceBetweenLevels">The gain in squad power above which the enemies' power is reset.</param>
/// <param name="TargetPowerError">The relative tolerance of the generated power.</param>
public sealed record DynamicComplexitySettings(
    bool IsEnable = false,
    int AfterLevel = 0,
    float StartCombatPowerPercents = 0,
    float PowerIncreasePerWinPercents = 0,
    float PowerIncreasePerLosePercents = 0,
    float CombatPowerDifferenceBetweenLevels = 0,
    float TargetPowerError = 0);
