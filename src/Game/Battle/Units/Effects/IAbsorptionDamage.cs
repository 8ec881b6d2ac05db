using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Effects;

/// <summary>Reduces or blocks incoming damage.</summary>
public interface IAbsorptionDamage
{
    /// <summary>Returns the remaining damage, or the argument if nothing was absorbed.</summary>
    IDamage Absorb(IDamage damage);
}
