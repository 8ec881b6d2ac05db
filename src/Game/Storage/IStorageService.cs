using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// <summary>Loads the player's progress, then saves each record whenever it changes.</summary>
public interface IStorageService : IDisposable
{
    event Action<string>? NeedAppUpdate;
    event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;

    bool IsInitialized { get; }
    bool IsInitializing { get; }
    bool IsSyncActive { get; }
    bool IsSyncActivating { get; }
    StorageSyncState SyncState { get; }

    /// <summary>Loads all records. Call again to switch to another strategy.</summary>
    Task Initialize(IStorageSyncStrategy storageSyncStrategy, params IParameter[] storageParameters);
    Task ActivateSync(params IParameter[] storageParameters);
    Task DeactivateSync();

    /// <summary>Writes pending changes immediately.</summary>
    Task Save();

    /// <summary>Writes all records, changed or not.</summary>
    Task SaveAll();

    /// <summary>Deletes the stored data. Records in memory keep their state.</summary>
    Task Clear();
}
