/*
 * Hangs each reward cell under the parent of its column, so rewardParents must follow the order of
 * the pass's columns.
 */
namespace Skirmish.Ui.Events.Passes.Levels;

public sealed class BattlePassLevelRow : BattlePassLevelRowBase
{
    /// <summary>One per column.</summary>
    public RectTransform[] rewardParents = [];

    public void SetRewards(int columnIndex, BattlePassRewardView cell) => cell.SetParent(rewardParents[columnIndex]);
}
