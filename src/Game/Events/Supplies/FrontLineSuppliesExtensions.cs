using Skirmish.Events.Quests;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.Events.Supplies;

public static class FrontLineSuppliesExtensions
{
    public static bool IsEventCompleted(this IFrontLineSupplies supplies) => supplies.QuestsGrid.ToRowArray().AreAllClaimed();

    public static bool AreAllClaimed(this IEnumerable<Quest> quests) =>
        quests.All(quest => quest.IsCompleted && quest.IsRewardClaimed);

    /// <summary>The grid without its last row and column, row by row.</summary>
    public static Quest[] GetQuestCells(this Quest[,] grid) =>
        grid.GetInnerTwoDimensionalArray(grid.GetLength(0) - 1, grid.GetLength(1) - 1).ToRowArray();

    /// <summary>The last column from the top, ending with the main chest, then the last row from the left.</summary>
    public static Quest[] GetChestCells(this Quest[,] grid) =>
        [.. grid.GetColumn(grid.GetLength(1) - 1).Union(grid.GetRow(grid.GetLength(0) - 1))];

    public static Quest GetMainChest(this Quest[,] grid) => grid[grid.GetLength(0) - 1, grid.GetLength(1) - 1];

    /// <summary>The service sets "is_enabled" for the length of a run, which tells a restart from a new run.</summary>
    internal static bool IsRunInProgress(this IActivity activity) =>
        activity.GetParameter<IsEnabledParameter>() is { Value: true };
}
