using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data.Prices;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.Prices;

public sealed class AdsPriceProcessor(IAdsService adsService, IPaymentScreens screens) : IPriceProcessorAsync<AdsPrice>
{
    private const string RewardedPrefix = "ad_rewarded";

    public event Action<IPriceResult>? PurchaseResult;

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
        using var overlay = screens.ShowAdOverlay();
        var isAvailable = CanPurchase(price, placement);
        if (isAvailable && await adsService.TryShowRewarded(GetSafePlacement(price, placement)))
            return new PriceResultSuccess(price, placement, transactionId, parameters);

        await overlay.ReplaceWithNoConnection();
        return isAvailable
            ? new PriceResultFail(price, placement, transactionId, "Failed to show rewarded ad", 0, parameters)
            : new PriceResultFailNoConnection(price, placement, transactionId, "No connection", 0, parameters);
    }

    public void OnPurchaseResult(IPriceResult result) => PurchaseResult?.Invoke(result);
}
