using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// <summary>Applies damage over time, bypassing absorbing buffs. Several instances of damage run independently.</summary>
public sealed class TemporaryDamageReceiver :
    IDamageReceiver<ITemporaryDamage>, IObservable<StartReceiveDamage>, IObservable<CompleteReceiveDamage>, IDisposable
{
    private readonly Subject<StartReceiveDamage> receiveDamage = new();
    private readonly Subject<CompleteReceiveDamage> completeReceiveDamage = new();
    private readonly CompositeDisposable compositeDisposable = [];

    public void TakeDamage(ISquad squad, ITemporaryDamage damage, ISourceDamage source)
    {
        ApplyOverTime(squad, damage).Forget();
        receiveDamage.OnNext(new StartReceiveDamage(damage));
    }

    public IDisposable Subscribe(IObserver<StartReceiveDamage> observer) => receiveDamage.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteReceiveDamage> observer) => completeReceiveDamage.Subscribe(observer);

    public void Dispose() => compositeDisposable.Dispose();

    private async Task ApplyOverTime(ISquad squad, ITemporaryDamage damage)
    {
        var cancellation = new CancellationDisposable().AddTo(compositeDisposable);
        using var ticks = damage.Period <= 0 ? Disposable.Empty : GameTime.Every(damage.Period)
            .TakeWhile(_ => squad.CanTake(damage) && !damage.IsComplete)
            .Subscribe(_ => squad.TakeDamage(damage.GetDamage()));
        await GameTime.Delay(damage.Time, cancellation.Token);
        completeReceiveDamage.OnNext(new CompleteReceiveDamage(damage));
    }
}
