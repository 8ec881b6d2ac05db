using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// <summary>Loads the player's progress, then saves each record whenever it changes.</summary>
public interface IStorageService : IDisposable
{
    event Action<string>? NeedAppUpdate;
    event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;

    /// <summary>Raised after the cloud save has replaced the progress on this device.</summary>
    event Action? CloudSaveLoaded;

    bool IsInitialized { get; }
    bool IsInitializing { get; }
    bool IsSyncActive { get; }
    bool IsSyncActivating { get; }
    StorageSyncState SyncState { get; }

    /// <inheritdoc cref="IStorageSyncStrategy.IsSaveRefused"/>
    bool IsSaveRefused { get; }

    /// <inheritdoc cref="IStorageSyncStrategy.SetPlayerAway"/>
    bool IsPlayerAway { get; }

    /// <summary>
    /// Whether another save may replace the progress at any moment, or has done so and the game restarts. What the player gets now
    /// would be lost.
    /// </summary>
    bool IsBeingReplaced { get; }

    /// <summary>Loads all records. Call again to switch to another strategy.</summary>
    Task Initialize(IStorageSyncStrategy storageSyncStrategy, params IParameter[] storageParameters);
    Task ActivateSync(params IParameter[] storageParameters);
    Task DeactivateSync();

    /// <inheritdoc cref="IStorageSyncStrategy.SetPlayerAway"/>
    Task SetPlayerAway(bool isAway);

    /// <inheritdoc cref="IStorageSyncStrategy.ForgetUpload"/>
    Task ForgetUpload();

    /// <summary>Writes pending changes immediately and uploads them while cloud sync is active.</summary>
    Task Save();

    /// <summary>Writes all records, changed or not.</summary>
    Task SaveAll();

    /// <summary>Deletes the stored data. Records in memory keep their state.</summary>
    Task Clear();

    /// <summary>Sets <see cref="IsBeingReplaced"/> until the result is disposed or the game restarts.</summary>
    IDisposable ExpectReplacement();

    /// <summary>
    /// Ignores all changes until the game restarts. Call it after the cloud save has replaced the progress of a running game,
    /// because its services still hold the old state.
    /// </summary>
    void StopSaving();
}
