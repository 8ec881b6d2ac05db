using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// Lets buffs keep a blow from the squad, each what the one before it left over.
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
