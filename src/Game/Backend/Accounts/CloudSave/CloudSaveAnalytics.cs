/*
 * Forwards events of the cloud save and of both storage providers to the analytics service. The
 * constructor does all the work by attaching handlers, and nothing is kept in fields. The handlers
 * hold the analytics service themselves, so they go on reporting without a reference to this
 * object. An event raised before the construction is not reported.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Framework.Logging;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Reports questions, errors and migrations of the save.</summary>
public sealed class CloudSaveAnalytics
{
    private const string Tag = "Storage";

    public CloudSaveAnalytics(
        ICloudSaveService cloudSaveService, RemoteServicesStorageProvider cloudStorageProvider,
        LocalStorageProvider localStorageProvider, IAnalyticsService analyticsService)
    {
        cloudSaveService.UserSelect += () => analyticsService.TrackCloudShowProgressSelection("has_cloud_data");
        // The service passes 0 if the player kept the local save and 1 otherwise.
        cloudSaveService.UserSelected += choice => analyticsService.TrackCloudSelectProgress(choice, "");
        // An error without text still gets a readable reason: "" is reported as "Write error not
        // specified", while "timeout" is passed on unchanged.
        cloudStorageProvider.WriteError += error =>
            analyticsService.TrackCloudStorageWriteError(error.Length > 0 ? error : "Write error not specified");
        cloudStorageProvider.ReadError += error =>
            analyticsService.TrackCloudStorageReadError(error.Length > 0 ? error : "Read error not specified");
        // The storage migrates before the cloud save is initialized.
        localStorageProvider.MigrationStarted += (from, to, value, existing) =>
        {
            analyticsService.TrackMigrationToLocalStorageStarted(
                new() { ["key_from"] = from, ["key_to"] = to, ["value"] = value, ["value_exist"] = existing });
            DevLog.Log(Tag, $"Migration from {from} to {to} started with value: {value}");
        };
        localStorageProvider.MigrationCompleted += (from, to) =>
        {
            analyticsService.TrackMigrationToLocalStorageCompleted();
            DevLog.Log(Tag, $"Migration from {from} to {to} completed");
        };
        localStorageProvider.MigrationFailed += (from, to, error) =>
        {
            analyticsService.TrackMigrationToLocalStorageFailed(error);
            DevLog.Log(Tag, $"Migration from {from} to {to} failed with error: {error}");
        };
    }
}
