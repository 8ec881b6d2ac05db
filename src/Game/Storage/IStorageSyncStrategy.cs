using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// <summary>Routes saves to local and cloud storage and resolves conflicts between them.</summary>
public interface IStorageSyncStrategy : IStorageActions
{
    const string TAG = "Storage.Sync";

    event Action<bool>? IsSyncActiveChanged;
    event Action<bool>? IsSyncActivatingChanged;
    event Action<StorageSyncState>? SyncStateChanged;

    /// <summary>Raised when the progress was saved by a newer game version, which is the argument.</summary>
    event Action<string>? NeedAppUpdate;

    /// <summary>Raised when the cloud save is newer and the player must choose. Arguments: local and cloud metadata.</summary>
    event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;

    /// <summary>Raised after the cloud save has replaced the progress on this device.</summary>
    event Action? CloudSaveLoaded;

    bool IsSyncActivating { get; }
    bool IsSyncActive { get; }
    StorageSyncState SyncState { get; }

    /// <summary>Whether the cloud has not accepted the last save, which may be too large.</summary>
    bool IsSaveRefused => false;

    /// <inheritdoc cref="SetPlayerAway"/>
    bool IsPlayerAway => false;

    /// <summary>Registers the records and loads them.</summary>
    Task Initialize(IStorageData[] storageDataArray, IParameter[] storageParameters);

    Task ActivateSync(IParameter[] storageParameters);
    Task DeactivateSync();
    void ClearCache();

    /// <summary>
    /// While the player is away, only the time changes the progress, for example when a new day brings new quests. The same happens
    /// on every other computer, so a cloud save may replace these changes without a question. Has no effect if the cloud has not
    /// confirmed all progress.
    /// </summary>
    Task SetPlayerAway(bool isAway) => Task.CompletedTask;

    /// <summary>
    /// Until the next upload, the save of another player replaces the progress on this device only after a question.
    /// </summary>
    Task ForgetUpload() => Task.CompletedTask;

    /// <summary>Writes pending changes to the device immediately. Never starts an upload.</summary>
    Task SaveToDevice();
}
