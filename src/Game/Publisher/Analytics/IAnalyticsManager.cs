namespace Skirmish.Publisher.Analytics;

public interface IAnalyticsManager : IAnalyticsTracker
{
    /// <summary>The user id from the last <see cref="IAnalyticsTracker.TrackCloudAuth"/>, sent with later cloud events.</summary>
    string? UserId { get; set; }

    void TrackCloudPlatformLink(CloudPlatformType platformType, string? error);
    void TrackCloudShowProgressSelection(string reason);
    void TrackCloudSelectProgress(CloudResult result, string? error);
    void TrackCloudStorageReadError(string? error);
    void TrackCloudStorageWriteError(string? error);
}
