/*
 * Builds the enemy squad of a level from its number and tracks the player's position in the
 * sequence. GetData picks the configured units through GetIndex, starts them at unit level 1 and
 * lets Raise lift them until the power from GetCombatPower is reached. Null entries are free
 * places and keep their position throughout.
 */
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Utils;
using Skirmish.Engine.Hosting;

namespace Skirmish.AutoBattle.Levels;

/// <summary>
/// The endless levels of the auto-battle. After the last level of the configuration its list repeats with stronger units. A
/// level number always gives the same squad.
/// </summary>
public sealed class EnemiesSequence(
    string id, EnemiesSequenceConfig config, IProfileIconsStorage profileIconsStorage, IUnitUpgradeService unitUpgradeService,
    ILevelRepository levelRepository, ICombatPowerCalculator combatPowerCalculator) : ILevelsSequence<EnemiesSequenceData>
{
    /// <summary>
    /// Ends the raising when the target is out of reach, for example when all places are free.
    /// </summary>
    private const int MaxPasses = 10000;

    public string Id => id;

    public int GetCurrent() => levelRepository.Get();
    public void Increase() => levelRepository.Set(levelRepository.Get() + 1);
    public void SetLevel(int levelIndex) => levelRepository.Set(levelIndex);

    public EnemiesSequenceData GetData(int levelNumber)
    {
        var units = config.Levels[GetIndex(levelNumber)].UnitIds;
        var levels = Enumerable.Repeat(1, units.Count).ToArray();
        if (SumPower(units, levels) < GetCombatPower(levelNumber)) Raise(units, levels, levelNumber);
        return new EnemiesSequenceData(
            [.. units.Select((unit, i) => unit == null ? null : unitUpgradeService.GetUpgradedUnit(unit, levels[i]))],
            SumPower(units, levels), levelNumber, profileIconsStorage.GetAll().GetRandomItem(levelNumber));
    }

    private int GetIndex(int levelNumber)
    {
        var (count, skipped) = (config.Levels.Count, config.CycleSkipLevelsCount);
        if (levelNumber < count) return levelNumber;
        // With 10 levels and 3 skipped, numbers 10 to 16 map to indexes 3 to 9, and 17 starts at 3
        // again. If no level would be left to repeat, the last one is used.
        return skipped < count ? skipped + (levelNumber - skipped) % (count - skipped) : count - 1;
    }

    private int GetCombatPower(int levelNumber)
    {
        var count = config.Levels.Count;
        return levelNumber < count
            ? config.Levels[levelNumber].CombatPower
            : config.Levels[^1].CombatPower + (int)(config.CycleCombatPower * (levelNumber - count + 1));
    }

    /// <summary>Raises the units by random steps. A unit counts only once it has been raised.</summary>
    private void Raise(IReadOnlyList<string?> units, int[] levels, int levelNumber)
    {
        // Seeded with the level number so that the draws repeat. Changing their number or order
        // changes the squad of each level that is raised.
        var random = new RandomSource(levelNumber);
        var target = GetCombatPower(levelNumber);
        // Starts at 0 and not at the level 1 powers, so units not yet raised are missing from the
        // sum. The finished squad can thus exceed the target.
        var powers = new int[levels.Length];
        for (var pass = 0; pass < MaxPasses; pass++)
        {
            for (var i = 0; i < levels.Length; i++)
            {
                if (units[i] is not { } unit) continue;
                levels[i] += random.Range(config.MinRandomLevel, config.MaxRandomLevel + 1);
                powers[i] = combatPowerCalculator.Calculate(unit, levels[i]);
                if (powers.Sum() >= target) return;
            }
        }
        Host.Current.Log.Error($"The enemies of auto-battle level {levelNumber + 1} cannot reach the combat power {target}.");
    }

    private int SumPower(IReadOnlyList<string?> units, int[] levels) =>
        units.Select((unit, i) => unit == null ? 0 : combatPowerCalculator.Calculate(unit, levels[i])).Sum();
}
