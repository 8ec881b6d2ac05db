using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// Decides where a save goes, and which copy counts when device and cloud differ.
public interface IStorageSyncStrategy : IStorageActions
{
    const string TAG = "Storage.Sync";

    event Action<bool>? IsSyncActiveChanged;
    event Action<bool>? IsSyncActivatingChanged;
    event Action<StorageSyncState>? SyncStateChanged;

    /// The progress was saved by this newer version of the game.
    event Action<string>? NeedAppUpdate;

    /// The cloud's progress is newer: the player has to choose between the device's and the cloud's.
    event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;

    bool IsSyncActivating { get; }
    bool IsSyncActive { get; }
    StorageSyncState SyncState { get; }

    /// Takes the records and loads them.
    Task Initialize(IStorageData[] storageDataArray, IParameter[] storageParameters);

    Task ActivateSync(IParameter[] storageParameters);
    Task DeactivateSync();
    void ClearCache();
}
