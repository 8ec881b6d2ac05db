/*
 * Fills a recycling scroller with the levels of a pass and handles the claims made in it.
 * Initialize must run first: it stores the pass and the callbacks and reloads the scroller, which
 * asks back through GetNumberOfCells, GetCellViewSize and GetCellView. Level rows borrow reward
 * cells from one pool, and rewardViewPerLevelRow records which cells a row holds, so that they can
 * be returned before the row is filled again. A click on a cell goes through OnRewardClick to
 * ClaimLevelRowRewards, while the renewable row has its own drawing and claiming.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Points;
using Skirmish.Framework.Pools;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Scrolling;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Passes.Levels;

/// <summary>The level list of a pass: one row per level from 0, then the renewable row.</summary>
public sealed class BattlePassUpdatedScrollerContainerView : Component, IUpdatedScrollerDelegate
{
    private const float SCROLLER_OFFSET = 0.3f;
    private const int WarmUpCellCount = 10;

    public UpdatedScroller updatedScroller = null!;
    public BattlePassRewardView battlePassRewardViewPrefab = null!;
    public BattlePassLevelRowBase simpleLevelCellPrefab = null!, renewableCellPrefab = null!;

    private readonly Dictionary<BattlePassLevelRow, Queue<BattlePassRewardView>> rewardViewPerLevelRow = [];
    private UniversalObjectsPool<BattlePassRewardView> rewardsViewObjectPool = null!;
    private IBattlePass battlePass = null!;
    private CommonUiData commonUiData = null!;
    private Action<int, string, int> onRewardViewClicked = null!;
    private Action afterRewardShow = null!;
    private string currentPlacement = "";
    private int itemsCount;

    /// <param name="onRewardViewClicked">Receives the level, the column id and the reward index of every clicked cell.</param>
    /// <param name="afterRewardShow">Runs after the rewards of a claimed row have been shown.</param>
    public void Initialize(
        IBattlePass battlePass, CommonUiData commonUiData, Action<int, string, int> onRewardViewClicked, Action afterRewardShow,
        string currentPlacement)
    {
        (this.battlePass, this.commonUiData, this.currentPlacement) = (battlePass, commonUiData, currentPlacement);
        (this.onRewardViewClicked, this.afterRewardShow) = (onRewardViewClicked, afterRewardShow);
        // Created on the first call only, so a repeated Initialize goes on using the same cells.
        rewardsViewObjectPool ??= new(battlePassRewardViewPrefab, Object.Parent, WarmUpCellCount);
        // Levels count from 0, hence the extra 1. With MaxRewardsLevel 30 and
        // MaxRenewableRewardsLevel 1 there are 32 rows: 0 to 30 for levels and 31 for the
        // renewable reward.
        itemsCount = battlePass.LevelsSettings.MaxRewardsLevel + BattlePassLevelsSettings.MaxRenewableRewardsLevel + 1;
        // The fields above must be set by now, because reloading calls back into this object.
        updatedScroller.Delegate = this;
        updatedScroller.ForceInit();
        updatedScroller.ReloadData();
    }

    /// <summary>Jumps to the highest level with a claimable reward, or else to the next level.</summary>
    public void ScrollToDesiredLevel()
    {
        // Without a claimable level the count itself is the target: for reached levels 0 to 4 that
        // is 5, the level after them.
        var target = battlePass.GetReachedLevels().LastOrDefault(HasClaimableReward, battlePass.GetReachedLevels().Count());
        updatedScroller.JumpToDataIndex(target, SCROLLER_OFFSET);

        bool HasClaimableReward(int level) => GetRewardKeys(level).Any(CanClaim);
    }

    public void ReloadView()
    {
        // Inactive rows are skipped, as GetCellView fills a row when the scroller asks for it.
        // Refreshing a known row adds no key, so the dictionary can be enumerated meanwhile.
        foreach (var row in rewardViewPerLevelRow.Keys.Where(row => row.IsActive)) RefreshLevelRowView(row.DataIndex, row);
    }

    public void FreeLevelRowRewards()
    {
        // The rows stay as keys with empty queues, which the next refresh fills again.
        foreach (var cells in rewardViewPerLevelRow.Values) ReturnToPool(cells);
    }

    public int GetNumberOfCells(UpdatedScroller scroller) => itemsCount;

    public float GetCellViewSize(UpdatedScroller scroller, int dataIndex) => GetRowTemplate(dataIndex).GetLength(scroller);

    public UpdatedScrollerCeilView GetCellView(UpdatedScroller scroller, int dataIndex, int cellIndex)
    {
        var row = scroller.GetCellView(GetRowTemplate(dataIndex));
        if (row is BattlePassLevelRow levelRow) RefreshLevelRowView(dataIndex, levelRow);
        else if (row is BattlePassRenewableLevelRow renewableRow) RenderRenewableRow(renewableRow);
        else throw new InvalidCastException($"Can't cast to battle pass view: {row.GetType()}");
        return row;
    }

    private BattlePassLevelRowBase GetRowTemplate(int dataIndex) =>
        dataIndex < itemsCount - 1 ? simpleLevelCellPrefab : renewableCellPrefab;

    /// <summary>
    /// Ordered by column, then by index: two columns with one and two rewards give three keys, the
    /// last two with indexes 0 and 1.
    /// </summary>
    private IEnumerable<BattlePassRewardViewData> GetRewardKeys(int level) =>
        from column in battlePass.RewardColumns.Values
        from index in Enumerable.Range(0, column.GetRewards(level).Length)
        select new BattlePassRewardViewData(level, column.Id, index);

    private bool CanClaim(BattlePassRewardViewData key) => battlePass.CanClaimReward(key.Level, key.ColumnId, key.RewardIndex);

    /// <summary>
    /// The position in the pass's column order picks the parent and the colour of a cell. An
    /// unknown id gives the number of columns, one past the last index.
    /// </summary>
    private int GetColumnIndex(string columnId) => battlePass.RewardColumns.Keys.TakeWhile(id => id != columnId).Count();

    private void ReturnToPool(Queue<BattlePassRewardView> cells)
    {
        while (cells.TryDequeue(out var cell)) rewardsViewObjectPool.Return(cell);
    }

    private void RefreshLevelRowView(int level, BattlePassLevelRow row)
    {
        // Cells go back first, since a recycled row still holds those of the level it showed
        // before.
        if (rewardViewPerLevelRow.TryGetValue(row, out var cells)) ReturnToPool(cells);
        else rewardViewPerLevelRow[row] = cells = [];
        // The offset changes only the printed number; the comparisons use the plain level. At
        // total level 5, row 4 has its lower line filled and row 5 does not.
        row.RenderLevelView(level + battlePass.ViewConfig.ProgressViewOffset,
            isCompleted: battlePass.GetProgress().Level >= level, isNextCompleted: level < battlePass.GetTotalLevel());
        foreach (var key in GetRewardKeys(level))
        {
            var cell = rewardsViewObjectPool.Rent();
            cells.Enqueue(cell);
            UpdateRewardView(key, cell);
            row.SetRewards(GetColumnIndex(key.ColumnId), cell);
        }
    }

    private void UpdateRewardView(BattlePassRewardViewData key, BattlePassRewardView cell)
    {
        var column = battlePass.RewardColumns[key.ColumnId];
        cell.SetData(key);
        cell.SetOnClickAction(clicked => OnRewardClick(clicked.GetData()).Forget());
        cell.RenderReward((IClientReward)column.GetRewards(key.Level)[key.RewardIndex], GetColumnIndex(key.ColumnId),
            commonUiData.UnitViewsStorage);
        cell.RenderState(isLocked: !column.IsBought(), isClaimed: column.IsRewardClaimed(key.Level, key.RewardIndex),
            isAvailable: CanClaim(key));
    }

    private async Task OnRewardClick(BattlePassRewardViewData key)
    {
        // Told about locked and claimed cells too; the claim below also needs the reward to be
        // claimable and its row to be in the scroller.
        onRewardViewClicked(key.Level, key.ColumnId, key.RewardIndex);
        if (!CanClaim(key) || updatedScroller.GetCellViewAtDataIndex(key.Level) is not BattlePassLevelRow row) return;
        await ClaimLevelRowRewards(row);
        afterRewardShow();
    }

    /// <summary>
    /// One click claims all claimable rewards of the row, not just the clicked one. Each cell is
    /// redrawn right after its claim, before the rewards are presented.
    /// </summary>
    private async Task ClaimLevelRowRewards(BattlePassLevelRow row)
    {
        var claims = new List<(RectTransform From, IReadOnlyList<IReward> Rewards)>();
        foreach (var cell in rewardViewPerLevelRow[row].Where(cell => CanClaim(cell.GetData())))
        {
            var key = cell.GetData();
            claims.Add((cell.Transform, battlePass.ClaimReward(key.Level, key.ColumnId, key.RewardIndex, currentPlacement)));
            UpdateRewardView(key, cell);
        }

        // Tokens have no counter to fly to.
        var granted = claims.SelectMany(claim => claim.Rewards).ToList();
        // One token is enough to have all rewards merged, shown together and awaited; otherwise
        // each claim flies from its own cell and the method ends without waiting.
        if (granted.OfType<TokenReward>().Any()) await granted.MergeRewards().ShowRewards(commonUiData);
        else claims.ForEach(claim => claim.Rewards.FlyToCounters(claim.From));
    }

    private void RenderRenewableRow(BattlePassRenewableLevelRow row)
    {
        var level = itemsCount - 1;
        var isReached = battlePass.GetTotalLevel() >= level;
        var texts = commonUiData.LocalizationManager;
        // Called for the count alone; with 0 the row is drawn as not claimable.
        battlePass.CanClaimRenewableReward(out var unclaimed);
        row.RenderLevelView(level + battlePass.ViewConfig.ProgressViewOffset, isReached, isReached);
        row.RenderRenewable(battlePass.GetRenewableProgress().Points, battlePass.LevelsSettings.GetRenewablePointsToNextLevel(),
            unclaimed, texts.GetLocalizedString(BP_RENEWABLE_LEVEL_TASK), texts.GetLocalizedString(BP_RENEWABLE_LEVEL_INFO));
        row.SetOnClickAction(OnRenewableRewardClick);
    }

    private void OnRenewableRewardClick(BattlePassRenewableLevelRow row)
    {
        if (battlePass.CanClaimRenewableReward(out _))
        {
            battlePass.ClaimRenewableRewards(currentPlacement).FlyToCounters(row.Transform);
            // ReloadView covers level rows only, so this row is redrawn here after its claim.
            RenderRenewableRow(row);
        }
        else RewardsPopup.Show(row.ToolTipPosition, battlePass.GetRenewableRewards().OfType<IClientReward>(),
            isPreferredUp: true);
    }
}
