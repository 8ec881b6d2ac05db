/*
 * Decides whether shop offers are available and keeps their purchase counts. A successful result
 * raises the count in the offer's saved parameters, and the consumable processor compares that
 * count with the offer's limit.
 */
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.Shops;

/// <summary>Counts the successful purchases of a shop offer.</summary>
public abstract class BaseOfferProcessor<T>(
    IOffersService offersService, IRewardsService rewardsService, IPricesService pricesService,
    IOfferParametersRepository parametersRepository)
    : OfferProcessorAbstract<T>(offersService, rewardsService, pricesService) where T : IOffer
{
    private const string Placement = "base_shop_offer_processor";

    private readonly IRewardsService rewardsService = rewardsService;

    /// <summary>
    /// Looks only at the rewards; the price plays no part here.
    /// </summary>
    public override bool IsAvailable(T offer) => rewardsService.CanReceive(offer.Rewards, Placement);

    protected int GetPurchasedCount(T offer) =>
        PurchasedCountShopOfferParameter.Find(parametersRepository.LoadParameters(offer.Id))?.Value ?? 0;

    /// <summary>
    /// Failed purchases leave the count alone. The first success adds a parameter with 1, the
    /// second raises it to 2, and the whole list is saved so that the other parameters are kept.
    /// </summary>
    protected override void OnReceiveResult(IOfferResult result)
    {
        if (result is not OfferResultSuccess) return;
        var parameters = parametersRepository.LoadParameters(result.Offer.Id);
        if (PurchasedCountShopOfferParameter.Find(parameters) is { } count) count.Value++;
        else parameters.Add(new PurchasedCountShopOfferParameter(1));
        parametersRepository.SaveParameters(result.Offer.Id, parameters);
    }
}

public sealed class ConsumableOfferProcessor(
    IOffersService offersService, IRewardsService rewardsService, IPricesService pricesService,
    IOfferParametersRepository parametersRepository)
    : BaseOfferProcessor<ConsumableShopOffer>(offersService, rewardsService, pricesService, parametersRepository)
{
    /// <summary>
    /// With a limit of 3, counts 0 to 2 are available and 3 is sold out. A config without a limit
    /// gives 0, so the offer is never available.
    /// </summary>
    public override bool IsAvailable(ConsumableShopOffer offer) =>
        GetPurchasedCount(offer) < offer.ConsumeAmount && base.IsAvailable(offer);
}

/// <summary>
/// Purchases are counted here too, but the count does not limit them.
/// </summary>
public sealed class NonConsumableOfferProcessor(
    IOffersService offersService, IRewardsService rewardsService, IPricesService pricesService,
    IOfferParametersRepository parametersRepository)
    : BaseOfferProcessor<NonConsumableShopOffer>(offersService, rewardsService, pricesService, parametersRepository);
