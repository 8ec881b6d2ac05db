/*
 * Picks the few chest levels to show around the player's progress. It merges the configured
 * levels, the levels of unopened chests and a window of periodic levels into one sorted list, then
 * cuts a slice that starts at the last opened chest.
 */
using Skirmish.Data.Settings;
using Skirmish.Data.Users;

namespace Skirmish.Ui.Menu;

/// <param name="LevelChest">The earned chest, if it has not been opened yet.</param>
public readonly record struct LevelChestProgressionData(int LevelIndex, bool IsClosed, UserLevelChest? LevelChest = null);

public static class LevelChestProgression
{
    public const int LEVEL_CHESTS_COUNT = 3;

    /// <summary>Returns the last opened chest and the ones after it, in level order.</summary>
    public static LevelChestProgressionData[] GetProgressionLevels(
        LevelChestsConfig config, IEnumerable<UserLevelChest> unopened, int completedLevels)
    {
        // ToDictionary throws on a repeated key, so only the first chest of a level is kept.
        var chests = unopened.DistinctBy(chest => chest.LevelIndex).ToDictionary(chest => chest.LevelIndex);
        var firstClosedLevel = chests.Count > 0 ? chests.Keys.Min() : completedLevels + 1;
        var levels = config.LevelChestConfigs.Select(row => row.AfterLevel).Concat(chests.Keys)
            .Concat(PeriodicLevelsAround(config, firstClosedLevel)).Where(level => level > 0).Distinct().Order().ToList();
        // With levels 10, 15, 20 and 25 and 10 completed, the slice is 10, 15, 20. Near the end it
        // moves back to stay full. A negative start skips nothing.
        var start = Math.Min(levels.FindLastIndex(level => level < firstClosedLevel), levels.Count - LEVEL_CHESTS_COUNT);
        return [.. levels.Skip(start).Take(LEVEL_CHESTS_COUNT).Select(level => new LevelChestProgressionData(
            level, IsClosed: level > completedLevels || chests.ContainsKey(level), chests.GetValueOrDefault(level)))];
    }

    private static IEnumerable<int> PeriodicLevelsAround(LevelChestsConfig config, int level)
    {
        if (config.EachLevel <= 0) return [config.AfterLevel];
        // The last period before the given level: for level 11, AfterLevel 5 and EachLevel 5 it is
        // (11 - 1 - 5) / 5 = 1, which is level 10.
        var firstPeriod = Math.Max(0, (level - 1 - config.AfterLevel) / config.EachLevel);
        return Enumerable.Range(firstPeriod, LEVEL_CHESTS_COUNT + 1)
            .Select(period => config.AfterLevel + period * config.EachLevel);
    }
}
