using Skirmish.Framework.Logging;

namespace Skirmish.Storage;

public sealed partial class LocalFirstStorageSyncStrategy
{
    private const string FailureTag = "Storage";

    private CancellationTokenSource? currentUpload;

    /// <summary>Cancels an upload in progress and starts again. A failure is logged, and its changes stay due.</summary>
    private async Task Upload(CancellationToken canceller)
    {
        if (!await IsProgressComplete()) return;
        var changed = changedSinceUpload.ToArray();
        if (cloudProvider is not { IsReady: true })
        {
            DevLog.Log(Tag, $"Sync to Cloud | NOT STARTED | Data to sync count: {changed.Length} | Cloud storage ready: False"
                + $" | Local storage ready: {Local.IsReady}");
            return;
        }
        changedSinceUpload.Clear();
        if (!changed.Any(HasChanged))
        {
            DevLog.Log(Tag, $"Sync to Cloud | SKIP | No changes to sync in {changed.Length} storages."
                + $" | Storages: {GetKeys(changed)}");
            return;
        }
        if (currentUpload != null)
            DevLog.Log(Tag, "Sync to Cloud | RESTART | Already in progress. Canceling previous sync...");
        currentUpload?.Cancel();
        DevLog.Log(Tag, $"Sync to Cloud | START | Data to sync count: all = {records.Length}, sync = {changed.Length}..."
            + $" | Storages: {GetKeys(changed)}");
        using var upload = CancellationTokenSource.CreateLinkedTokenSource(canceller);
        currentUpload = upload;
        SetSyncState(StorageSyncState.Syncing);
        var outcome = await TryUpload(upload.Token) ? StorageSyncState.Success : StorageSyncState.Failed;
        if (outcome == StorageSyncState.Failed) changedSinceUpload.UnionWith(changed);
        if (currentUpload != upload) return;
        currentUpload = null;
        SetSyncState(outcome);
    }

    private async Task<bool> TryUpload(CancellationToken canceller)
    {
        try
        {
            // Later than all known uploads, even if the clock was set back, so that no two uploads have the same time.
            var lastKnown = Math.Max(cloudMetadata.LastSync, Math.Max(localMetadata.LastSync, localMetadata.PendingSync));
            var time = Math.Max(DateTimeOffset.UtcNow.ToUnixTimeSeconds(), lastKnown + 1);
            if (localMetadata.PendingSync == 0)
                (localMetadata.PendingSince, localMetadata.PendingId) = (time, $"{Guid.NewGuid():N}");
            localMetadata.PendingSync = time;
            var metadata = new StorageSyncMetadata(cloudMetadata.Key, cloudMetadata.Collection);
            metadata.Update(time, PendingId);
            await Local.Save([localMetadata], forceSave: false);
            await Cloud.Save<IStorageData>([.. records, metadata], forceSave: true, canceller);
            // The reply of a cancelled upload can arrive after that of the next one.
            if (time > localMetadata.LastSync) localMetadata.Update(time, metadata.LastDeviceId);
            if (localMetadata.PendingSync == time) localMetadata.PendingSync = 0;
            await Local.Save([localMetadata], forceSave: false);
            DevLog.Log(Tag, $"Sync to Cloud | SUCCESS | Metadata: {metadata}");
            return true;
        }
        catch (OperationCanceledException error)
        {
            DevLog.Log(FailureTag, $"Sync to Cloud | CANCELLED | Error: {error.Message}");
            return false;
        }
        catch (Exception error)
        {
            DevLog.LogError(FailureTag, $"Sync to Cloud | FAIL | Error: {error.Message}");
            DevLog.LogException(error);
            return false;
        }
    }

    /// <summary>Compares the text last written to the device with the text that the cloud last accepted.</summary>
    private bool HasChanged(IStorageData data)
    {
        var key = IStorageProvider.GetCachedJsonKey(data);
        return !Local.CachedJson.TryGetValue(key, out var local)
            || !cloudProvider!.CachedJson.TryGetValue(key, out var cloud) || local != cloud;
    }

    private static string GetKeys(IEnumerable<IStorageData> data) => string.Join(", ", data.Select(record => record.Key));

    private void SetSyncState(StorageSyncState state)
    {
        SyncState = state;
        SyncStateChanged?.Invoke(state);
    }
}
