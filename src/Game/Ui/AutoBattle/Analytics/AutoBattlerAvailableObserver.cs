using System.Reactive;
using Skirmish.AutoBattle;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits when the mode opens, or at once if it is open.</summary>
public sealed class AutoBattlerAvailableObserver(IAutoBattlerService autoBattlerService) : IObservable<Unit>
{
    // The conditions copy the player's record, which is too slow for every frame.
    private const int FramesBetweenChecks = 60;

    public IDisposable Subscribe(IObserver<Unit> observer) => Frames.Every
        .Where(frame => frame % FramesBetweenChecks == 0)
        .Select(_ => autoBattlerService.IsInitialized && autoBattlerService.IsStarted)
        .DistinctUntilChanged()
        .Where(isStarted => isStarted)
        .Select(_ => Unit.Default)
        .Subscribe(observer);
}
