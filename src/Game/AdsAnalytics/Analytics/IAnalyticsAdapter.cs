/*
 * Sets the contract shared by the logging service and the SDK adapter behind it, so callers can
 * use either. A new member has to be added to both implementations.
 */
using Skirmish.Data.Purchase;

namespace Skirmish.AdsAnalytics.Analytics;

public interface IAnalyticsAdapter
{
    void TrackEvent(string nameEvent, Dictionary<string, object?>? extraData = null);
    void TrackEvent(string nameEvent, int eventParam1, int eventParam2, string eventParam3, string eventParam4);
    void TrackTagEvent(string nameEvent, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4);
    void TrackPurchase(BillingProduct product, string placement);
    void TrackCloudShowProgressSelection(string reason);
    /// <summary>
    /// The result travels as a plain int, which WrapperAnalyticsAdapter casts to the SDK's
    /// CloudResult.
    /// </summary>
    void TrackCloudSelectProgress(int result, string? error);
    void TrackCloudStorageReadError(string? error);
    void TrackCloudStorageWriteError(string? error);
    void TrackMigrationToLocalStorageStarted(Dictionary<string, object?>? extraData);
    void TrackMigrationToLocalStorageCompleted();
    void TrackMigrationToLocalStorageFailed(string? error);
}
