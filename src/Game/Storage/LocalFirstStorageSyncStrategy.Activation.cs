using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

public sealed partial class LocalFirstStorageSyncStrategy
{
    /// <summary>
    /// Compares the progress on the device with the cloud save. Either one of them is taken and sync becomes active, or the
    /// player is asked and sync stays activating until the next call brings the answer. If the cloud cannot be reached, this
    /// throws and leaves sync inactive.
    /// </summary>
    public async Task ActivateSync(IParameter[] storageParameters)
    {
        if (IsSyncActive && !storageParameters.ContainParameter<ForceSyncActivationParameter>())
        {
            DevLog.Log(Tag, "Sync Activate | Sync already active.");
            return;
        }
        // Nothing may replace the cloud save before the decision.
        currentUpload?.Cancel();
        SetActive(false);
        SetActivating(true);
        try
        {
            await ReadCloudMetadata(storageParameters);
            await ForgetLostProgress();
            DevLog.Log(Tag, $"Sync Activate | Local < Cloud = {localMetadata.Less(cloudMetadata)}"
                + $" | Local metadata: {localMetadata} | Cloud metadata: {cloudMetadata}");
            if (!IsVersionSupported()) return;
            // A new account has no cloud save yet.
            var isCloudSelected = storageParameters.ContainParameter<CloudSyncSelectedParameter>() && cloudMetadata.LastSync > 0;
            var isLocalSelected = storageParameters.ContainParameter<LocalSyncSelectedParameter>();
            DevLog.Log(Tag, $"Sync Activate | Cloud sync selected: {isCloudSelected}, Local sync selected: {isLocalSelected}");
            if (isCloudSelected) await LoadCloudSave();
            else if (isLocalSelected || IsCloudSaveOwn()) await KeepLocalSave();
            else
            {
                DevLog.Log(
                    Tag, $"Sync Activate | NEED USER CHOSE | Local metadata: {localMetadata} | Cloud metadata: {cloudMetadata}");
                NeedUserChose?.Invoke(localMetadata, cloudMetadata);
            }
        }
        catch (Exception error)
        {
            SetActivating(false);
            DevLog.Log(Tag, $"Sync Activate | FAIL | {error.Message}");
            throw;
        }
    }

    /// <summary>The provider stays unusable while the player is not logged in.</summary>
    private async Task InitializeCloud(IParameter[] storageParameters)
    {
        if (cloudProvider == null) return;
        DevLog.Log(Tag, "Sync Initialize | CLOUD | START | Cloud storage provider initializing...");
        await cloudProvider.Initialize(storageParameters);
        if (!cloudProvider.IsReady) DevLog.Log(Tag, "Sync Initialize | CLOUD | FAIL | Cloud storage provider not initialized.");
    }

    // Read again at every activation, because the account or the progress of another device can have changed.
    private async Task ReadCloudMetadata(IParameter[] storageParameters)
    {
        if (cloudProvider is { IsReady: false }) await InitializeCloud(storageParameters);
        await Cloud.Load([cloudMetadata]);
        DevLog.Log(Tag, $"Sync Initialize | CLOUD | SUCCESS | Cloud storage provider initialized. Metadata: {cloudMetadata}");
    }

    private bool IsVersionSupported()
    {
        DevLog.Log(Tag, $"Sync Activate | Verify app version | Local metadata: {localMetadata.CurrentAppVersion}"
            + $" | Cloud metadata: {cloudMetadata.CurrentAppVersion}");
        if (StorageExtensions.VerifyAppVersion(localMetadata, cloudMetadata, out var version)) return true;
        DevLog.Log(Tag, $"Sync Activate | NEED APP UPDATE | Version: {version}");
        NeedAppUpdate?.Invoke(version);
        return false;
    }

    /// <summary>
    /// Whether the cloud is empty, or this profile was the last to upload or load its save or has already decided against it.
    /// Compares for equality, because the clocks of two devices can differ.
    /// </summary>
    private bool IsCloudSaveOwn() => cloudMetadata.LastSync == 0 || IsPendingUpload()
        || (cloudMetadata.LastSync, cloudMetadata.LastDeviceId) == (localMetadata.LastSync, localMetadata.LastDeviceId);

    /// <summary>Whether the cloud save is an upload of this profile whose reply was lost.</summary>
    private bool IsPendingUpload() => cloudMetadata.LastDeviceId == PendingId
        && cloudMetadata.LastSync >= localMetadata.PendingSince && cloudMetadata.LastSync <= localMetadata.PendingSync;

    private async Task LoadCloudSave()
    {
        DevLog.Log(Tag, "Sync Activate | CLOUD SELECTED | Load data from cloud storage...");
        ClearCache();
        await SaveToDevice();
        changedSinceUpload.Clear();
        await Cloud.Load<IStorageData>([.. records, cloudMetadata]);
        localMetadata.Load(cloudMetadata);
        await Local.Save<IStorageData>([.. records, localMetadata], forceSave: true);
        DevLog.Log(Tag, "Sync Activate | CLOUD SELECTED | Loaded data from cloud storage.");
        CloudSaveLoaded?.Invoke();
        SetActive(true);
        SetActivating(false);
    }

    private async Task KeepLocalSave()
    {
        DevLog.Log(Tag, "Sync Activate | LOCAL SELECTED | Load data from local storage and sync to cloud...");
        ClearCache();
        if (!IsPendingUpload())
        {
            // Without this, a restart before the upload would repeat the player's question.
            (localMetadata.LastSync, localMetadata.LastDeviceId) = (cloudMetadata.LastSync, cloudMetadata.LastDeviceId);
            localMetadata.PendingSync = 0;
        }
        // Worker threads serialize the records here, and the upload uses the cached text.
        await Local.Save<IStorageData>([.. records, localMetadata], forceSave: false);
        await SaveToDevice();
        changedSinceUpload.UnionWith(records);
        SetActive(true);
        SetActivating(false);
        Upload(CancellationToken.None).Forget();
        DevLog.Log(Tag, "Sync Activate | LOCAL SELECTED | Loaded data from local storage and synced to cloud.");
    }
}
