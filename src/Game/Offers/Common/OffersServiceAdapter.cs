/*
 * Mirrors the active offer activities in Actives and links purchases to them. The constructor
 * copies those already active, then follows the activated and deactivated events. Buy goes to the
 * offers service, whose results come back through OnOfferResultReceived; a success deactivates the
 * matching activity before BuyResult is raised.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Framework;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Common;

public sealed class OffersServiceAdapter : IOffersServiceAdapter
{
    private readonly IOffersService offersService;
    private readonly IActivitiesServiceExtended activitiesService;
    private readonly IOffersAnalytics analytics;

    public OffersServiceAdapter(
        IOffersService offersService, IActivitiesServiceExtended activitiesService, IOffersAnalytics analytics)
    {
        this.offersService = offersService;
        this.activitiesService = activitiesService;
        this.analytics = analytics;
        foreach (var activity in activitiesService.ActiveActivities.Values.OfType<IOfferActivity>())
            Actives[activity.Id] = activity;

        offersService.ReceiveResult += OnOfferResultReceived;
        activitiesService.ActivityActivated += AddActiveActivity;
        activitiesService.ActivityDeactivated += RemoveInactiveActivity;
    }

    public event Action<IOfferResult>? BuyResult;

    public ReactiveDictionary<string, IOfferActivity> Actives { get; } = new();

    /// <summary>
    /// The analytics tag follows the caller's parameters and is marked as an in-app purchase only
    /// for an InAppPrice.
    /// </summary>
    public void Buy(IOffer offer, string placement, params IParameter[] parameters) => offersService.Receive(
        offer!, placement, [.. parameters, new AnalyticsTagParameter(placement, isIap: offer?.Price is InAppPrice)]);

    public void Buy(IOfferActivity activity, string placement, params IParameter[] parameters) =>
        Buy(activity.Offer, placement, parameters);

    private void OnOfferResultReceived(IOfferResult result)
    {
        // Runs guarded, so that an error during deactivation does not keep BuyResult from being
        // raised.
        if (result is OfferResultSuccess && TryGetActivityOffer(result.Offer) is { } activity)
            Host.Current.Log.RunGuarded(() => DeactivateActivity(activity));
        BuyResult.InvokeIsolated(result);
    }

    /// <summary>
    /// Compares ids with the base offer, not the concrete one. The first match is taken, and
    /// activities marked IOfferManualDeactivate are passed over.
    /// </summary>
    private IOfferActivity? TryGetActivityOffer(IOffer offer) =>
        Actives.Values.FirstOrDefault(activity => activity.BaseOffer?.Id == offer.Id && activity is not IOfferManualDeactivate);

    private void DeactivateActivity(IOfferActivity activity)
    {
        // An activity that the service no longer lists as active is neither deactivated again nor
        // reported to analytics.
        if (!activitiesService.ActiveActivities.ContainsKey(activity.Id)) return;

        activitiesService.ForceDeactivate(activity);
        analytics.TrackOfferUnavailable(activity.Offer.Id);
    }

    private void AddActiveActivity(IActivity activity)
    {
        if (activity is not IOfferActivity offerActivity) return;

        // Set through the indexer, so a repeated activation replaces the entry instead of failing
        // on a duplicate id.
        Actives[activity.Id] = offerActivity;
        analytics.TrackOfferAvailable(offerActivity.Offer.Id, 0);
    }

    private void RemoveInactiveActivity(IActivity activity)
    {
        if (activity is IOfferActivity) Actives.Remove(activity.Id);
    }
}
