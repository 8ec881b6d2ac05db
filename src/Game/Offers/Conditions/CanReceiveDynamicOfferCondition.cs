/*
 * Asks the offers service, with the probe placement, whether the dynamic base offer of an activity
 * can be received.
 */
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Dynamic;

namespace Skirmish.Offers.Conditions;

public sealed class CanReceiveDynamicOfferCondition() : BaseActivityCondition("can_receive_dynamic_offer");

public sealed class CanReceiveDynamicOfferConditionProcessor(IOffersService offersService)
    : IActivityConditionProcessor<CanReceiveDynamicOfferCondition>
{
    /// <summary>
    /// A base offer that is not dynamic, null included, falls through to the second case and
    /// throws, so a misplaced condition is not mistaken for an unmet one.
    /// </summary>
    public bool Check(IActivity activity, CanReceiveDynamicOfferCondition condition) => activity switch
    {
        IOfferActivity { BaseOffer: IDynamicOffer offer } => offersService.CanReceive(offer, IOffersService.PROBE_PLACEMENT),
        IOfferActivity other => throw new ArgumentException($"Wrong offer type: {other.BaseOffer}"),
        _ => throw new ArgumentException($"Wrong activity type: {activity}"),
    };
}
