using Skirmish.Economy.Presentation;
using Skirmish.Events.Progress;

namespace Skirmish.Events.Passes.Points;

/// <summary>An opened chest gives as many points as it is worth in diamonds.</summary>
public sealed class BattlePassChestOpenObserverWrapper(
    OpenChestProgressConfig config, IObservable<int> openedChests, IProfitUtil profitUtil)
    : ProgressObservable("Progress.BattlePassChestOpen")
{
    private int Worth => profitUtil.ConvertProductToDiamond(config.ChestId ?? "");

    protected override IObservable<int> CreateSteps() => openedChests.Where(_ => Worth > 0).Select(count => count * Worth);
}
