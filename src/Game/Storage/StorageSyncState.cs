namespace Skirmish.Storage;

/// <summary>The state of the latest cloud sync.</summary>
public enum StorageSyncState
{
    None = 0,
    Syncing = 1,
    Success = 2,
    Failed = 3,
}
