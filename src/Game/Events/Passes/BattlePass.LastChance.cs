/*
 * Lets a finished pass still offer its unbought columns. End freezes the start time, level, owned
 * columns and offer flag in a snapshot, and from then on the offer is computed from it, whatever
 * the repositories hold by then. Before End, State is read afresh from the repositories on each
 * use.
 */
using Skirmish.Data.Prices;
using Skirmish.Events.Passes.Columns;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.Events.Passes;

// The end of a pass and the offer that follows it.
public sealed partial class BattlePass
{
    private Snapshot? snapshot;

    /// <summary>
    /// Also true when the activity has stopped but End has not been called yet.
    /// </summary>
    public bool HasEnded => snapshot != null || !Activity.IsActive();

    private Snapshot State => snapshot ?? new Snapshot(
        StartTime, GetProgress().Level, GetAvailableColumns(), repositories.AvailableColumnsRepository.CanShowLastChance());

    private IEnumerable<BattlePassRewardColumn> PaidColumns =>
        RewardColumns.Values.Where(column => column.Price is not FreePrice);

    public void End()
    {
        // The point sources are cut off first, so that they add no progress after the state is
        // frozen. A second call keeps the first snapshot, because State returns it.
        Dispose();
        snapshot = State;
    }

    public bool HasLastChanceBuy() => config.HasLastChance && HasEnded && State is { CanShowLastChance: true } state
        && PaidColumns.Any(column => !state.OwnedColumns.Contains(column.Id));

    public void SetLastChanceShown()
    {
        // The frozen flag needs its own update, or HasLastChanceBuy would go on offering after the
        // offer was shown.
        if (snapshot != null) snapshot = snapshot with { CanShowLastChance = false };
        // Once the queue has returned to this pass, the stored flag belongs to the next season.
        var hasNextTurnBegun = snapshot != null && Activity.GetParameter<IsEnabledParameter>() is { Value: true };
        if (!hasNextTurnBegun) repositories.AvailableColumnsRepository.SetLastChanceShown();
    }

    public IReadOnlyList<IBattlePassRewardColumn> GetLastChanceData()
    {
        // Read once, so that all columns are built from the same state.
        var state = State;
        var columns = new List<IBattlePassRewardColumn>();
        foreach (var column in PaidColumns)
        {
            var isBought = state.OwnedColumns.Contains(column.Id);
            // Levels start at 0, hence the + 1. At level 5 with 3 extra levels, a bought column
            // gets 6 levels and an unbought one 9, both capped by the column's maximum.
            var count = Math.Min(state.Level + 1 + (isBought ? 0 : config.LastChanceCountLevels), column.MaxLevel);
            var offered = new LastChanceColumn(column.Id, column.Price, count, config.LastChanceCountLevels, isBought,
                [.. Enumerable.Range(0, count).Select(column.GetRewards)], rewardsService, offersService,
                columns.LastOrDefault());
            offersService.ReceiveResult += offered.OnOfferReceived;
            columns.Add(offered);
        }
        return columns;
    }

    private sealed record Snapshot(DateTime StartTime, int Level, List<string> OwnedColumns, bool CanShowLastChance);
}
