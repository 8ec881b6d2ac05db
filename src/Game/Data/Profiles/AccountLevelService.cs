/*
 * Turns an account level into a damage bonus for units and, in the other direction, finds the
 * level that a wanted gain in combat power needs. Both read the same configured rows, where row 0
 * holds the bonus of level 1, and both build their modifiers with DamageBonus.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.Data.Modifiers;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Data.Profiles;

public sealed class AccountLevelService(ICombatPowerCalculator combatPowerCalculator, IConfigDataService configDataService)
    : IAccountLevelService
{
    /// <summary>
    /// Read on first use and then kept, so a config that changes later is not picked up.
    /// </summary>
    private IReadOnlyList<AccountLevelUpgradeInfo> Rows => field ??=
        (configDataService.GetOrDefault<AccountLevelSettings>(ACCOUNT_LEVEL_CONFIG) ?? new()).LevelUpgradeInfo;

    public int Create(IReadOnlyDictionary<UnitType, UpgradedUnitData> referenceUnits, int targetCombatPower)
    {
        var powerBefore = combatPowerCalculator.Calculate(referenceUnits.Values);
        var entities = referenceUnits.Values.Select(unit => new UnitModifiableEntity(unit)).ToArray();
        var (level, gain) = (0, 0);
        // A target of 0 or less gives level 0, and a target out of reach gives the last level.
        while (gain < targetCombatPower && level < Rows.Count)
        {
            // Modifiers pile up on the same entities, so the gain covers the levels so far, not
            // just this one.
            DamageBonus(Rows[level++].DamageBonus).Modify(entities);
            gain = combatPowerCalculator.Calculate(entities.Select(entity => entity.GetModifiedUpgradedUnitData())) - powerBefore;
        }
        return level;
    }

    public bool TryGetTargetModifiers(int accountLevel, [NotNullWhen(true)] out ITargetModifier[]? modifiers)
    {
        // Enumerable.Sum accumulates in double precision, which rounds differently.
        var percent = Rows.Take(accountLevel).Aggregate(0f, (sum, row) => sum + row.DamageBonus);
        // Percentages are summed before conversion: rows of 5 and 10 give 15, a coefficient of
        // 1.15. A level beyond the last row gets the sum of all rows.
        modifiers = accountLevel > 0 ? DamageBonus(percent) : null;
        return modifiers != null;
    }

    private static ITargetModifier[] DamageBonus(float percent) =>
        [new AnyUnitTargetModifier(new CoefficientModifier(1 + percent * 0.01f, priority: 0), healthModifier: null)];
}
