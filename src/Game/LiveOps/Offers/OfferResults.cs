using Skirmish.Data;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.LiveOps.Offers;

public interface IOfferResult
{
    IOffer Offer { get; }

    /// <summary>Where the purchase started.</summary>
    string Placement { get; }
}

/// <summary>The price was paid and every reward was granted.</summary>
public record OfferResultSuccess(
    IOffer Offer, string Placement, IPriceResult PriceResult, IEnumerable<IRewardResult> RewardResults) : IOfferResult;

public record OfferResultFail(IOffer Offer, string Placement, string Message, int Reason) : IOfferResult;

/// <summary>The payment failed, so nothing was granted.</summary>
public record OfferResultFailPrice(IOffer Offer, string Placement, IPriceResult PriceResult, string Message, int Reason)
    : OfferResultFail(Offer, Placement, Message, Reason);

/// <summary>The price was paid, but at least one reward failed. Nothing is rolled back.</summary>
public record OfferResultFailRewards(
    IOffer Offer, string Placement, IEnumerable<IRewardResult> RewardResults, string Message, int Reason)
    : OfferResultFail(Offer, Placement, Message, Reason);
