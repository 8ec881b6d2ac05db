using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Power;

/// <summary>Power that damage can reduce. Emits an event for each loss.</summary>
public interface IPower : IObservable<DamageData>
{
    Transform Transform { get; }
    IReadOnlyReactiveProperty<int> Power { get; }
    void TakeDamage(IDamage damage, ISourceDamage? source);
}
