using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// A way for damage into a squad.
public interface IDamageReceiver
{
    bool IsApply(IDamage damage);
    void TakeDamage(ISquad squad, IDamage damage, ISourceDamage source);
}

/// Takes one kind of damage only.
public interface IDamageReceiver<in T> : IDamageReceiver where T : IDamage
{
    void TakeDamage(ISquad squad, T damage, ISourceDamage source);

    bool IDamageReceiver.IsApply(IDamage damage) => damage is T;

    void IDamageReceiver.TakeDamage(ISquad squad, IDamage damage, ISourceDamage source)
    {
        if (damage is T own) TakeDamage(squad, own, source);
    }
}
