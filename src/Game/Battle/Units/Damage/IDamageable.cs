using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// <summary>A target that can take damage. Emits an event for each hit.</summary>
public interface IDamageable : IHexEntity, IObservable<DamageData>
{
    DamageableType Type { get; }
    Owner Owner { get; }
    bool IsAlive { get; }
    void TakeDamage(IDamage damage, ISourceDamage source);
}
