/*
 * Activate fills a counter, and each Absorb takes one hit from it and returns a BlockDamage; at
 * zero, damage passes through unchanged and IsActive turns false.
 */
using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Effects;

/// <summary>Fully blocks a number of hits, then expires.</summary>
public sealed class ShieldBuff(int countAttacks) : IBuff, IAbsorptionDamage
{
    private int remainingHits;

    public bool IsActive => remainingHits > 0;

    public void Activate() => remainingHits = countAttacks;
    public void Deactivate() => remainingHits = 0;

    public IDamage Absorb(IDamage damage)
    {
        if (remainingHits < 1) return damage;
        remainingHits--;
        return new BlockDamage();
    }
}
