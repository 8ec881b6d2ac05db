using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>What the player sees of a save when choosing one.</summary>
/// <param name="SyncTime">UTC; null if this copy was never uploaded.</param>
public sealed record SavedProgress(int Level, int AccountLevel, int Coins, int Diamonds, DateTime? SyncTime)
{
    /// <param name="storages">From <see cref="IRemoteServicesProvider.GetRequiredStorages"/>.</param>
    /// <param name="metadata">When the save was uploaded.</param>
    public static SavedProgress From(IEnumerable<ChunkStorageData> storages, IStorageMetadata metadata)
    {
        var user = storages.First(storage => storage.Key == "user_data").Data["user"]?.ToObject<User>() ?? new User();
        return new SavedProgress(
            user.CurrentLevelIndex, user.AccountLevelData.Level, user.Coins, user.Diamonds, GetSyncTime(metadata));
    }

    public static DateTime? GetSyncTime(IStorageMetadata metadata) =>
        metadata.LastSync == 0 ? null : metadata.LastSync.FromTimestamp();
}
