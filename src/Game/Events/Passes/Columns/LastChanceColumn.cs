using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;

namespace Skirmish.Events.Passes.Columns;

/// <summary>A paid column of an ended pass. Buying it grants all its rewards at once and changes no stored pass data.</summary>
/// <param name="rewards">By level.</param>
/// <param name="dependentColumn">The column that must be bought first.</param>
public sealed class LastChanceColumn(
    string id, IPrice price, int maxLevel, int countFreeLevels, bool isBought, IReadOnlyList<IReadOnlyList<IReward>> rewards,
    IRewardsService rewardsService, IOffersService offersService, IBattlePassRewardColumn? dependentColumn)
    : IBattlePassRewardColumn
{
    /// <summary>The offer id for analytics; the argument is the column id.</summary>
    public const string ANALYTICS_ID_FORMAT = "bp_last_chance_{0}";

    public string Id => id;
    public IPrice Price => price;
    public int MaxLevel => maxLevel;

    /// <summary>How many levels beyond the reached one the offer includes.</summary>
    public int CountFreeLevels => countFreeLevels;

    /// <summary>Never emits.</summary>
    public IDisposable Subscribe(IObserver<BattlePassColumnPurchasedEventData> observer) => Disposable.Empty;

    public bool CanBuy() => !isBought && (dependentColumn?.IsBought() ?? true);

    public bool IsBought() => isBought;

    public async Task<IOfferResult> Purchase(string placement)
    {
        // An avatar from an earlier turn would fail the offer after its payment.
        IReward[] grantable = [.. GetAllRewards().OnlyGrantable(rewardsService)];
        var result = await offersService.ReceiveAsync(new CommonOffer(id, price, grantable), placement);
        isBought |= result is OfferResultSuccess;
        return result;
    }

    /// <summary>A store payment can arrive long after <see cref="Purchase"/> has reported it as pending.</summary>
    internal void OnOfferReceived(IOfferResult result) => isBought |= result is OfferResultSuccess && result.Offer.Id == id
        && !result.Offer.Rewards.OfType<BattlePassColumnReward>().Any();

    public bool IsRewardClaimed(int level, int rewardIndex) => false;

    public IReadOnlyList<IReward> ClaimRewards(int level, string placement, string tag) =>
        [.. rewardsService.Receive(GetRewards(level), placement, new AnalyticsTagParameter(tag, true)).GetReceivedRewards()];

    public IReward[] GetRewards(int level) => level < rewards.Count ? [.. rewards[level]] : [];

    public IEnumerable<IClientReward> GetAllRewards() => this.GetMergedRewards(maxLevel);
}
