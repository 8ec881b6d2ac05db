using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Effects;

/// Takes a number of blows whole, and is used up then.
public sealed class ShieldBuff(int countAttacks) : IBuff, IAbsorptionDamage
{
    private int countLeft;

    public bool IsActive => countLeft > 0;

    public void Activate() => countLeft = countAttacks;
    public void Deactivate() => countLeft = 0;

    public IDamage Absorb(IDamage damage)
    {
        if (countLeft < 1) return damage;
        countLeft--;
        return new BlockDamage();
    }
}
