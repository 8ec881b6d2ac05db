using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

public sealed partial class LocalFirstStorageSyncStrategy
{
    private const string FailureTag = "Storage";

    private const string RefusalMessage =
        "Your progress is saved on this computer only, because the game server does not accept it. It may be too large.";

    private static readonly TimeSpan slowUploadTime = TimeSpan.FromSeconds(10);

    private CancellationTokenSource? currentUpload;

    // If every save of every game tried again at once, an overloaded server would stay slow.
    private bool isCloudSlow;

    private enum UploadResult { Success, Failed, Replaced }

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
        var result = await TryUpload(upload.Token);
        if (result != UploadResult.Success) changedSinceUpload.UnionWith(changed);
        if (currentUpload != upload) return;
        currentUpload = null;
        SetSyncState(result == UploadResult.Success ? StorageSyncState.Success : StorageSyncState.Failed);
        if (result == UploadResult.Replaced) await ActivateAgain();
    }

    /// <summary>Restarts the sync after another device has replaced the cloud save, which asks the player to choose.</summary>
    private async Task ActivateAgain()
    {
        DevLog.Log(FailureTag, "Sync to Cloud | REPLACED | Another device has replaced the cloud save.");
        try { await ActivateSync([new ForceSyncActivationParameter()]); }
        catch (Exception error) { DevLog.LogException(error); }
    }

    private async Task<UploadResult> TryUpload(CancellationToken canceller)
    {
        try
        {
            while (true)
            {
                var startTime = SteadyClock.ComputerClock.Value.GetTimestamp();
                var metadata = await StartUpload();
                string[] texts = [.. records.Select(record => GetText(record, Local))];
                try
                {
                    await SaveToCloud([.. records, metadata], startTime, canceller);
                    // The next upload or activation has begun, and treats this one as if its reply was lost.
                    canceller.ThrowIfCancellationRequested();
                    await ConfirmUpload(metadata);
                    return UploadResult.Success;
                }
                catch (Exception error) when (error is SaveRefusedException or ITemporaryError { IsTemporary: true })
                {
                    if (!await CanRepeat(metadata, error, canceller)) return UploadResult.Replaced;
                    if (cloudMetadata.LastSync == metadata.LastSync)
                    {
                        // The confirmation was lost, or came too late from a slow server.
                        foreach (var (record, text) in records.Zip(texts)) Cloud.CacheJson(record, text);
                        await ConfirmUpload(cloudMetadata);
                        return UploadResult.Success;
                    }
                }
            }
        }
        catch (OperationCanceledException error)
        {
            DevLog.Log(FailureTag, $"Sync to Cloud | CANCELLED | Error: {error.Message}");
        }
        catch (Exception error)
        {
            DevLog.LogError(FailureTag, $"Sync to Cloud | FAIL | Error: {error.Message}");
            DevLog.LogException(error);
            if (error is SaveRefusedException) ReportRefusal();
        }
        return UploadResult.Failed;
    }

    private async Task SaveToCloud(IStorageData[] data, long startTime, CancellationToken canceller)
    {
        try { await Cloud.Save(data, forceSave: true, canceller); }
        // Measured here, because the read that can follow is not part of the upload.
        finally { isCloudSlow = SteadyClock.ComputerClock.Value.GetElapsedTime(startTime) >= slowUploadTime; }
    }

    private async Task<StorageSyncMetadata> StartUpload()
    {
        // The timestamps of uploads must be unique and increase, even if the clock was set back.
        var lastKnown = Math.Max(cloudMetadata.LastSync, Math.Max(localMetadata.LastSync, localMetadata.PendingSync));
        var time = Math.Max(DateTimeOffset.UtcNow.ToUnixTimeSeconds(), lastKnown + 1);
        if (localMetadata.PendingSync == 0)
            (localMetadata.PendingSince, localMetadata.PendingId) = (time, $"{Guid.NewGuid():N}");
        localMetadata.PendingSync = time;
        localMetadata.Branch ??= $"{Guid.NewGuid():N}";
        var metadata = new StorageSyncMetadata(cloudMetadata.Key, cloudMetadata.Collection)
        {
            Version = cloudMetadata.Version,
            Branch = localMetadata.Branch,
        };
        if (dataVersion != null) metadata.DataVersion = Host.Current.Preferences.GetInteger(dataVersion.key);
        metadata.Update(time, PendingId);
        await SaveLocalMetadata();
        return metadata;
    }

    private async Task ConfirmUpload(StorageSyncMetadata metadata)
    {
        IsSaveRefused = false;
        cloudMetadata.Load(metadata);
        localMetadata.Update(metadata.LastSync, metadata.LastDeviceId);
        localMetadata.PendingSync = 0;
        (localMetadata.UploadedHash, localMetadata.AcceptedHash) = (ComputeHash(cloudProvider!), null);
        await SaveLocalMetadata();
        DevLog.Log(Tag, $"Sync to Cloud | SUCCESS | Metadata: {metadata}");
    }

    // Worker threads serialize the other pending records. Their results need a frame, so a host that is ending saves directly.
    private Task SaveLocalMetadata(bool forceSave = false) =>
        Local.Save([localMetadata], forceSave || Host.Current.IsEnding);

    /// <summary>
    /// Whether the cloud has already stored the failed upload, or an earlier one of this game that was cancelled or whose reply was
    /// lost. Throws the error if the cloud save has not changed.
    /// </summary>
    private async Task<bool> CanRepeat(StorageSyncMetadata failed, Exception error, CancellationToken canceller)
    {
        var current = new StorageSyncMetadata(failed.Key, failed.Collection);
        await LoadFromCloud([current], canceller);
        canceller.ThrowIfCancellationRequested();
        if (current.Version == failed.Version) throw error;
        cloudMetadata.Load(current);
        return IsCloudSaveOwn();
    }

    // Reports the refusal once, like a record that the device cannot store.
    private void ReportRefusal()
    {
        if (IsSaveRefused) return;
        IsSaveRefused = true;
        Host.Current.Preferences.ReportError(RefusalMessage);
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
