/*
 * Decides how much damage a tower's shot does. BaseShootingComponent asks CanAttack and
 * HasDamageFor while it looks for targets, and GetDamage at launch; DamageFromDamageableType
 * passes the question on to another provider, chosen by the target's type.
 */
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Deals a power times the coefficient, truncated and at least 1.</summary>
public abstract class PowerDamageProvider : IDamageProvider
{
    protected abstract int Power { get; }

    public bool CanAttack() => Power > 0;
    /// <summary>
    /// With a coefficient of 0.5, power 3 gives 1.5, cut to 1, and power 1 gives 0.5, cut to 0 and
    /// raised to 1.
    /// </summary>
    public IDamage GetDamage(IDamageable target, float coefficient) =>
        new ConcreteDamage(Math.Max(1, (int)(Power * coefficient)));
}

public sealed class ConcreteDamageProvider(int power) : PowerDamageProvider
{
    protected override int Power => power;
}

public sealed class ConcreteDamageFromOccupiedProvider(OccupiedComponent occupied) : PowerDamageProvider
{
    /// <summary>
    /// Read at each call, so the damage follows the building's current power, and at 0 CanAttack
    /// stops the shooting.
    /// </summary>
    protected override int Power => occupied.Power.Value;
}

/// <summary>Uses the first provider listed for the target's type. A type without an entry is not shot at.</summary>
public sealed class DamageFromDamageableType(params DamageByDamageableType[] damageByType) : IDamageProvider
{
    public bool HasDamageFor(IDamageable target) => ProviderFor(target)?.HasDamageFor(target) == true;
    /// <summary>
    /// Call it only after HasDamageFor has returned true; a type without an entry throws here.
    /// </summary>
    public IDamage GetDamage(IDamageable target, float coefficient) => ProviderFor(target)!.GetDamage(target, coefficient);

    private IDamageProvider? ProviderFor(IDamageable target)
    {
        foreach (var (type, provider) in damageByType)
            if (type == target.Type) return provider;
        return null;
    }
}

public sealed record DamageByDamageableType(DamageableType DamageableType, IDamageProvider DamageProvider);

public sealed class InstantKillDamageProvider : IDamageProvider
{
    public IDamage GetDamage(IDamageable target, float coefficient) => new InstantKillDamage();
}

/// <summary>Captures the target for the tower's owner.</summary>
public sealed class InstantKillWithOccupationDamageProvider(OccupiedComponent occupiedComponent) : IDamageProvider
{
    /// <summary>
    /// The owner is read when the damage is made, so a shot in flight still captures for the side
    /// that fired it.
    /// </summary>
    public IDamage GetDamage(IDamageable target, float coefficient) =>
        new InstantKillWithOccupationDamage(occupiedComponent.Owner);
}
