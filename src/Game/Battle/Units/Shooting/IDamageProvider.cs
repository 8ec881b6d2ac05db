using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Creates the damage of a shooter's shots.</summary>
public interface IDamageProvider
{
    /// <summary>Whether the shooter may look for a target at all.</summary>
    bool CanAttack() => true;

    bool HasDamageFor(IDamageable target) => true;
    IDamage GetDamage(IDamageable target, float coefficient);
}
