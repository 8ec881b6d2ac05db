/*
 * Looks up configured rewards by column id and level, where the level is the index into the
 * column's entries.
 */
using Skirmish.Data;

namespace Skirmish.Events.Passes.Columns;

public sealed class BattlePassRewardsStorage(BattlePassColumnConfig[] columns, BattlePassRenewableLevelConfig renewableLevel)
{
    /// <summary>
    /// With three entries, levels 0 to 2 are valid. A null entry or an unknown column throws
    /// KeyNotFoundException, but a level outside the array throws IndexOutOfRangeException.
    /// </summary>
    public IReward[] GetRewards(int level, string columnId) => GetLevels(columnId)[level] is { } entry
        ? [.. entry.BattlePassRewards]
        : throw new KeyNotFoundException($"Not found battle pass level config with level {level} and column {columnId}");

    /// <summary>The number of level entries of the column.</summary>
    public int GetCountRewards(string columnId) => GetLevels(columnId).Length;

    public IReward[] GetRenewableRewards() => renewableLevel.BattlePassRewards;

    private BattlePassLevelReward[] GetLevels(string columnId) =>
        Array.Find(columns, column => column.Id == columnId)?.BattlePassLevelRewards
        ?? throw new KeyNotFoundException($"Not found battle pass level config with column {columnId}");
}
