/*
 * Builds a squad in two steps: Draw picks a unit for each type at a rarity near that of the
 * reference unit, then FindLevels raises the levels until the summed combat power fits the target.
 * The upgrade service supplies the definitions and the finished units, the calculator the power of
 * a unit at a level. With MustUseDefaultUnits both steps are skipped and the target is ignored.
 * The extension repeats the process for each configured owner.
 */
using Skirmish.Data.Units;

namespace Skirmish.Data.Generation;

/// <summary>Draws one unit per type, then levels them up together until their combat power is near the target.</summary>
public sealed class UnitDataFactory(IUnitUpgradeService unitUpgradeService, ICombatPowerCalculator combatPowerCalculator)
    : IUnitDataFactory
{
    /// <summary>
    /// A share of the target: for 1000, the accepted power lies between 950 and 1050, both bounds
    /// excluded.
    /// </summary>
    public const float DEFAULT_COMBAT_POWER_ERROR = 0.05f;

    private static readonly UnitType[] unitTypes = Enum.GetValues<UnitType>();

    public IReadOnlyDictionary<UnitType, UpgradedUnitData> CreateUnits(UnitsGenerateParameter parameter)
    {
        // Two reference units of the same type make ToDictionary throw, even when default units
        // are requested.
        var references = parameter.ReferenceUnits.Select(id => unitUpgradeService.Units[id]).ToDictionary(unit => unit.UnitType);
        if (parameter.MustUseDefaultUnits) return unitTypes.ToDictionary(type => type, CreateDefaultUnit);

        var random = parameter.Seed == -1 ? Host.Current.Random : new RandomSource(parameter.Seed);
        // A type without a reference unit is treated as if its reference were Common. ToArray is
        // essential: the units are enumerated more than once below, and a lazy query would draw
        // different ones each time.
        var units = unitTypes
            .Select(type => Draw(type, references.GetValueOrDefault(type)?.RareType ?? RareType.Common, parameter, random))
            .ToArray();
        return units.Zip(FindLevels(units, parameter), (unit, level) => unitUpgradeService.GetUpgradedUnit(unit.Id, level))
            .ToDictionary(unit => unit.UnitType);
    }

    private UpgradedUnitData CreateDefaultUnit(UnitType type)
    {
        // The default unit of a type is the one whose id equals the enum member's name.
        var unit = unitUpgradeService.Units[type.ToString()];
        return new UpgradedUnitData(
            unit.Id, unit.Name, 1, type, unit.RareType, unit.StartParameters, unit.AdditionalParameters, new(), []);
    }

    private UnitData Draw(UnitType type, RareType reference, UnitsGenerateParameter parameter, RandomSource random)
    {
        var all = unitUpgradeService.Units.Values;
        var cap = all.Max(unit => (int)unit.RareType);
        var lowest = Math.Clamp((int)reference + parameter.MinRarity, 0, cap);
        var highest = Math.Clamp((int)reference + parameter.MaxRarity, 0, cap);
        // The upper bound is exclusive, hence the + 1. With reference 2, offsets -1 and 1 and a
        // cap of 4, the rarity is 1, 2 or 3.
        var rarity = random.Range(lowest, highest + 1);
        // If the type has no unit of that rarity, use the nearest rarity; the lower one on a tie.
        var candidates = all.Where(unit => unit.UnitType == type).GroupBy(unit => (int)unit.RareType)
            .MinBy(group => (Math.Abs(group.Key - rarity), group.Key))
            ?? throw new InvalidOperationException($"There is no unit of the type {type}.");
        return random.Pick(candidates.ToArray());
    }

    private int[] FindLevels(UnitData[] units, UnitsGenerateParameter parameter)
    {
        var error = Math.Abs(parameter.TargetPowerError + 1) < 1e-6f ? DEFAULT_COMBAT_POWER_ERROR : parameter.TargetPowerError;
        float target = parameter.TargetCombatPower, lower = target - error * target, upper = error * target + target;
        var levels = units.Select(_ => 1).ToArray();
        // Zero lies within the band only if the tolerance exceeds 1: target 100 with 1.5 gives -50
        // to 250, and level 1 is then good enough.
        if (IsOnTarget(units.Sum(unit => combatPowerCalculator.Calculate(unit.Id, 1))) || IsOnTarget(0)) return levels;

        // Every pass raises all units, so in a mixed set some end above the maximum level of their rarity.
        while (true)
        {
            var power = 0;
            for (var i = 0; i < units.Length; i++)
            {
                power += combatPowerCalculator.Calculate(units[i].Id, levels[i] + 1);
                // The power is summed anew in each pass. The unit that would exceed the upper
                // bound and those after it keep their level, while earlier ones stay raised. With
                // a bound of 1050 and three units of 400 each, the sums are 400, 800 and 1200, so
                // the third is not raised.
                if (power > upper) return levels;
                levels[i]++;
            }
            // The second condition ends the search for a target that is out of reach, once all
            // units have reached their rarity's maximum level.
            if (IsOnTarget(power) || units.Zip(levels, IsAtMaximum).All(isAtMaximum => isAtMaximum)) return levels;
        }

        bool IsOnTarget(int power) => lower < power && power < upper;
    }

    private bool IsAtMaximum(UnitData unit, int level) => level >= unitUpgradeService.Upgrades[unit.RareType].MaxLevel;
}

/// <summary>
/// Takes the owners from the database, so Db.SyncContent must have completed before the call.
/// </summary>
public static class UnitDataFactoryExtension
{
    /// <summary>Creates a squad for every owner id. With a fixed seed all squads are equal.</summary>
    public static Dictionary<string, IReadOnlyDictionary<UnitType, UpgradedUnitData>> CreateEnemyUnits(
        this IUnitDataFactory factory, UnitsGenerateParameter parameter) =>
        Db.Instance.Content.PlayersSettings.Settings.ToDictionary(owner => owner.Id, _ => factory.CreateUnits(parameter));
}
