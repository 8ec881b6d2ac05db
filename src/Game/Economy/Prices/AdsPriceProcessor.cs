/*
 * Lets the player pay by watching a rewarded ad. PurchaseAsync checks that an ad is available,
 * shows it and returns the outcome; it does not raise PurchaseResult itself, which happens only
 * when OnPurchaseResult is called with a result.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data.Prices;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.Prices;

public sealed class AdsPriceProcessor(IAdsService adsService, IPaymentScreens screens) : IPriceProcessorAsync<AdsPrice>
{
    private const string RewardedPrefix = "ad_rewarded";

    public event Action<IPriceResult>? PurchaseResult;

    /// <summary>
    /// A placement set on the price wins and is used as it is. Otherwise the prefix is added once:
    /// "shop" becomes "ad_rewarded_shop", while "ad_rewarded_shop" stays unchanged.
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
        // Closed on every exit, including an exception from the ad service.
        using var overlay = screens.ShowAdOverlay();
        if (!CanPurchase(price, placement))
        {
            // Waits only until the screen is shown, so the failure is returned while the player
            // may still be reading it.
            await overlay.ReplaceWithNoConnection();
            return new PriceResultFailNoConnection(price, placement, transactionId, "No connection", 0, parameters);
        }
        // Only the ad service gets the adjusted placement; the results carry the caller's.
        if (await adsService.TryShowRewarded(GetSafePlacement(price, placement)))
            return new PriceResultSuccess(price, placement, transactionId, parameters);

        ExceptionMessageView.Message("ad_not_finished");
        return new PriceResultFail(price, placement, transactionId, "Failed to show rewarded ad", 0, parameters);
    }

    public void OnPurchaseResult(IPriceResult result) => PurchaseResult?.Invoke(result);
}
