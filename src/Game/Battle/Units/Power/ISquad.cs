using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Power;

/// <summary>The member count of a group of units. Emits events for losses, gains and death.</summary>
public interface ISquad : IObservable<DamageData>, IObservable<RaisePowerData>, IObservable<KillData>
{
    bool IsAlive { get; }
    IReadOnlyReactiveProperty<int> Amount { get; }
    bool CanTake(IDamage damage);
    void TakeDamage(IDamage damage);
    void Heal(int value);
}
