using System.Reactive.Subjects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// <summary>
/// Applies damage over time, bypassing absorbing buffs. Several instances of damage run independently. It can be used again
/// after its disposal.
/// </summary>
public sealed class TemporaryDamageReceiver :
    IDamageReceiver<ITemporaryDamage>, IObservable<StartReceiveDamage>, IObservable<CompleteReceiveDamage>, IDisposable
{
    private readonly Subject<StartReceiveDamage> receiveDamage = new();
    private readonly Subject<CompleteReceiveDamage> completeReceiveDamage = new();
    private readonly List<ActiveDamage> active = [];
    private IDisposable? updates;

    public void TakeDamage(ISquad squad, ITemporaryDamage damage, ISourceDamage source)
    {
        active.Add(new ActiveDamage(squad, damage));
        updates ??= Frames.Every.Subscribe(_ => Update());
        receiveDamage.OnNext(new StartReceiveDamage(damage));
    }

    public IDisposable Subscribe(IObserver<StartReceiveDamage> observer) => receiveDamage.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteReceiveDamage> observer) => completeReceiveDamage.Subscribe(observer);

    public void Dispose()
    {
        active.Clear();
        updates?.Dispose();
        updates = null;
    }

    private void Update()
    {
        // A tick can kill the squad, which disposes this receiver and empties the list.
        for (var i = 0; i < active.Count; i++)
        {
            var entry = active[i];
            if (entry.Update()) continue;
            active.RemoveAt(i--);
            completeReceiveDamage.OnNext(new CompleteReceiveDamage(entry.Damage));
        }
    }

    private sealed class ActiveDamage(ISquad squad, ITemporaryDamage damage)
    {
        private readonly double startTime = GameTime.Now;
        private int ticks;

        public ITemporaryDamage Damage => damage;

        /// <summary>Applies the ticks that are due. Returns false once the damage has expired.</summary>
        public bool Update()
        {
            var elapsed = GameTime.Now - startTime + Clock.Epsilon;
            if (elapsed >= damage.Time) return false;
            while (damage.Period > 0 && elapsed >= (ticks + 1.0) * damage.Period && squad.CanTake(damage) && !damage.IsComplete)
            {
                ticks++;
                squad.TakeDamage(damage.GetDamage());
            }
            return true;
        }
    }
}
