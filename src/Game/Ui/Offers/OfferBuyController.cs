/*
 * Listens for opened screens and answers the purchase requests of those that are an IOfferLayout.
 * OpenLayout subscribes to a layout until it is destroyed, and BuyOffer carries a request through
 * the offers service, analytics and the rewards screen. The layout then gets Bought, or
 * RefreshAfterPurchaseFail if there was no success. The purchases set holds the requests in
 * progress: it stops duplicates and backs IsBuying, which MetaActivityController waits on before
 * it shows the next popup.
 */
using System.Reactive.Disposables;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Common;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Offers;

/// <summary>Runs the purchases that any opened <see cref="IOfferLayout"/> requests, and shows their rewards.</summary>
public sealed class OfferBuyController : IDisposable
{
    private readonly UiController uiController;
    private readonly IOffersServiceAdapter offersService;
    private readonly IOffersAnalytics analytics;
    private readonly IDatetimeService datetimeService;
    private readonly Db db;
    /// <summary>
    /// Layouts that already have a subscription, so that opening the same instance again does not
    /// add a second one.
    /// </summary>
    private readonly HashSet<BaseLayout> subscribedLayouts = [];
    /// <summary>
    /// The key is the pair, so one screen can buy two different offers at the same time, but not
    /// the same offer twice.
    /// </summary>
    private readonly HashSet<(IOfferLayout Layout, string OfferId)> purchases = [];
    private readonly CompositeDisposable compositeDisposable = [];

    public OfferBuyController(
        UiController uiController, IOffersServiceAdapter offersService, IOffersAnalytics analytics,
        IDatetimeService datetimeService, Db db)
    {
        this.uiController = uiController;
        this.offersService = offersService;
        this.db = db;
        this.analytics = analytics;
        this.datetimeService = datetimeService;
        // Comes last, because OpenLayout uses fields that are set above.
        uiController.Subscribe<BaseLayout>(OpenLayout).AddTo(compositeDisposable);
    }

    /// <summary>True until every purchase has failed or its rewards screen has closed.</summary>
    public bool IsBuying => purchases.Count > 0;

    public void Dispose() => compositeDisposable.Dispose();

    private void OpenLayout(BaseLayout layout)
    {
        if (layout is not IOfferLayout offerLayout || !subscribedLayouts.Add(layout)) return;
        var requests = offerLayout.Subscribe(request => BuyOffer(request, offerLayout).Forget()).AddTo(compositeDisposable);
        // Runs when the layout is destroyed. Removing the subscription from the composite also
        // disposes it, and neither collection keeps a reference to the dead layout.
        Disposable.Create(() =>
        {
            subscribedLayouts.Remove(layout);
            compositeDisposable.Remove(requests);
        }).UntilDestroyed(layout);
    }

    private async Task BuyOffer(BaseBuyingOfferData request, IOfferLayout layout)
    {
        var activity = (request as BuyingActivityOfferData)?.Activity;
        // A request without an activity must be a BuyingOfferData, or the cast throws.
        var offer = activity?.Offer ?? ((BuyingOfferData)request).Offer;
        // Ignores the second click of a double click.
        if (!purchases.Add((layout, offer.Id))) return;
        try
        {
            var remainingTime = activity?.RemainingTime(datetimeService) ?? 0;
            // Not awaited yet: Buy starts the purchase, the attempt is tracked, and only then is
            // the outcome awaited.
            var purchase = Buy(request, offer, activity);
            analytics.TrackOfferPurchaseAttempt(offer.Id, request.Placement, remainingTime);
            // Null, which Buy returns after an exception, and any result other than a success both
            // take the failure path.
            if (await purchase is not OfferResultSuccess result)
            {
                // The screen may have been destroyed while the purchase was pending; analytics are
                // tracked either way.
                if (IsAlive(layout)) layout.RefreshAfterPurchaseFail();
                analytics.TrackOfferPurchaseFailed(offer.Id, request.Placement, remainingTime);
                return;
            }
            analytics.TrackOfferPurchaseSuccess(offer.Id, request.Placement, remainingTime);
            db.SyncUser();
            try { await ShowRewards(result); }
            finally
            {
                // In a finally block because the purchase has already succeeded: the screen must
                // hear of it even if the rewards screen throws.
                if (IsAlive(layout)) layout.Bought(offer.ToBoughtData());
            }
        }
        finally { purchases.Remove((layout, offer.Id)); }
    }

    /// <summary>Returns null after an exception, so that the screen always gets an answer.</summary>
    private async Task<IOfferResult?> Buy(BaseBuyingOfferData request, IOffer offer, IOfferActivity? activity)
    {
        // The service gets the tag built from placement and offer id, while the parameters below
        // carry the plain placement.
        var placement = Constants.TagConstants.GetTag(request.Placement, offer.Id);
        IParameter[] parameters =
        [
            new OfferInfoParameter(offer.Id, request.IsForceOpen, request.Placement),
            new CurrencyIncomeAnalyticsParameter((IncomeSource)offer.Price.GetIncomeSource()),
            new CurrencyOutcomeAnalyticsParameter(offer.Id),
        ];
        try
        {
            return await (activity != null
                ? offersService.BuyAsync(activity, placement, parameters)
                : offersService.BuyAsync(offer, placement, parameters));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Host.Current.Log.Exception(error, $"The purchase of the offer {offer.Id} failed");
            return null;
        }
    }

    private async Task ShowRewards(OfferResultSuccess result)
    {
        // Rewards that are not an IClientReward are left out of the screen.
        var data = new RewardsData(
            uiController.CommonUiData.UnitViewsStorage, [.. result.GetReceivedRewards().OfType<IClientReward>()],
            isSimpleView: false, additionalRewardsData: null);
        // Waits for the screen to close, which keeps IsBuying true until then. If no screen was
        // loaded, the method ends at once.
        if (await uiController.LoadLayoutAsync<RewardsLayout, RewardsData>(data) is { } screen) await screen.CloseToTask();
    }

    /// <summary>
    /// The cast holds because OpenLayout passes on only layouts that came in as a BaseLayout.
    /// </summary>
    private static bool IsAlive(IOfferLayout layout) => ((BaseLayout)layout).IsAlive();
}
