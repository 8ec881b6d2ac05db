using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Screens.Extensions;

namespace Skirmish.Ui.Rewards;

/// <param name="Placement">The placement under which the rewards are granted.</param>
/// <param name="FromTransform">Where the rewards' icons start their flight to the counters.</param>
public sealed record AdvertisingBuyRewardData(string Placement, IReadOnlyList<IReward> Rewards, RectTransform? FromTransform);

/// <summary>
/// Grants rewards for one rewarded ad. The stream ends after the outcome, with an error if it failed. Subscribe again for another
/// try.
/// </summary>
public sealed class AdvertisingBuyRewardCommand : IReactiveCommand<AdvertisingBuyRewardData>, IDisposable
{
    private readonly string placement;
    private readonly IPricesService pricesService;
    private readonly IRewardsService rewardsService;
    private readonly AdsPrice price = new(1, placement: null);
    private readonly ReactiveProperty<bool> canExecute = new(false);
    private readonly IDisposable availabilityCheck;
    private Subject<AdvertisingBuyRewardData> outcome = new();

    public AdvertisingBuyRewardCommand(string placement, IPricesService pricesService, IRewardsService rewardsService)
    {
        this.placement = placement;
        this.pricesService = pricesService;
        this.rewardsService = rewardsService;
        availabilityCheck = GameTime.Every(1).Subscribe(_ => canExecute.Value = pricesService.CanPurchase(price, placement));
    }

    /// <summary>Updated every second. <see cref="Execute"/> does not depend on it.</summary>
    public IReadOnlyReactiveProperty<bool> CanExecute => canExecute;

    public bool Execute(AdvertisingBuyRewardData argument)
    {
        Purchase(argument).Forget();
        return true;
    }

    public IDisposable Subscribe(IObserver<AdvertisingBuyRewardData> observer) => outcome.Subscribe(observer);

    public void Dispose() => availabilityCheck.Dispose();

    private async Task Purchase(AdvertisingBuyRewardData data)
    {
        if (await pricesService.PurchaseAsync(price, placement) is not PriceResultSuccess)
        {
            var failed = outcome;
            outcome = new Subject<AdvertisingBuyRewardData>();
            failed.OnError(new InvalidOperationException("Failed to purchase"));
            return;
        }
        rewardsService.Receive(data.Rewards, data.Placement, new CurrencyIncomeAnalyticsParameter(IncomeSource.ad));
        data.Rewards.FlyToCounters(data.FromTransform);
        outcome.OnNext(data);
        outcome.OnCompleted();
    }
}
