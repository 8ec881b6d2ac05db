/*
 * Hands saving, loading and removal to one local provider, which Initialize chooses, prepares and
 * then uses to fill the given records. Initialize has to finish before the other storage calls.
 * The sync members only satisfy the interface: their state is constant and their tasks are already
 * complete.
 */
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

/// <summary>Stores progress on this device only, without cloud sync.</summary>
public sealed class LocalOnlyStorageSyncStrategy : IStorageSyncStrategy
{
    private IStorageProvider? provider;

    /// <summary>
    /// The empty accessors discard handlers, because nothing here raises these events.
    /// </summary>
    event Action<bool>? IStorageSyncStrategy.IsSyncActiveChanged { add { } remove { } }
    event Action<bool>? IStorageSyncStrategy.IsSyncActivatingChanged { add { } remove { } }
    event Action<StorageSyncState>? IStorageSyncStrategy.SyncStateChanged { add { } remove { } }
    event Action<string>? IStorageSyncStrategy.NeedAppUpdate { add { } remove { } }
    event Action<IStorageMetadata, IStorageMetadata>? IStorageSyncStrategy.NeedUserChose { add { } remove { } }
    event Action? IStorageSyncStrategy.CloudSaveLoaded { add { } remove { } }

    public bool IsSyncActivating => false;
    public bool IsSyncActive => false;
    public StorageSyncState SyncState => StorageSyncState.None;

    /// <summary>
    /// Save, Load and Remove throw at the call itself before Initialize, not through their task,
    /// while ClearCache then does nothing.
    /// </summary>
    private IStorageProvider Provider => provider ?? throw new InvalidOperationException("The storage is not initialized.");

    public async Task Initialize(IStorageData[] storageDataArray, IParameter[] storageParameters)
    {
        DevLog.Log(IStorageSyncStrategy.TAG, "Local Only | Storage sync strategy initializing.");
        provider = storageParameters.GetParameter<LocalStorageProviderParameter>()?.value ?? new LocalStorageProvider();
        // Must precede the load, because the default provider takes its JSON settings here and
        // reads the records with them.
        await provider.Initialize(storageParameters);
        await provider.Load(storageDataArray);
        DevLog.Log(IStorageSyncStrategy.TAG, "Local Only | Storage sync strategy initialized | IsCloudSyncEnabled: False");
    }

    public Task ActivateSync(IParameter[] storageParameters) => Task.CompletedTask;
    public Task DeactivateSync() => Task.CompletedTask;
    public void ClearCache() => provider?.ClearCache();
    /// <summary>
    /// The empty array adds no records, but the forced save makes the default provider write those
    /// still pending from earlier batched saves, and retry failed ones.
    /// </summary>
    public Task SaveToDevice() => Save(Array.Empty<IStorageData>(), forceSave: true);

    public Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData =>
        Provider.Save(dataArray, forceSave, canceller);

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData =>
        Provider.Load(dataArray, canceller);

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData =>
        Provider.Remove(dataArray, canceller);
}
