/*
 * Turns an offer purchase into a payment and the payment into rewards. Receive sends the offer, a
 * new transaction id and the placement along with the payment as a parameter. When the prices
 * service raises a result, OnPurchaseResult reads that parameter back, or looks for a catalogue
 * offer with the same price, and then reports the failed payment or grants the rewards. Outcomes
 * leave through Report, which raises ReceiveResult, possibly long after Receive has returned.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.LiveOps.Offers;

/// <summary>
/// The purchase flow of one offer type: pays the price, recognises the result by its <see cref="OfferTransactionParameter"/> and
/// grants the rewards. It keeps no state per purchase.
/// </summary>
public abstract class OfferProcessorAbstract<T> : IOfferProcessor<T> where T : IOffer
{
    private const string RewardsFailedMessage = "Failed to receive rewards.";
    private const int RewardsFailedReason = -1;

    private readonly IOffersService offersService;
    private readonly IRewardsService rewardsService;
    private readonly IPricesService pricesService;

    protected OfferProcessorAbstract(IOffersService offersService, IRewardsService rewardsService, IPricesService pricesService)
    {
        this.offersService = offersService;
        this.rewardsService = rewardsService;
        this.pricesService = pricesService;
        // Stays subscribed until Dispose, because a result can arrive without any call to Receive,
        // for example after a restart.
        pricesService.PurchaseResult += OnPurchaseResult;
    }

    public event Action<IOfferResult>? ReceiveResult;

    public abstract bool IsAvailable(T offer);

    public virtual bool CanReceive(T offer, string placement, params IParameter[] parameters) =>
        pricesService.CanPurchase(offer.Price, placement, parameters)
        && rewardsService.CanReceive(offer.Rewards, placement, parameters);

    public virtual void Receive(T offer, string placement, params IParameter[] parameters)
    {
        // Runs before the checks, so subclasses also hear of attempts that are then refused.
        OnReceiveAttempt(offer, placement);
        // Both checks come before the payment, because a price already paid is not rolled back
        // when its rewards fail.
        if (!HasAllRewardProcessors(offer) || GrantsNothing(offer, placement, parameters))
        {
            Report(new OfferResultFail(offer, placement, RewardsFailedMessage, RewardsFailedReason));
            return;
        }
        // A new id for each call keeps two purchases of the same offer apart.
        var transactionId = Guid.NewGuid().ToString();
        var transaction = new OfferTransactionParameter(offer, transactionId, placement);
        // The price result returns these parameters, and the added transaction is how
        // OnPurchaseResult finds the offer again.
        pricesService.Purchase(offer.Price, placement, transactionId, [.. parameters, transaction]);
    }

    public virtual void Dispose() => pricesService.PurchaseResult -= OnPurchaseResult;

    /// <summary>Called for every price result in the game, whoever started the payment.</summary>
    protected virtual void OnPurchaseResult(IPriceResult priceResult)
    {
        // A transaction whose offer is null counts as missing and takes the fallback path.
        if (!priceResult.Parameters.TryGetParameter(out OfferTransactionParameter transaction) || transaction.Offer == null)
        {
            // Only the store delivers results without their offer: restores and interrupted purchases, perhaps of a damaged save.
            if (priceResult.Price is not InAppPrice || FindFallbackOffer(priceResult) is not { } fallback) return;
            transaction = new OfferTransactionParameter(fallback, priceResult.TransactionId, priceResult.Placement);
        }
        // Each offer processor hears the same result, so only an exact type match may continue.
        // With "is T", a processor for a base type would also grant the offers of a derived type.
        if (transaction.Offer.GetType() != typeof(T)) return;

        // Any result that is not a PriceResultFail counts as paid.
        Report(priceResult is PriceResultFail fail
            ? new OfferResultFailPrice(transaction.Offer, transaction.Placement, fail, fail.Message, fail.Reason)
            : ReceiveRewards(transaction.Offer, transaction.Placement, priceResult));
    }

    protected virtual void OnReceiveResult(IOfferResult result)
    {
    }

    protected virtual void OnReceiveAttempt(T offer, string placement)
    {
    }

    private void Report(IOfferResult result)
    {
        // The subclass hook runs before the event, so its work is done when subscribers are told.
        Host.Current.Log.RunGuarded(() => OnReceiveResult(result));
        ReceiveResult?.Invoke(result);
    }

    private bool HasAllRewardProcessors(T offer)
    {
        // Only looks the processors up and grants nothing. An ArgumentException, which includes
        // ArgumentNullException, is logged and refuses the purchase; other exceptions reach the
        // caller.
        try
        {
            foreach (var reward in offer.Rewards) rewardsService.GetProcessor(reward);
            return true;
        }
        catch (ArgumentException error)
        {
            DevLog.LogException(new InvalidOperationException($"Offer {offer.Id} has a reward that cannot be granted.", error));
            return false;
        }
    }

    /// <summary>
    /// One receivable reward is enough to go on: with rewards A and B, of which only B can be
    /// received, the payment starts. If neither can, a paid offer is refused, but a free one
    /// continues. An offer with an empty reward list also passes.
    /// </summary>
    private bool GrantsNothing(T offer, string placement, IParameter[] parameters) =>
        offer.Price is not FreePrice && offer.Rewards.Any()
        && !offer.Rewards.Any(reward => rewardsService.CanReceive(reward, placement, parameters));

    private IOffer? FindFallbackOffer(IPriceResult result)
    {
        // Takes the first catalogue offer of exactly type T with an equal price, so offers of one
        // type that share a price cannot be told apart here.
        var offer = offersService.Offers.Values
            .FirstOrDefault(candidate => candidate?.GetType() == typeof(T) && result.Price.Equals(candidate.Price));
        var details = $"Price = {result.Price}, transaction = {result.TransactionId}, placement = {result.Placement}";
        if (offer != null) DevLog.Log(IOffersService.TAG, $"Using rewards from fallback offer: {offer.Id}. {details}.");
        else if (offersService.Config.LogExceptionIfOfferNotFound)
            DevLog.LogException(new KeyNotFoundException($"Offer not found. {details}"));
        return offer;
    }

    private IOfferResult ReceiveRewards(IOffer offer, string placement, IPriceResult priceResult)
    {
        IEnumerable<IReward> rewards = offer.Rewards;
        // Only a restore is filtered, and by exact type: if the list holds just type A, an offer
        // with rewards A and B grants A.
        if (placement == IOffersService.RESTORE_PLACEMENT && offersService.Config.RestorableRewards is { Length: > 0 } restorable)
            rewards = rewards.Where(reward => restorable.Any(type => type.Value == reward?.GetType()));

        var results = rewardsService.Receive(rewards, placement, priceResult.Parameters);
        // One failure decides the outcome: success, fail, success gives OfferResultFailRewards,
        // which carries all three results so that a listener can see what was granted.
        return results.Any(result => result is RewardResultFail)
            ? new OfferResultFailRewards(offer, placement, results, RewardsFailedMessage, RewardsFailedReason)
            : new OfferResultSuccess(offer, placement, priceResult, results);
    }
}
