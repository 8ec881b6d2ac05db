using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Damage;

/// Hurts a squad for as long as a damage lasts, past all buffs. Several go on side by side.
public sealed class TemporaryDamageReceiver :
    IDamageReceiver<ITemporaryDamage>, IObservable<StartReceiveDamage>, IObservable<CompleteReceiveDamage>, IDisposable
{
    private readonly Subject<StartReceiveDamage> receiveDamage = new();
    private readonly Subject<CompleteReceiveDamage> completeReceiveDamage = new();
    private readonly CompositeDisposable compositeDisposable = [];

    public void TakeDamage(ISquad squad, ITemporaryDamage damage, ISourceDamage source)
    {
        Hurt(squad, damage).Forget();
        receiveDamage.OnNext(new StartReceiveDamage(damage));
    }

    public IDisposable Subscribe(IObserver<StartReceiveDamage> observer) => receiveDamage.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteReceiveDamage> observer) => completeReceiveDamage.Subscribe(observer);

    public void Dispose() => compositeDisposable.Dispose();

    private async Task Hurt(ISquad squad, ITemporaryDamage damage)
    {
        var end = new CancellationDisposable().Until(compositeDisposable);
        using var ticks = damage.Period <= 0 ? Disposable.Empty : GameTime.Every(damage.Period)
            .TakeWhile(_ => squad.CanTake(damage) && !damage.IsComplete)
            .Subscribe(_ => squad.TakeDamage(damage.GetDamage()));
        await GameTime.Delay(damage.Time, end.Token);
        completeReceiveDamage.OnNext(new CompleteReceiveDamage(damage));
    }
}
