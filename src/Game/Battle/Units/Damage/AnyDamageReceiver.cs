using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// <summary>Passes damage through each absorbing buff in order, then applies the remainder to the squad.</summary>
public sealed class AnyDamageReceiver(IEnumerable<IAbsorptionDamage> absorptionDamages) : IDamageReceiver
{
    public bool IsApply(IDamage damage) => true;

    public void TakeDamage(ISquad squad, IDamage damage, ISourceDamage source)
    {
        foreach (var absorption in absorptionDamages)
        {
            if (damage.Value <= 0) break;
            damage = absorption.Absorb(damage);
        }
        squad.TakeDamage(damage);
    }
}
