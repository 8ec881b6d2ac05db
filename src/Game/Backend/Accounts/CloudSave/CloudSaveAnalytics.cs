using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Framework.Logging;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Reports questions, errors and migrations of the save.</summary>
public sealed class CloudSaveAnalytics
{
    private const string Tag = "Storage";

    public CloudSaveAnalytics(
        ICloudSaveService cloudSave, RemoteServicesStorageProvider cloudProvider, LocalStorageProvider localProvider,
        IAnalyticsService analytics)
    {
        cloudSave.UserSelect += () => analytics.TrackCloudShowProgressSelection("has_cloud_data");
        cloudSave.UserSelected += choice => analytics.TrackCloudSelectProgress(choice, "");
        cloudProvider.WriteError += analytics.TrackCloudStorageWriteError;
        cloudProvider.ReadError += analytics.TrackCloudStorageReadError;
        localProvider.MigrationStarted += (from, to, value, existing) =>
        {
            analytics.TrackMigrationToLocalStorageStarted(
                new() { ["key_from"] = from, ["key_to"] = to, ["value"] = value, ["value_exist"] = existing });
            DevLog.Log(Tag, $"Migration from {from} to {to} started with value: {value}");
        };
        localProvider.MigrationCompleted += (from, to) =>
        {
            analytics.TrackMigrationToLocalStorageCompleted();
            DevLog.Log(Tag, $"Migration from {from} to {to} completed");
        };
        localProvider.MigrationFailed += (from, to, error) =>
        {
            analytics.TrackMigrationToLocalStorageFailed(error);
            DevLog.Log(Tag, $"Migration from {from} to {to} failed with error: {error}");
        };
    }
}
