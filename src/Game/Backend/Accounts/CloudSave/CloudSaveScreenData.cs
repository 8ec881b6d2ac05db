using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Two saves to choose from. The times are local, and 1970 for a save that was never uploaded.</summary>
public sealed record CloudSaveUserChoiceScreenData(
    DateTime SyncTimeCloud, DateTime SyncTimeLocal, IStorageData[] DataCloud, IStorageData[] DataLocal)
{
    /// <summary>The version of the cloud save, which is the only one that the answer may replace.</summary>
    public string? CloudVersion { get; init; }

    /// <summary>The name of the player who owns the save. Empty if both saves belong to the same player.</summary>
    public string PlayerCloud { get; init; } = "";

    /// <inheritdoc cref="PlayerCloud"/>
    public string PlayerLocal { get; init; } = "";
}

/// <param name="Version">The newer version of the game that has saved the progress.</param>
public sealed record CloudSaveAppUpdateScreenData(string Version);
