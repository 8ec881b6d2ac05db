using System.Reactive.Subjects;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Power;

/// <summary>Loses one member per point of damage.</summary>
public class Squad(int amount) : ISquad
{
    private readonly ReactiveProperty<int> amount = new(amount);
    private readonly Subject<DamageData> takenDamage = new();
    private readonly Subject<RaisePowerData> raisePower = new();
    private readonly Subject<KillData> kill = new();

    public int MaxPower { get; private set; } = amount;
    public IReadOnlyReactiveProperty<int> Amount => amount;
    public bool IsAlive => amount.Value > 0;

    /// <param name="memberHealth">Null if every point of damage kills a member.</param>
    public static Squad Create(int amount, float? memberHealth) =>
        memberHealth is { } health ? new HealthSquad(amount, health) : new Squad(amount);

    /// <summary>Starts anew, with the subscribers kept. Returns false if the members need another kind of squad.</summary>
    public virtual bool TryReset(int power, float? memberHealth)
    {
        if (memberHealth != null) return false;
        Reset(power);
        return true;
    }

    public bool CanTake(IDamage damage) => IsAlive;

    public virtual void TakeDamage(IDamage damage)
    {
        RemoveMembers(damage, CountLosses(damage));
        if (!IsAlive) kill.OnNext(new KillData());
    }

    public void Heal(int value)
    {
        amount.Value += value;
        raisePower.OnNext(new RaisePowerData(value));
    }

    public IDisposable Subscribe(IObserver<DamageData> observer) => takenDamage.Subscribe(observer);
    public IDisposable Subscribe(IObserver<RaisePowerData> observer) => raisePower.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => kill.Subscribe(observer);

    protected void Reset(int power) => MaxPower = amount.Value = power;

    /// <summary>Returns the number of members that the damage kills.</summary>
    protected virtual int CountLosses(IDamage damage) => (int)damage.Value;

    protected void RemoveMembers(IDamage damage, int members)
    {
        amount.Value -= members;
        takenDamage.OnNext(new DamageData(-members, damage));
    }
}
