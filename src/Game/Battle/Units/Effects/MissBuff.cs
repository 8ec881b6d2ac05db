using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Effects;

/// <summary>Dodges a hit with a chance from 0 to 1.</summary>
public sealed class MissBuff(float chance) : PermanentEffect, IBuff, IAbsorptionDamage
{
    public IDamage Absorb(IDamage damage) => Host.Current.Random.Chance(chance) ? new MissDamage() : damage;
}
