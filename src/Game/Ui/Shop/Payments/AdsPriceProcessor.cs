/*
 * Lets the player pay a price by watching a rewarded ad. PurchaseAsync covers the screen with an
 * overlay, checks that an ad is available, shows it and turns the outcome into a success, a
 * no-connection result or a failure. It only returns that result: PurchaseResult is raised when
 * OnPurchaseResult is called.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data.Prices;
using Skirmish.Economy.Prices;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Prices;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Shop.Payments;

public sealed class AdsPriceProcessor(IAdsService adsService, INavigation navigation) : IPriceProcessorAsync<AdsPrice>
{
    private const string RewardedPrefix = "ad_rewarded";

    public event Action<IPriceResult>? PurchaseResult;

    /// <summary>
    /// The price's own placement wins and is used unchanged. Otherwise the caller's placement gets
    /// the prefix unless it already starts with it: "shop" becomes "ad_rewarded_shop", and
    /// "ad_rewarded_shop" stays as it is. The availability check and the ad itself must both use
    /// this method, so that they refer to the same placement.
    /// </summary>
    public static string GetSafePlacement(AdsPrice price, string placement)
    {
        if (!string.IsNullOrWhiteSpace(price.Placement)) return price.Placement;
        return placement.StartsWith(RewardedPrefix, StringComparison.Ordinal) ? placement : $"{RewardedPrefix}_{placement}";
    }

    public bool CanPurchase(AdsPrice price, string placement, params IParameter[] parameters) =>
        adsService.IsRewardedAvailable(GetSafePlacement(price, placement));

    public string GetPriceAsString(AdsPrice price, params IParameter[] parameters) => "Watch Now!";

    public async Task<IPriceResult> PurchaseAsync(
        AdsPrice price, string placement, string transactionId, params IParameter[] parameters)
    {
        // Pushed before the check, so it covers the whole purchase. Each way out, exceptions
        // included, passes the finally block that closes it.
        var overlay = navigation.Push<IOverlayScreen, OverlayScreenData>(OverlayScreenData.Default);
        try
        {
            // An unavailable ad is treated as a lost connection, and the result is returned only
            // after the no-connection screen call has completed.
            if (!CanPurchase(price, placement))
            {
                await ShowNoConnection(overlay);
                return new PriceResultFailNoConnection(price, placement, transactionId, "No connection", 0, parameters);
            }
            if (await adsService.TryShowRewarded(GetSafePlacement(price, placement)))
                return new PriceResultSuccess(price, placement, transactionId, parameters);

            // The player can have closed the ad, so the connection is not to blame.
            ExceptionMessageView.Message("ad_not_finished");
            return new PriceResultFail(price, placement, transactionId, "Failed to show rewarded ad", 0, parameters);
        }
        finally { navigation.CloseWhenOnTop(overlay).Forget(); }
    }

    public void OnPurchaseResult(IPriceResult result) => PurchaseResult?.Invoke(result);

    /// <summary>Replaces the overlay, unless another screen has opened above it.</summary>
    private Task ShowNoConnection(IScreen overlay) => navigation.CurrentScreen == overlay
        ? navigation.ReplaceSafe<INoConnectionScreen>(releaseOnHide: true)
        : navigation.PushSafe<INoConnectionScreen>(releaseOnHide: true);
}
