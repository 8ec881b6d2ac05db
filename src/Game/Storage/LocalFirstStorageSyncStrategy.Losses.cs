using Skirmish.Framework.Logging;

namespace Skirmish.Storage;

public sealed partial class LocalFirstStorageSyncStrategy
{
    private Func<Task> awaitReading = () => Task.CompletedTask;

    /// <summary>Whether the cloud had the progress with which the game started, and so has every damage in it too.</summary>
    private bool hasStartedWithCloudSave;

    /// <summary>
    /// False after a part of the progress was lost. The sync then ends, and the next activation asks the player. The first call
    /// waits until the services have read their records, because that is when a damaged value is found.
    /// </summary>
    private async Task<bool> IsProgressComplete()
    {
        await awaitReading();
        if (!IsSyncActive) return false;
        if (!await ForgetLostProgress()) return true;
        DevLog.Log(Tag, "Sync to Cloud | NOT STARTED | A part of the progress was lost.");
        SetActive(false);
        return false;
    }

    /// <summary>
    /// Returns whether a part of the progress was lost since the metadata were loaded. A loss deletes them on the device.
    /// </summary>
    private async Task<bool> ForgetLostProgress()
    {
        var stored = new StorageSyncMetadata(localMetadata.Key, localMetadata.Collection);
        await Local.Load([stored]);
        // A first upload that is still running may not be stored yet.
        var hasUploaded = localMetadata.LastSync > 0 || localMetadata.PendingSync > 0 && currentUpload == null;
        if (!hasUploaded || stored is not { LastSync: 0, PendingSync: 0 }) return false;
        if (hasStartedWithCloudSave)
        {
            // A question would return at every start, because either answer leads to the same damage.
            await SaveLocalMetadata();
            return false;
        }
        localMetadata.Load(stored);
        return true;
    }
}
