using System.Reactive;
using Skirmish.AutoBattle;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits when the mode opens, or at once if it is open.</summary>
public sealed class AutoBattlerAvailableObserver(IAutoBattlerService autoBattlerService) : IObservable<Unit>
{
    public IDisposable Subscribe(IObserver<Unit> observer) => Frames.Every
        .Select(_ => autoBattlerService.IsInitialized && autoBattlerService.IsStarted)
        .DistinctUntilChanged()
        .Where(isStarted => isStarted)
        .Select(_ => Unit.Default)
        .Subscribe(observer);
}
