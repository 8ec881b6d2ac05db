/*
 * Handles plain offers, which are available at any time, and converts their rewards before the
 * base class receives them.
 */
using Skirmish.Economy.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.Common;

public sealed class CommonOfferProcessor(
    IOffersService offersService, IRewardsService rewardsService, IPricesService pricesService,
        IRewardsConverter rewardsConverter)
    : OfferProcessorAbstract<CommonOffer>(offersService, rewardsService, pricesService)
{
    public override bool IsAvailable(CommonOffer offer) => true;

    /// <summary>
    /// The copy keeps the id and so equals the offer passed in, which is how BuyAsync matches a
    /// result.
    /// </summary>
    public override void Receive(CommonOffer offer, string placement, params IParameter[] parameters) =>
        base.Receive(offer with { Rewards = [.. rewardsConverter.Convert(offer.Rewards)] }, placement, parameters);
}
