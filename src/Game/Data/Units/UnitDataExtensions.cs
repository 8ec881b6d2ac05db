/*
 * Resolves stats and abilities at a level, applies modifiers to entities and collects unit data by
 * type. Both Upgrade methods count growth from level 1, treat lower levels like it, and return an
 * empty object instead of null when there is nothing to upgrade.
 */
using Skirmish.Data.Modifiers;

namespace Skirmish.Data.Units;

public static class UnitDataExtensions
{
    /// <summary>Returns the stats at a level. Health needs both a start value and a coefficient.</summary>
    public static UnitParameters Upgrade(this UnitParameters? startParameters, UnitParameters? coefficients, int level)
    {
        if (startParameters == null) return new UnitParameters();
        // Returns the given instance, not a copy, so changing the result would also change the
        // start stats.
        if (coefficients == null) return startParameters;
        var steps = Math.Max(level - 1, 0);
        // A lock on the start value or the coefficient keeps the start value: 10 with 2 per level
        // is 16 after 3 steps, but stays 10 if either is locked.
        return new UnitParameters(
            startParameters.DamageCoefficient + coefficients.DamageCoefficient * steps,
            startParameters.AttackSpeed + coefficients.AttackSpeed * steps,
            startParameters.MovementSpeed + coefficients.MovementSpeed * steps,
            startParameters.AttackRange + coefficients.AttackRange * steps,
            startParameters.Health + coefficients.Health * steps);
    }

    /// <summary>Returns the abilities at a level, each limited by its own maximum level.</summary>
    public static UnitAdditionalParameters Upgrade(this UnitAdditionalParameters? abilities, int level)
    {
        if (abilities == null) return new UnitAdditionalParameters();
        var steps = Math.Max(level - 1, 0);
        return new UnitAdditionalParameters(
            Grow(abilities.CriticalStrike), Grow(abilities.Dodge), Grow(abilities.DoubleStrike), Grow(abilities.LastStrike),
            Grow(abilities.BurningStrike), Grow(abilities.FreezingStrike), Grow(abilities.MultiStrike),
            Grow(abilities.ExplosiveStrike), Grow(abilities.ProtectionShield), Grow(abilities.Suppression),
            Grow(abilities.Stun), Grow(abilities.Reinforcement), Grow(abilities.Accelerator), Grow(abilities.Vampirism),
            Grow(abilities.EnergyWave));

        // A maximum level of 5 allows 4 steps, so at level 10 the ability grows by Min(9, 4) = 4.
        // Without a maximum, the subtraction gives null and steps is used. For a missing ability,
        // "?." skips the argument as well, so ability.Value is not read.
        T? Grow<T>(T? ability) where T : struct, IUnitAbility<T> =>
            ability?.Grow(Math.Min(steps, ability.Value.MaxLevel - 1 ?? steps));
    }

    public static void Modify(
        this IEnumerable<ITargetModifier> targetModifiers, IEnumerable<IModifiableEntity> modifiableEntities)
    {
        // Modifiers run in sequence order, each over the entities before the next starts, so a
        // later one sees earlier changes, also in CanModify. The entities are enumerated once per
        // modifier, so the sequence must be repeatable.
        foreach (var modifier in targetModifiers)
            foreach (var entity in modifiableEntities.Where(modifier.CanModify))
                modifier.Modify(entity);
    }

    public static Dictionary<UnitType, UpgradedUnitData> ToUpgradedUnitData(
        this IReadOnlyDictionary<UnitType, UnitModifiableEntity> units) =>
        units.ToDictionary(pair => pair.Key, pair => pair.Value.UpgradedUnitData);

    public static Dictionary<UnitType, UpgradedUnitData> ToModifiedUpgradedUnitData(
        this IReadOnlyDictionary<UnitType, UnitModifiableEntity> units) =>
        units.ToDictionary(pair => pair.Key, pair => pair.Value.GetModifiedUpgradedUnitData());
}
