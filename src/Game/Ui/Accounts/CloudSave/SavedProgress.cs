using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Storage;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>What the player sees of a save when choosing one.</summary>
/// <param name="Age">The time since the save was uploaded.</param>
public sealed record SavedProgress(int Level, int AccountLevel, int Coins, int Diamonds, TimeSpan Age)
{
    /// <summary>The name of the player who owns the save. Empty if both saves belong to the same player.</summary>
    public string Player { get; init; } = "";

    // The start of 1970 in any time zone.
    private static readonly DateTime firstSyncTime = DateTime.UnixEpoch.AddHours(25);

    /// <param name="storages">From <see cref="IRemoteServicesProvider.GetRequiredStorages"/>.</param>
    /// <param name="syncTime">When the save was uploaded, by the clock of the computer. Local.</param>
    /// <param name="player">The <see cref="Player"/>.</param>
    public static SavedProgress From(IStorageData[] storages, DateTime syncTime, string player)
    {
        var chunk = storages.OfType<ChunkStorageData>().First(storage => storage.Key == "user_data");
        var user = chunk.Data["user"]?.ToObject<User>() ?? new User();
        var age = GetDisplayTime(DateTime.Now, syncTime);
        return new SavedProgress(user.CurrentLevelIndex, user.AccountLevelData.Level, user.Coins, user.Diamonds, age)
        {
            Player = player,
        };
    }

    /// <summary>A save that was never uploaded is being played now.</summary>
    public static TimeSpan GetDisplayTime(DateTime now, DateTime time) => time < firstSyncTime ? TimeSpan.Zero : now - time;

    public static string Format(TimeSpan age)
    {
        var texts = TarnWrapper.LocalizationManager;
        var (amount, unit) = age.TotalDays >= 1 ? (age.TotalDays, TIME_D)
            : age.TotalHours >= 1 ? (age.TotalHours, TIME_H)
            : (age.TotalMinutes, TIME_M);
        return amount < 1 ? texts.GetLocalizedString(CLOUD_SAVE_TIME_NOW)
            : texts.Format(CLOUD_SAVE_TIME_AGO, $"{(int)amount}{texts.GetLocalizedString(unit)}");
    }
}
