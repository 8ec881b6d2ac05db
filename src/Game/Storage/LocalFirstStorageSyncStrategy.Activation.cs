using System.Security.Cryptography;
using System.Text;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

public sealed partial class LocalFirstStorageSyncStrategy
{
    /// <summary>The data version of cloud saves that were stored without one.</summary>
    private const int FirstUploadedDataVersion = 7;

    private CancellationTokenSource? currentActivation;

    /// <summary>An activation that loads a cloud save without the player's choice. New progress cancels it.</summary>
    private CancellationTokenSource? unaskedLoad;

    private enum SaveChoice { Unknown, Local, Cloud }

    /// <summary>How long an activation waits for each reply of the cloud, for which the player may be waiting too.</summary>
    public TimeSpan MaxLoadTime { get; set; } = TimeSpan.FromSeconds(10);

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
        var activation = currentActivation = new CancellationTokenSource();
        SetActive(false);
        SetActivating(true);
        try
        {
            player = storageParameters.GetParameter<SaveOwnerParameter>()?.value ?? player;
            await ReadCloudMetadata(storageParameters, activation.Token);
            await ForgetLostProgress();
            DevLog.Log(Tag, $"Sync Activate | Local < Cloud = {localMetadata.Less(cloudMetadata)}"
                + $" | Local metadata: {localMetadata} | Cloud metadata: {cloudMetadata}");
            if (!IsVersionSupported()) return;
            var choice = await Decide(storageParameters);
            activation.Token.ThrowIfCancellationRequested();
            DevLog.Log(Tag, $"Sync Activate | Cloud sync selected: {choice == SaveChoice.Cloud}, "
                + $"Local sync selected: {choice == SaveChoice.Local}");
            if (choice == SaveChoice.Cloud)
            {
                if (!storageParameters.ContainParameter<CloudSyncSelectedParameter>()) unaskedLoad = activation;
                await LoadCloudSave(activation.Token);
            }
            else if (choice == SaveChoice.Local) await KeepLocalSave();
            else
            {
                DevLog.Log(
                    Tag, $"Sync Activate | NEED USER CHOSE | Local metadata: {localMetadata} | Cloud metadata: {cloudMetadata}");
                NeedUserChose?.Invoke(localMetadata, cloudMetadata);
            }
        }
        catch (Exception error)
        {
            if (currentActivation == activation) SetActivating(false);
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
    private async Task ReadCloudMetadata(IParameter[] storageParameters, CancellationToken canceller)
    {
        if (cloudProvider is { IsReady: false }) await InitializeCloud(storageParameters);
        await LoadFromCloud([cloudMetadata], canceller);
        DevLog.Log(Tag, $"Sync Initialize | CLOUD | SUCCESS | Cloud storage provider initialized. Metadata: {cloudMetadata}");
    }

    /// <summary>If this throws, all records stay as they are.</summary>
    private async Task LoadFromCloud(IStorageData[] data, CancellationToken canceller)
    {
        using var deadline = CancellationTokenSource.CreateLinkedTokenSource(canceller);
        deadline.CancelAfter(MaxLoadTime);
        try { await Cloud.Load(data, deadline.Token); }
        catch (OperationCanceledException) when (!canceller.IsCancellationRequested)
        {
            throw new CloudNotReadyException($"The cloud has not answered within {MaxLoadTime.TotalSeconds} s.");
        }
    }

    private async Task<SaveChoice> Decide(IParameter[] storageParameters)
    {
        var isOtherPlayer = SaveOwner.AreDifferentPlayers(localMetadata.Owner, player);
        // A new account has no cloud save yet. It begins a new game only if the progress belongs to another account's player.
        if (storageParameters.GetParameter<CloudSyncSelectedParameter>() is { } cloudChoice && (cloudMetadata.Exists
            || isOtherPlayer || HasSignedOut() && (cloudChoice.IsProgressStored || await IsProgressUploaded())))
            return SaveChoice.Cloud;
        if (storageParameters.GetParameter<LocalSyncSelectedParameter>() is { } localChoice)
            return (localChoice.ReplacedVersion ?? cloudMetadata.Version) == cloudMetadata.Version
                ? SaveChoice.Local : SaveChoice.Unknown;
        if (!isOtherPlayer && IsCloudSaveOwn()) return SaveChoice.Local;
        var isContinued = storageParameters.ContainParameter<ContinueCloudSaveParameter>()
            && ((IStorageMetadata)localMetadata).IsContinuedBy(cloudMetadata)
            && (localMetadata.Owner == null || localMetadata.Owner.AccountId == player?.AccountId);
        var isStored = localMetadata.UploadedHash != "";
        return (isOtherPlayer && isStored || isContinued) && await IsProgressUploaded() ? SaveChoice.Cloud : SaveChoice.Unknown;
    }

    /// <summary>Whether a player's sign-out has led to another account, which is that of this computer.</summary>
    private bool HasSignedOut() => localMetadata.Owner is { HasPlayer: true } owner
        && player is { HasPlayer: false } && player.AccountId != owner.AccountId;

    private bool IsVersionSupported()
    {
        DevLog.Log(Tag, $"Sync Activate | Verify app version | Local metadata: {localMetadata.CurrentAppVersion}"
            + $" | Cloud metadata: {cloudMetadata.CurrentAppVersion}");
        var isLayoutKnown = dataVersion == null || cloudMetadata.DataVersion is not { } layout || layout <= dataVersion.current;
        if (StorageExtensions.VerifyAppVersion(localMetadata, cloudMetadata, out var version) && isLayoutKnown) return true;
        DevLog.Log(Tag, $"Sync Activate | NEED APP UPDATE | Version: {version}");
        NeedAppUpdate?.Invoke(version);
        return false;
    }

    /// <summary>
    /// Whether the cloud is empty, or this profile was the last to upload or load its save or has already decided against it.
    /// Compares for equality, because the clocks of two devices can differ.
    /// </summary>
    private bool IsCloudSaveOwn() => !cloudMetadata.Exists || IsPendingUpload() || IsLastUpload();

    private bool IsLastUpload() =>
        (cloudMetadata.LastSync, cloudMetadata.LastDeviceId) == (localMetadata.LastSync, localMetadata.LastDeviceId);

    /// <summary>Whether the cloud save is an upload of this profile whose reply was lost.</summary>
    private bool IsPendingUpload() => cloudMetadata.LastDeviceId == PendingId
        && cloudMetadata.LastSync >= localMetadata.PendingSince && cloudMetadata.LastSync <= localMetadata.PendingSync;

    private async Task LoadCloudSave(CancellationToken canceller)
    {
        DevLog.Log(Tag, "Sync Activate | CLOUD SELECTED | Load data from cloud storage...");
        await SaveToDevice();
        changedSinceUpload.Clear();
        await LoadFromCloud([.. records, cloudMetadata], canceller);
        ClearCache();
        var owner = player?.OrPrevious(localMetadata.Owner);
        localMetadata.Load(cloudMetadata);
        (localMetadata.Owner, localMetadata.DataVersion) = (owner, null);
        // Stored with the records, so that the next start upgrades them.
        if (dataVersion != null)
            Host.Current.Preferences.SetInteger(dataVersion.key, cloudMetadata.DataVersion ?? FirstUploadedDataVersion);
        await Local.Save<IStorageData>([.. records, localMetadata], forceSave: true);
        localMetadata.UploadedHash = ComputeHash(Local);
        await Local.Save([localMetadata], forceSave: true);
        DevLog.Log(Tag, "Sync Activate | CLOUD SELECTED | Loaded data from cloud storage.");
        CloudSaveLoaded?.Invoke();
        SetActive(true);
        SetActivating(false);
    }

    private async Task KeepLocalSave()
    {
        DevLog.Log(Tag, "Sync Activate | LOCAL SELECTED | Load data from local storage and sync to cloud...");
        ClearCache();
        if (player is { HasPlayer: true }) localMetadata.Owner = player;
        // An upload would be newer than the progress at another computer, where the player may be going on.
        var isUploaded = IsLastUpload() && await IsProgressUploaded();
        // Otherwise the next save would mark this progress as uploaded.
        IsPlayerAway &= isUploaded;
        if (!IsPendingUpload() && !IsLastUpload())
        {
            // Without this, a restart before the upload would repeat the player's question.
            (localMetadata.LastSync, localMetadata.LastDeviceId) = (cloudMetadata.LastSync, cloudMetadata.LastDeviceId);
            (localMetadata.PendingSync, localMetadata.Branch) = (0, null);
            (localMetadata.UploadedHash, localMetadata.AcceptedHash) = ("", null);
        }
        // Worker threads serialize the records here, and the upload uses the cached text.
        await Local.Save<IStorageData>([.. records, localMetadata], forceSave: false);
        await SaveToDevice();
        changedSinceUpload.UnionWith(records);
        SetActive(true);
        SetActivating(false);
        if (isUploaded) SkipUpload();
        else Upload(CancellationToken.None).Forget();
        DevLog.Log(Tag, "Sync Activate | LOCAL SELECTED | Loaded data from local storage and synced to cloud.");
    }

    /// <summary>The next upload is then skipped too, unless a record has changed by then.</summary>
    private void SkipUpload()
    {
        if (localMetadata.UploadedHash == ComputeHash(Local))
            foreach (var record in records) Cloud.CacheJson(record, GetText(record, Local));
        SetSyncState(StorageSyncState.Success);
    }

    /// <summary>
    /// Whether the cloud has confirmed the progress on this device as it is now, except for what time alone has changed.
    /// </summary>
    private async Task<bool> IsProgressUploaded()
    {
        await Local.Save(records, forceSave: true);
        // Saved at once, because the time can change the progress again in the next frame.
        if (IsPlayerAway) await AcceptChangesByTime(forceSave: true);
        var hash = ComputeHash(Local);
        return hash == localMetadata.UploadedHash || hash == localMetadata.AcceptedHash;
    }

    private string ComputeHash(IStorageProvider provider)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var record in records) hash.AppendData(Encoding.UTF8.GetBytes(GetText(record, provider)));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    private static string GetText(IStorageData record, IStorageProvider provider) =>
        provider.CachedJson.GetValueOrDefault(IStorageProvider.GetCachedJsonKey(record), "");
}
