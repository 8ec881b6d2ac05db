using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Two saves to choose from. The times are local, and 1970 for a save that was never uploaded.</summary>
public sealed record CloudSaveUserChoiceScreenData(
    DateTime SyncTimeCloud, DateTime SyncTimeLocal, IStorageData[] DataCloud, IStorageData[] DataLocal);

/// <param name="Version">The newer version of the game that has saved the progress.</param>
public sealed record CloudSaveAppUpdateScreenData(string Version);
