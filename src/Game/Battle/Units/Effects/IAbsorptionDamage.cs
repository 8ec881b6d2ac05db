using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Effects;

/// Keeps blows from a unit.
public interface IAbsorptionDamage
{
    /// What is left of the damage, or the damage itself.
    IDamage Absorb(IDamage damage);
}
