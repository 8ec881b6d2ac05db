using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// <summary>Applies damage to a squad. <see cref="IsApply"/> returns whether this receiver handles the given damage.</summary>
public interface IDamageReceiver
{
    bool IsApply(IDamage damage);
    void TakeDamage(ISquad squad, IDamage damage, ISourceDamage source);
}

/// <summary>A receiver that handles only damage of type <typeparamref name="T"/>.</summary>
public interface IDamageReceiver<in T> : IDamageReceiver where T : IDamage
{
    void TakeDamage(ISquad squad, T damage, ISourceDamage source);

    bool IDamageReceiver.IsApply(IDamage damage) => damage is T;

    void IDamageReceiver.TakeDamage(ISquad squad, IDamage damage, ISourceDamage source)
    {
        if (damage is T typed) TakeDamage(squad, typed, source);
    }
}
