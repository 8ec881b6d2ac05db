namespace Skirmish.Data.Units;

/// <summary>A unit's five combat stats.</summary>
public sealed class UnitParameters()
{
    public UnitParameters(
        UnitParameter damageCoefficient, UnitParameter attackSpeed, UnitParameter movementSpeed, UnitParameter attackRange,
        UnitParameter? health) : this()
    {
        DamageCoefficient = damageCoefficient;
        AttackSpeed = attackSpeed;
        MovementSpeed = movementSpeed;
        AttackRange = attackRange;
        Health = health;
    }

    /// <summary>Multiplier of the damage dealt.</summary>
    public UnitParameter DamageCoefficient { get; set; }

    /// <summary>Attacks per second.</summary>
    public UnitParameter AttackSpeed { get; set; }

    public UnitParameter MovementSpeed { get; set; }
    public UnitParameter AttackRange { get; set; }

    /// <summary>Null for a unit that fights as a squad without hit points.</summary>
    public UnitParameter? Health { get; set; }

    public void UpdateDamageCoefficientParameter(UnitParameter newDamageCoefficient) => DamageCoefficient = newDamageCoefficient;

    /// <summary>Adds the values regardless of locks. The result has the lock flags of <paramref name="other"/>.</summary>
    public UnitParameters Plus(UnitParameters other)
    {
        return new UnitParameters(
            Sum(DamageCoefficient, other.DamageCoefficient), Sum(AttackSpeed, other.AttackSpeed),
            Sum(MovementSpeed, other.MovementSpeed), Sum(AttackRange, other.AttackRange),
            other.Health is { } health ? Sum(Health.GetValueOrDefault(), health) : null);

        static UnitParameter Sum(UnitParameter own, UnitParameter added) => added with { Value = own.Value + added.Value };
    }

    /// <summary>Grows the stats by <paramref name="upgrade"/> per level and scales them by the coefficients.</summary>
    public UnitParameters UpgradeCoefficients(UnitParameters upgrade, UnitParameters coefficients, int level)
    {
        var steps = Math.Max(level - 1, 0);
        return new UnitParameters(
            Grow(DamageCoefficient with { IsLock = false }, upgrade.DamageCoefficient, coefficients.DamageCoefficient),
            Grow(AttackSpeed, upgrade.AttackSpeed, coefficients.AttackSpeed),
            Grow(MovementSpeed, upgrade.MovementSpeed, coefficients.MovementSpeed),
            Grow(AttackRange, upgrade.AttackRange, coefficients.AttackRange),
            (Health, upgrade.Health, coefficients.Health) is ({ } health, { } growth, { } scale)
                ? Grow(health, growth, scale)
                : null);

        UnitParameter Grow(UnitParameter stat, UnitParameter perLevel, UnitParameter coefficient)
        {
            var scaled = stat.Value * coefficient.Value;
            return coefficient.IsLock
                ? new UnitParameter(false, scaled)
                : new UnitParameter(stat.IsLock, scaled) + (perLevel * steps).Value * coefficient.Value;
        }
    }
}
