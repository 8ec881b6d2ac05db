using Skirmish.Data.Users;

namespace Skirmish.Ui.Menu;

/// <summary>One point of the progression map.</summary>
/// <param name="LevelChest">The earned chest, if it has not been opened yet.</param>
public readonly record struct LevelChestProgressionData(UserLevelChest? LevelChest, int LevelIndex, bool IsClosed);
