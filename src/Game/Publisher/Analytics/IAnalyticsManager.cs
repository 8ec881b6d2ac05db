namespace Skirmish.Publisher.Analytics;

public interface IAnalyticsManager : IAnalyticsTracker
{
    /// <summary>The player's account on the game server, sent with cloud events. Null before the first log-in.</summary>
    string? UserId { get; set; }

    void TrackCloudPlatformLink(CloudPlatformType platformType, string? error);
    void TrackCloudShowProgressSelection(string reason);
    void TrackCloudSelectProgress(CloudResult result, string? error);
    void TrackCloudStorageReadError(string? error);
    void TrackCloudStorageWriteError(string? error);
}
