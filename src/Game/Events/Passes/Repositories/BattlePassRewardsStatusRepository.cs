/*
 * Stores which column rewards of one pass are claimed and, under a second key, a count of
 * renewable levels. The constructor and Clear both go through Reset, so the two values start over
 * together.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassRewardsStatusRepository : IBattlePassRepository
{
    BattlePassColumnRewardsStatus LoadRewardsStatus();
    void SaveRewardsStatus(BattlePassColumnRewardsStatus status);
    void SaveRenewableRewardStatus(int count);

    /// <summary>The number of renewable levels that are reached and not yet claimed.</summary>
    int LoadRenewableRewardStatus();
}

public sealed class BattlePassRewardsStatusRepository : IBattlePassRewardsStatusRepository
{
    private const string StatusKey = "status", RenewableStatusKey = "renewable_status";

    private readonly IRepositoryService scope;

    public BattlePassRewardsStatusRepository(IRepositoryService scope)
    {
        this.scope = scope;
        // The status record alone tells whether the scope is new or cleared; if it exists, the
        // count is left as it is.
        if (scope.Load<BattlePassColumnRewardsStatus>(StatusKey) == null) Reset(new());
    }

    /// <summary>
    /// The fallback object is not stored, so a claim set on it lasts only if SaveRewardsStatus
    /// follows.
    /// </summary>
    public BattlePassColumnRewardsStatus LoadRewardsStatus() => scope.Load<BattlePassColumnRewardsStatus>(StatusKey) ?? new();

    public void SaveRewardsStatus(BattlePassColumnRewardsStatus status) => scope.Save(StatusKey, status);

    public void SaveRenewableRewardStatus(int count) => scope.Save(RenewableStatusKey, count);

    public int LoadRenewableRewardStatus() => scope.Load<int>(RenewableStatusKey);

    public void Clear() => Reset(null);

    private void Reset(BattlePassColumnRewardsStatus? status)
    {
        scope.Save(StatusKey, status);
        SaveRenewableRewardStatus(0);
    }
}
