/*
 * Implements IAnalyticsAdapter on top of the SDK's analytics manager and holds the placement rules
 * that WrapperAdsAdapter also uses. Most calls go straight through; a few fill in missing
 * arguments, cast a value or check a placement first. The placement checks only log, so a bad name
 * never stops an event or an ad.
 */
using Skirmish.Data.Purchase;
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Analytics;

/// <summary>Forwards analytics events to the publisher SDK.</summary>
public sealed partial class WrapperAnalyticsAdapter(IAnalyticsManager analyticsManager) : IAnalyticsAdapter
{
    /// <summary>
    /// AdvertisingAnalytics builds its own prefix from RewardedPrefix plus an underscore, so a
    /// change here also alters the placements it sends.
    /// </summary>
    public const string InterstitialPrefix = "ad_interstitial", RewardedPrefix = "ad_rewarded";

    /// <summary>Logs an error for an invalid placement; the caller still uses it.</summary>
    public static void ValidateAdsInterstitialPlacement(string? placement) =>
        ValidatePlacement(placement, InterstitialPrefix, "Invalid interstitial offer place: ");

    /// <inheritdoc cref="ValidateAdsInterstitialPlacement"/>
    public static void ValidateAdsRewardedPlacement(string? placement) =>
        ValidatePlacement(placement, RewardedPrefix, "Invalid rewarded offer place: ");

    /// <summary>
    /// The SDK overload with extra data also wants a name and two metrics, so neutral values fill
    /// those places.
    /// </summary>
    public void TrackEvent(string nameEvent, Dictionary<string, object?>? extraData = null) =>
        analyticsManager.TrackEvent(nameEvent, "", 0, 0, extraData);

    public void TrackEvent(string nameEvent, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        analyticsManager.TrackEvent(nameEvent, eventParam1, eventParam2, eventParam3, eventParam4);

    public void TrackTagEvent(
        string nameEvent, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        analyticsManager.TrackTagEvent(nameEvent, tag, eventParam1, eventParam2, eventParam3, eventParam4);

    public void TrackPurchase(BillingProduct product, string placement) => analyticsManager.TrackPurchase(product, placement);

    public void TrackCloudShowProgressSelection(string reason) => analyticsManager.TrackCloudShowProgressSelection(reason);

    /// <summary>
    /// The cast does not check the range: a number without a named CloudResult member is passed on
    /// without an exception.
    /// </summary>
    public void TrackCloudSelectProgress(int result, string? error) =>
        analyticsManager.TrackCloudSelectProgress((CloudResult)result, error);

    public void TrackCloudStorageReadError(string? error) => analyticsManager.TrackCloudStorageReadError(error);

    public void TrackCloudStorageWriteError(string? error) => analyticsManager.TrackCloudStorageWriteError(error);

    public void TrackMigrationToLocalStorageStarted(Dictionary<string, object?>? extraData) =>
        analyticsManager.TrackMigrationToLocalStorageStarted(extraData);

    public void TrackMigrationToLocalStorageCompleted() => analyticsManager.TrackMigrationToLocalStorageCompleted();

    public void TrackMigrationToLocalStorageFailed(string? error) => analyticsManager.TrackMigrationToLocalStorageFailed(error);

    /// <summary>The extra data is not sent.</summary>
    public void TrackRewardedOffer(string place, Dictionary<string, object?>? extraData = null)
    {
        // A bad place is logged and still sent unchanged, whereas AdvertisingAnalytics adds a
        // missing prefix.
        ValidateAdsRewardedPlacement(place);
        analyticsManager.TrackRewardedOffer(place);
    }

    /// <summary>The extra data is not sent.</summary>
    public void TrackScreen(string screen, Dictionary<string, object?>? extraData = null) => analyticsManager.TrackScreen(screen);

    /// <summary>
    /// Comparing with true also catches null, for which StartsWith is skipped. The match is
    /// case-sensitive: "ad_rewarded_shop" passes, while "shop" logs "Invalid rewarded offer place:
    /// shop".
    /// </summary>
    private static void ValidatePlacement(string? placement, string prefix, string error)
    {
        if (placement?.StartsWith(prefix, StringComparison.Ordinal) != true) Host.Current.Log.Error(error + placement);
    }
}
