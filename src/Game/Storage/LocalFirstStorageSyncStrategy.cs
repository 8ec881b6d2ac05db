using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

/// <summary>
/// Saves on the device first and uploads changed progress to the cloud while sync is active. Each upload contains all records, so
/// that the cloud never mixes the progress of two devices.
/// </summary>
public sealed partial class LocalFirstStorageSyncStrategy : IStorageSyncStrategy
{
    private const string Tag = IStorageSyncStrategy.TAG;

    private readonly HashSet<IStorageData> changedSinceUpload = [];
    private IStorageData[] records = [];
    private IStorageProvider? localProvider, cloudProvider;
    private StorageSyncMetadata localMetadata = new(), cloudMetadata = new();
    private SaveOwner? player;
    private DataVersionParameter? dataVersion;

    public event Action<bool>? IsSyncActiveChanged;
    public event Action<bool>? IsSyncActivatingChanged;
    public event Action<StorageSyncState>? SyncStateChanged;
    public event Action<string>? NeedAppUpdate;
    public event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;
    public event Action? CloudSaveLoaded;

    public bool IsSyncActivating { get; private set; }
    public bool IsSyncActive { get; private set; }
    public StorageSyncState SyncState { get; private set; }
    public bool IsSaveRefused { get; private set; }
    public bool IsPlayerAway { get; private set; }

    private IStorageProvider Local => localProvider ?? throw new InvalidOperationException("The storage is not initialized.");

    /// <summary>A provider that is not ready ignores every call.</summary>
    private IStorageProvider Cloud => cloudProvider is { IsReady: true } ? cloudProvider
        : throw new CloudNotReadyException();

    private string PendingId => localMetadata.PendingId ?? Host.Current.DeviceInfo.Id;

    /// <summary>Loads the records from the device. The cloud is not read before <see cref="ActivateSync"/>.</summary>
    public async Task Initialize(IStorageData[] storageDataArray, IParameter[] storageParameters)
    {
        DevLog.Log(Tag, "Sync Initialize | GLOBAL | Local First storage sync strategy initializing...");
        var key = storageParameters.GetParameter<MetadataKeyParameter>()?.value;
        var collection = storageParameters.GetParameter<MetadataCollectionParameter>()?.value;
        (localMetadata, cloudMetadata) = (new(key, collection), new(key, collection));
        records = storageDataArray;
        DevLog.Log(Tag, "Sync Initialize | LOCAL | START | Local storage provider initializing...");
        awaitReading = storageParameters.GetParameter<AwaitReadingParameter>()?.value ?? awaitReading;
        localProvider = storageParameters.GetParameter<LocalStorageProviderParameter>()?.value ?? new LocalStorageProvider();
        await localProvider.Initialize(storageParameters);
        if (!localProvider.IsReady)
        {
            DevLog.Log(Tag, "Sync Initialize | LOCAL | FAIL | Local storage provider not initialized.");
            throw new InvalidOperationException("The local storage provider is not ready.");
        }
        // The metadata last, because a lost record deletes it.
        await localProvider.Load<IStorageData>([.. records, localMetadata]);
        DevLog.Log(Tag, $"Sync Initialize | LOCAL | SUCCESS | Local storage provider initialized. Metadata: {localMetadata}");

        if (localMetadata.Owner == null
            && storageParameters.GetParameter<SaveOwnerParameter>() is { value: { HasPlayer: true } owner })
        {
            localMetadata.Owner = owner;
            // The next log-in can be that of another player.
            await localProvider.Save([localMetadata], forceSave: true);
        }
        dataVersion = storageParameters.GetParameter<DataVersionParameter>();
        // The server may answer only after the services have started, which change the progress without the player.
        await SetPlayerAway(true);
        hasStartedWithCloudSave = IsPlayerAway;

        cloudProvider = storageParameters.GetParameter<CloudProviderStorageParameter>()?.cloudStorageProvider;
        try { await InitializeCloud(storageParameters); }
        catch (Exception error) { DevLog.Log(Tag, $"Sync Initialize | GLOBAL | ERROR | {error.Message}"); }

        DevLog.Log(Tag, "Sync Initialize | GLOBAL | Local First storage sync strategy initialized. "
            + $"MetadataKey: {localMetadata.Key}, MetadataCollection: {localMetadata.Collection}, isSyncActive: {IsSyncActive}");
    }

