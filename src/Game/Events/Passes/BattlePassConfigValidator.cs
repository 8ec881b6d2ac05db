/*
 * Filters out passes whose config is incomplete. FindError returns the first problem as the end of
 * a sentence, or null, and IsUsable logs it. BattlePassFactory reads these fields without null
 * checks, so a new field that it relies on needs a check here too.
 */
namespace Skirmish.Events.Passes;

public static class BattlePassConfigValidator
{
    /// <summary>Logs each pass that cannot run, and removes it from the list and from the queue.</summary>
    public static BattlePassesConfig WithoutBrokenPasses(this BattlePassesConfig section)
    {
        // Turned into an array so that the checks run once; a lazy query would run and log again
        // for each id in the queue.
        var usable = section.BattlePassConfigs.Where(IsUsable).ToArray();
        // Queue ids that match no config at all are dropped as well.
        return new BattlePassesConfig
        {
            BattlePassConfigs = usable,
            ActivityIdQueue = [.. section.ActivityIdQueue.Where(id => usable.Any(config => config.Id == id))],
        };
    }

    private static bool IsUsable(BattlePassConfig? config)
    {
        if (FindError(config) is not { } problem) return true;
        Host.Current.Log.Error($"\"config/battle_pass.json\": the pass \"{config?.Id}\" is disabled, because {problem}.");
        return false;
    }

    private static string? FindError(BattlePassConfig? config)
    {
        // Must come first, because the later checks use the points and columns without testing for
        // null.
        if (config is not { Id: not null, AmountPointsToNextLevel: { } points, BattlePassColumnConfigs: { } columns })
            return "it lacks its id, its level points or its columns";
        if (!IsComplete(config.BaseProgressConfigs)) return "a point source is missing or unreadable";
        if (!IsComplete(config.BattlePassRenewableLevelConfig?.BattlePassRewards)) return "its renewable level is incomplete";
        // The null test stands first, so DistinctBy meets no null column. The ids a, b, a leave 2
        // distinct of 3 and are refused.
        if (columns.Any(column => column?.Id == null) || columns.DistinctBy(column => column.Id).Count() < columns.Length)
            return "its columns need distinct ids";
        // One more reward level than point entries: 3 entries lead from level 0 to level 3, which
        // makes 4 levels.
        if (Array.Find(columns, column => !HasRewards(column, points.Length + 1)) is { } incomplete)
            return $"the column \"{incomplete.Id}\" needs readable rewards for the levels 0 to {points.Length}";
        return HasViews(config.BattlePassViewConfig, columns) ? null : "its view config is incomplete";
    }

    /// <summary>
    /// Levels beyond the needed count are allowed, but they must be readable too.
    /// </summary>
    private static bool HasRewards(BattlePassColumnConfig column, int levelCount) =>
        column.BattlePassLevelRewards is { } levels && levels.Length >= levelCount
        && levels.All(level => IsComplete(level?.BattlePassRewards));

    /// <summary>
    /// A missing array counts as too short, because comparing null with &gt;= gives false.
    /// Last-chance backgrounds are needed only for paid columns.
    /// </summary>
    private static bool HasViews(BattlePassViewConfig? view, BattlePassColumnConfig[] columns) =>
        view is { MainLayoutViewConfig: not null, FirstLaunchLayoutViewConfig: not null, InfoLayoutViewConfig: not null }
        && view.BattlePassColumnIconsPaths?.Length >= columns.Length
        && view.ColumnOfferLayoutViewConfig is { } offer && offer.OfferHeaderLineSpritePaths?.Length >= columns.Length
        && offer.LastChanceColumnBackgroundSprite?.Length >= columns.Count(column => !column.IsFree);

    // The JSON converters return null for an element that they cannot read.
    private static bool IsComplete(object?[]? items) => items != null && !items.Contains(null);
}
