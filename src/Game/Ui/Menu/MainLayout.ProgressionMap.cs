using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Ui.Menu;

// The level chests around the player's progress.
public sealed partial class MainLayout
{
    private const int LEVEL_CHESTS_COUNT = 3;

    /// <param name="currentLevelIndex">The number of completed levels.</param>
    public void RenderProgressionMap(int currentLevelIndex)
    {
        var completed = Math.Max(0, currentLevelIndex);
        var config = commonUiData.Services.Get<IConfigDataService>().GetOrDefault<LevelChestsConfig>(LEVEL_CHESTS_CONFIG);
        var chests = Db.Instance.User.Value.AvailableLevelChests.LevelChests;
        progressionMap.Render(GetProgressionLevels(config ?? new(), chests, completed), completed);
    }

    /// <summary>Returns the last opened chest and the ones after it, in level order.</summary>
    internal static LevelChestProgressionData[] GetProgressionLevels(
        LevelChestsConfig config, IEnumerable<UserLevelChest> unopened, int levelIndex)
    {
        var chests = unopened.DistinctBy(chest => chest.LevelIndex).ToDictionary(chest => chest.LevelIndex);
        var hasAvailableChests = chests.Count > 0;
        var currentLevelIndex = hasAvailableChests ? chests.Keys.Min() : levelIndex;
        // An earned chest stays reachable when the levels of the settings have changed.
        var levels = config.LevelChestConfigs.Select(row => row.AfterLevel).Concat(chests.Keys)
            .Concat(PeriodicLevelsAround(config, currentLevelIndex)).Where(level => level > 0).Distinct().Order().ToList();
        return [.. Enumerable.Range(0, Math.Min(LEVEL_CHESTS_COUNT, levels.Count))
            .Select(chestIndex => GetChestLevelIndex(levels, currentLevelIndex, chestIndex, hasAvailableChests))
            .Select(level => new LevelChestProgressionData(
                chests.GetValueOrDefault(level), level, IsClosed: level > levelIndex || chests.ContainsKey(level)))];
    }

    /// <param name="levels">All levels with a chest, in order.</param>
    /// <param name="currentLevelIndex">The level of the first earned chest, or else the number of completed levels.</param>
    private static int GetChestLevelIndex(
        List<int> levels, int currentLevelIndex, int chestIndex, bool hasAvailableChests)
    {
        var firstClosedLevel = hasAvailableChests ? currentLevelIndex : currentLevelIndex + 1;
        var lastOpened = levels.FindLastIndex(level => level < firstClosedLevel);
        return levels[Math.Max(0, Math.Min(lastOpened, levels.Count - LEVEL_CHESTS_COUNT)) + chestIndex];
    }

    private static IEnumerable<int> PeriodicLevelsAround(LevelChestsConfig config, int level)
    {
        if (config.EachLevel <= 0) return [config.AfterLevel];
        var firstPeriod = Math.Max(0, (level - 1 - config.AfterLevel) / config.EachLevel);
        return Enumerable.Range(firstPeriod, LEVEL_CHESTS_COUNT + 1)
            .Select(period => config.AfterLevel + period * config.EachLevel);
    }
}
