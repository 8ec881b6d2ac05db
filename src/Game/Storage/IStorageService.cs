using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// Keeps all of the player's progress: loads it once, then saves each record whenever it changes.
public interface IStorageService : IDisposable
{
    event Action<string>? NeedAppUpdate;
    event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;

    bool IsInitialized { get; }
    bool IsInitializing { get; }
    bool IsSyncActive { get; }
    bool IsSyncActivating { get; }
    StorageSyncState SyncState { get; }

    /// Loads everything. Called again, it goes on with another strategy.
    Task Initialize(IStorageSyncStrategy storageSyncStrategy, params IParameter[] storageParameters);
    Task ActivateSync(params IParameter[] storageParameters);
    Task DeactivateSync();

    /// Writes at once what is still waiting.
    Task Save();

    /// Writes everything, changed or not.
    Task SaveAll();

    /// Removes what is stored; what the game holds stays.
    Task Clear();
}
