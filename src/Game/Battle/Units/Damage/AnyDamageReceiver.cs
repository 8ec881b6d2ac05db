using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// <summary>Passes damage through each absorbing buff in order, then applies the remainder to the squad.</summary>
public sealed class AnyDamageReceiver(IReadOnlyList<IBuff> buffs) : IDamageReceiver
{
    public bool IsApply(IDamage damage) => true;

    public void TakeDamage(ISquad squad, IDamage damage, ISourceDamage source)
    {
        for (var i = 0; i < buffs.Count && damage.Value > 0; i++)
            if (buffs[i] is IAbsorptionDamage absorption) damage = absorption.Absorb(damage);
        squad.TakeDamage(damage);
    }
}
