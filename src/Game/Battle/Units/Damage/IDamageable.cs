using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// Can be hurt, and tells every blow.
public interface IDamageable : IHexEntity, IObservable<DamageData>
{
    DamageableType Type { get; }
    Owner Owner { get; }
    bool IsAlive { get; }
    void TakeDamage(IDamage damage, ISourceDamage source);
}
