/*
 * One reward column of a running pass, joining its configured rewards, its price and the player's
 * saved state. Ownership and claim flags are read from the repositories on each call, so nothing
 * here has to be refreshed when they change. Buying goes through the offers service, while
 * granting a level's rewards and recording the claim are separate calls that the caller must
 * combine.
 */
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;

namespace Skirmish.Events.Passes.Columns;

public sealed class BattlePassRewardColumn(
    string battlePassId, string id, BattlePassRewardsStorage rewardsStorage, IBattlePassRewardsStatusRepository statusRepository,
    IBattlePassAvailableColumnsRepository availableColumnsRepository, IPrice price, IPricesService pricesService,
    IRewardsService rewardsService, IOffersService offersService) : IBattlePassRewardColumn
{
    private readonly Subject<BattlePassColumnPurchasedEventData> purchased = new();

    public string Id => id;
    public IPrice Price => price;
    public int MaxLevel => rewardsStorage.GetCountRewards(id);

    /// <summary>
    /// The offer's reward is the column itself, so a payment that completes after Purchase has
    /// returned can still grant ownership through the processor for that reward.
    /// </summary>
    private CommonOffer Offer => new(id, price, new BattlePassColumnReward(battlePassId, id));

    public IDisposable Subscribe(IObserver<BattlePassColumnPurchasedEventData> observer) => purchased.Subscribe(observer);

    public bool CanBuy() => offersService.CanReceive(Offer, "");

    public bool IsBought() => availableColumnsRepository.LoadAvailableColumns().Contains(id);

    public string GetPriceString() => pricesService.GetPriceString(price);

    public async Task<IOfferResult> Purchase(string placement)
    {
        var result = await offersService.ReceiveAsync(Offer, placement);
        // Only a success records ownership here; a pending payment leaves the column unowned for
        // now.
        if (result is OfferResultSuccess) availableColumnsRepository.AddColumns(id);
        purchased.OnNext(new BattlePassColumnPurchasedEventData(id));
        return result;
    }

    public bool IsRewardClaimed(int level, int rewardIndex) =>
        statusRepository.LoadRewardsStatus().GetIsClaimed(id, level, rewardIndex);

    public void SetRewardClaimed(int level, int rewardIndex)
    {
        // The status covers more than this column, so it is loaded, changed in one place and saved
        // as a whole.
        var status = statusRepository.LoadRewardsStatus();
        status.SetIsClaimed(id, level, rewardIndex);
        statusRepository.SaveRewardsStatus(status);
    }

    /// <summary>
    /// The result can be shorter than GetRewards, as it holds only what was actually received.
    /// </summary>
    public IReadOnlyList<IReward> ClaimRewards(int level, string placement, string tag) =>
        [.. rewardsService.Receive(GetRewards(level), placement, new AnalyticsTagParameter(tag, false)).GetReceivedRewards()];

    public IReward[] GetRewards(int level) => rewardsStorage.GetRewards(level, id);
}
