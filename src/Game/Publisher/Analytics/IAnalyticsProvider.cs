/*
 * Adds to the shared events those cloud events that need the account passed in with each call;
 * IAnalyticsManager declares the same five without userId and has a UserId property instead.
 */
namespace Skirmish.Publisher.Analytics;

/// <summary>Converts the game's analytics events to those of an SDK.</summary>
public interface IAnalyticsProvider : IAnalyticsTracker
{
    void TrackCloudPlatformLink(CloudPlatformType platformType, string? userId, string? error);
    void TrackCloudShowProgressSelection(string reason, string? userId);
    void TrackCloudSelectProgress(CloudResult result, string? userId, string? error);
    void TrackCloudStorageReadError(string? userId, string? error);
    void TrackCloudStorageWriteError(string? userId, string? error);
}
