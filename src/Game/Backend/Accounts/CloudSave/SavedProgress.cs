using Skirmish.Data.Users;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>What the player sees of a save when choosing one.</summary>
/// <param name="SyncTime">UTC; null if this copy was never uploaded.</param>
public sealed record SavedProgress(int Level, int AccountLevel, int Coins, int Diamonds, DateTime? SyncTime)
{
    /// <summary>The record of the player, which is the member "user" of this record.</summary>
    public const string ChunkId = "user_data";

    public static SavedProgress From(ChunkStorageData chunk, IStorageMetadata metadata)
    {
        var user = chunk.Data["user"]?.ToObject<User>() ?? new User();
        return new SavedProgress(
            user.CurrentLevelIndex, user.AccountLevelData.Level, user.Coins, user.Diamonds, GetSyncTime(metadata));
    }

    public static DateTime? GetSyncTime(IStorageMetadata metadata) =>
        metadata.LastSync == 0 ? null : metadata.LastSync.FromTimestamp();
}
