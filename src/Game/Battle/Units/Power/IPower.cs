using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Power;

/// Has power that can be taken from it, and tells every loss.
public interface IPower : IObservable<DamageData>
{
    Transform Transform { get; }
    IReadOnlyReactiveProperty<int> Power { get; }
    void TakeDamage(IDamage damage, ISourceDamage? source);
}
