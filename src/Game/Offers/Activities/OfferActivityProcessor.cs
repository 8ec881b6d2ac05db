/*
 * Switches an offer activity on and off by writing its parameters: Activate fixes the concrete
 * offer and the start time, Deactivate the end time. CanActivate and Activate both require that
 * the activation conditions hold and the base offer can be received.
 */
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Dynamic;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Activities;

public sealed class OfferActivityProcessor(
    IConditionsService conditionsService, IOffersService offersService, IDatetimeService datetimeService)
    : IActivityProcessor<OfferActivity>
{
    /// <summary>
    /// The receivability check comes first, so the conditions are evaluated even for an active
    /// activity that then fails for not being refreshable.
    /// </summary>
    public bool CanActivate(OfferActivity activity) =>
        IsReceivable(activity) && (!activity.IsActive() || activity.GetParameter<IsRefreshableParameter>() is { Value: true });

    public bool CanDeactivate(OfferActivity activity) => conditionsService.CheckAll(activity.DeactivateConditions);

    public void Activate(OfferActivity activity)
    {
        // Checked again here, but whether the activity is already active is tested in CanActivate
        // alone.
        if (!IsReceivable(activity)) throw new InvalidOperationException($"Can't receive offer activity {activity.Id}");

        // Resolved first, so that a failed lookup does not leave the activity active without an offer.
        var offer = offersService.GetConcreteOffer(activity.BaseOffer);
        activity.SetParameter(new ActiveParameter(true));
        activity.SetParameter(new OfferParameter(offer));
        activity.SetParameter(new StartTimeParameter(datetimeService.Now.ToTimestamp()));
        // Drops the end time of an earlier run.
        activity.RemoveParameter<EndTimeParameter>();
    }

    public void Deactivate(OfferActivity activity)
    {
        // The result is unused, but stateful conditions record the check.
        CanDeactivate(activity);
        // OfferParameter is kept, so Offer can still be read after deactivation.
        activity.SetParameter(new ActiveParameter(false));
        activity.SetParameter(new EndTimeParameter(datetimeService.Now.ToTimestamp()));
    }

    // Both checks always run, because conditions can have side effects.
    private bool IsReceivable(OfferActivity activity) => conditionsService.CheckAll(activity.ActivateConditions)
        & offersService.CanReceive(activity.BaseOffer, IOffersService.PROBE_PLACEMENT);
}
