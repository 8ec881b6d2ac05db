using Skirmish.Battle.Units.Damage;
using Skirmish.Data;

namespace Skirmish.Battle.Units.Power;

/// How many units walk together. It tells of each loss and gain, and of its end.
public interface ISquad : IObservable<DamageData>, IObservable<RaisePowerData>, IObservable<KillData>
{
    bool IsAlive { get; }
    IReadOnlyReactiveProperty<int> Amount { get; }
    bool CanTake(IDamage damage);
    void TakeDamage(IDamage damage);
    void Heal(int value);
}