    public Task DeactivateSync()
    {
        currentUpload?.Cancel();
        currentActivation?.Cancel();
        SetActive(false);
        DevLog.Log(Tag, "Sync deactivate | SUCCESS | Sync deactivated.");
        return Task.CompletedTask;
    }

    public async Task SetPlayerAway(bool isAway)
    {
        // The cloud save must not replace what was earned in the meantime, such as the reward of an ad.
        if (!isAway && IsPlayerAway && changedSinceUpload.Count > 0) unaskedLoad?.Cancel();
        IsPlayerAway = isAway && await IsProgressUploaded();
    }

    public async Task ForgetUpload()
    {
        await ForgetLostProgress();
        // The player's own cloud save can still continue this progress.
        localMetadata.AcceptedHash ??= localMetadata.UploadedHash;
        localMetadata.UploadedHash = "";
        await SaveLocalMetadata(forceSave: true);
    }

    public void ClearCache()
    {
        localProvider?.ClearCache();
        cloudProvider?.ClearCache();
    }

    /// <summary>
    /// A forced save also uploads the changes. After a failed upload every save tries again, unless the cloud has refused it or is
    /// slow.
    /// </summary>
    public async Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        foreach (var data in dataArray) changedSinceUpload.Add(data);
        if (dataArray.Length > 0 && !IsPlayerAway) unaskedLoad?.Cancel();
        await Local.Save(dataArray, forceSave, canceller);
        if (dataArray.Length > 0 && IsPlayerAway) await AcceptChangesByTime();
        if (IsSyncActive && forceSave && changedSinceUpload.Count == 0)
            DevLog.Log(Tag, "Sync Save | SKIP | Force Sync disabled. No data to sync.");
        var isUploadDue = forceSave && changedSinceUpload.Count > 0
            || SyncState == StorageSyncState.Failed && !IsSaveRefused && !isCloudSlow;
        if (IsSyncActive && isUploadDue) await Upload(canceller);
    }

    public async Task SaveToDevice()
    {
        await Local.Save(Array.Empty<IStorageData>(), forceSave: true);
        // When the game is closed, no frame is left in which a normal save could do it.
        if (IsPlayerAway) await AcceptChangesByTime();
    }

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData =>
        Local.Load(dataArray, canceller);

    public async Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        // The cloud first: if its request fails, the local records still exist.
        if (cloudProvider is { IsReady: true }) await cloudProvider.Remove(dataArray, canceller);
        changedSinceUpload.ExceptWith(dataArray.Cast<IStorageData>());
        await Local.Remove(dataArray, canceller);
    }

    /// <summary>Stored, because the game can be closed before the player returns.</summary>
    private async Task AcceptChangesByTime(bool forceSave = false)
    {
        if (await ForgetLostProgress()) return;
        localMetadata.AcceptedHash = ComputeHash(Local);
        await SaveLocalMetadata(forceSave);
    }

    private void SetActive(bool isActive)
    {
        if (IsSyncActive == isActive) return;
        IsSyncActive = isActive;
        IsSyncActiveChanged?.Invoke(isActive);
    }

    private void SetActivating(bool isActivating)
    {
        if (IsSyncActivating == isActivating) return;
        IsSyncActivating = isActivating;
        IsSyncActivatingChanged?.Invoke(isActivating);
    }

    /// <summary>The log-in or the connection can end at any time.</summary>
    private sealed class CloudNotReadyException(string message = "Cloud storage provider not ready.")
        : InvalidOperationException(message), ITemporaryError;
}
