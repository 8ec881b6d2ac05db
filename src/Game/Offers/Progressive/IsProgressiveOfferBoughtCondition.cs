/*
 * Lets an activity condition hold once every step of the progressive offer chain it is checked for
 * is bought, asking the progressive offers service about each offer.
 */
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;

namespace Skirmish.Offers.Progressive;

public sealed class IsProgressiveOfferBoughtCondition()
    : BaseActivityCondition("is_progressive_offer_bought"), IUserConditionUpdater;

public sealed class IsProgressiveOfferBoughtConditionProcessor(IProgressiveOffersService service)
    : IActivityConditionProcessor<IsProgressiveOfferBoughtCondition>
{
    /// <summary>
    /// Another kind of activity gives false, but a chain with offers that is missing from the
    /// service's All throws.
    /// </summary>
    public bool Check(IActivity activity, IsProgressiveOfferBoughtCondition condition) =>
        activity is IProgressiveOfferActivity chain
        && chain.ProgressiveOffer.Offers.All(offer => service.IsBought(chain.Id, offer));
}
