/*
 * Writes a development log line for each analytics call and then passes the call to the injected
 * adapter. Logging comes first, so the line is requested even if the adapter then throws. The
 * class holds no state of its own, and the private Format and Log helpers give the lines a common
 * shape.
 */
using Skirmish.Data.Purchase;
using Skirmish.Framework.Logging;

namespace Skirmish.AdsAnalytics.Analytics;

public sealed class AnalyticsService(IAnalyticsAdapter analyticsAdapter) : IAnalyticsService
{
    private const string Tag = "Analytics";

    public void TrackEvent(string nameEvent, Dictionary<string, object?>? extraData = null)
    {
        // The adapter receives an empty dictionary instead of null from this overload.
        extraData ??= [];
        Log($"TrackEvent - {nameEvent}", extraData);
        analyticsAdapter.TrackEvent(nameEvent, extraData);
    }

    public void TrackEvent(string nameEvent, int eventParam1, int eventParam2, string eventParam3, string eventParam4)
    {
        // Numbered parameters are put into the bracketed name, because Log prints only dictionary
        // entries after it.
        Log($"TrackEvent - {nameEvent}; {Format(eventParam1, eventParam2, eventParam3, eventParam4)}");
        analyticsAdapter.TrackEvent(nameEvent, eventParam1, eventParam2, eventParam3, eventParam4);
    }

    public void TrackTagEvent(string nameEvent, string tag, int eventParam1, int eventParam2, string eventParam3,
        string eventParam4)
    {
        Log($"TrackTagEvent - {nameEvent}; tag: {tag}; {Format(eventParam1, eventParam2, eventParam3, eventParam4)}");
        analyticsAdapter.TrackTagEvent(nameEvent, tag, eventParam1, eventParam2, eventParam3, eventParam4);
    }

    public void TrackPurchase(BillingProduct product, string placement)
    {
        // Only the product id is logged, while the adapter gets the whole product.
        Log($"TrackPurchase - {product.Id}; placement: {placement}");
        analyticsAdapter.TrackPurchase(product, placement);
    }

    public void TrackCloudShowProgressSelection(string reason)
    {
        Log($"TrackCloudShowProgressSelection - {reason}");
        analyticsAdapter.TrackCloudShowProgressSelection(reason);
    }

    public void TrackCloudSelectProgress(int result, string? error)
    {
        // A null error leaves nothing after "error: " in the log but reaches the adapter as null.
        Log($"TrackCloudSelectProgress - {result}; error: {error}");
        analyticsAdapter.TrackCloudSelectProgress(result, error);
    }

    public void TrackCloudStorageReadError(string? error)
    {
        Log($"TrackCloudStorageReadError - {error}");
        analyticsAdapter.TrackCloudStorageReadError(error);
    }

    public void TrackCloudStorageWriteError(string? error)
    {
        Log($"TrackCloudStorageWriteError - {error}");
        analyticsAdapter.TrackCloudStorageWriteError(error);
    }

    public void TrackMigrationToLocalStorageStarted(Dictionary<string, object?>? extraData)
    {
        // Unlike in TrackEvent, null is not replaced here: Log copes with it and the adapter
        // receives it as null.
        Log("TrackMigrationToLocalStorageStarted", extraData);
        analyticsAdapter.TrackMigrationToLocalStorageStarted(extraData);
    }

    public void TrackMigrationToLocalStorageCompleted()
    {
        Log("TrackMigrationToLocalStorageCompleted");
        analyticsAdapter.TrackMigrationToLocalStorageCompleted();
    }

    public void TrackMigrationToLocalStorageFailed(string? error)
    {
        Log($"TrackMigrationToLocalStorageFailed - {error}");
        analyticsAdapter.TrackMigrationToLocalStorageFailed(error);
    }

    /// <summary>
    /// Shared by TrackEvent and TrackTagEvent so that their log lines name the four parameters in
    /// the same way.
    /// </summary>
    private static string Format(int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        $"eventParam1: {eventParam1}; eventParam2: {eventParam2}; eventParam3: {eventParam3}; eventParam4: {eventParam4}";

    /// <summary>
    /// The entries are joined inside a lambda, so that work is done only if DevLog calls it. With
    /// the name "TrackEvent - win" and the entries a = 1 and b = 2, the text is "[TrackEvent - win]
    /// a : 1; b : 2". Null data gives the bracketed name and a trailing space.
    /// </summary>
    private static void Log(string name, Dictionary<string, object?>? data = null) =>
        DevLog.Log(Tag, () => $"[{name}] {string.Join("; ", (data ?? []).Select(entry => $"{entry.Key} : {entry.Value}"))}");
}
