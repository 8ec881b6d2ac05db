/*
 * Scores a unit as one integer: a weighted sum of five stats plus a fixed amount per ability.
 * Growth beyond level 1 has its own multiplier, so each calculation also fetches the unit at level
 * 1. Results by id and level are kept as long as the calculator lives, while those for given unit
 * data are computed anew.
 */
using Skirmish.Data.Settings;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Data.Units;

public sealed class CombatPowerCalculator(IUnitUpgradeService unitUpgradeService, IConfigDataService configDataService)
    : ICombatPowerCalculator
{
    private readonly Dictionary<(string Id, int Level), int> powers = [];

    private CombatPowerSettings Weights =>
        field ??= configDataService.GetOrDefault<CombatPowerSettings>(COMBAT_POWER_CONFIG) ?? new();

    public int Calculate(UpgradedUnitData unit)
    {
        var (start, current) = (unitUpgradeService.GetUpgradedUnit(unit.Id, 1).Parameters, unit.Parameters);
        // The order of the terms affects rounding, and so the truncated result.
        var statPower = Term(Weights.AttackRange, start.AttackRange, current.AttackRange)
            + Term(Weights.AttackSpeed, start.AttackSpeed, current.AttackSpeed)
            + Term(Weights.MovementSpeed, start.MovementSpeed, current.MovementSpeed)
            + Term(Weights.DamageCoefficient, start.DamageCoefficient, current.DamageCoefficient)
            + Term(Weights.Health, start.Health.GetValueOrDefault(), current.Health.GetValueOrDefault());
        // Both casts truncate before the product: a stat power of 120.9 and two abilities at 10.9
        // give 120 + 2 * 10 = 140.
        return (int)statPower + unit.AdditionalParameters.All.Count() * (int)Weights.UnitAbilityCoefficient;
    }

    public int Calculate(string id, int level)
    {
        if (!powers.TryGetValue((id, level), out var power))
            power = powers[(id, level)] = Calculate(unitUpgradeService.GetUpgradedUnit(id, level));
        return power;
    }

    /// <summary>
    /// With weight 0.5, start 100, current 150 and multiplier 2, the term is 0.5 * (100 + 50 * 2) =
    /// 100.
    /// </summary>
    private float Term(float weight, UnitParameter start, UnitParameter current) =>
        weight * (start.Value + (current.Value - start.Value) * Weights.CombatPowerMultiplier);
}
