namespace Skirmish.Storage;

/// How the last exchange with the cloud went.
public enum StorageSyncState
{
    None = 0,
    Syncing = 1,
    Success = 2,
    Failed = 3,
}
