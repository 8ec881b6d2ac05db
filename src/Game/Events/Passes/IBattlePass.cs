using Skirmish.Data;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Events.Passes;

/// <summary>
/// One turn of a battle pass. Points raise the level from 0 to <see cref="BattlePassLevelsSettings.MaxRewardsLevel"/>, and then
/// fill the renewable level. Each level unlocks its rewards in the columns that the player owns.
/// </summary>
public interface IBattlePass : IObservable<BattlePassProgressChangedEventData>, IObservable<BattlePassRenewableRewardClaimed>,
    IObservable<BattlePassRewardClaimed>, IDisposable
{
    /// <summary>By id, in display order.</summary>
    IReadOnlyDictionary<string, BattlePassRewardColumn> RewardColumns { get; }

    string Id { get; }
    bool IsSequentialPurchase { get; }
    DateTime StartTime { get; }
    DateTime EndTime { get; }
    IActivity Activity { get; }
    IBattlePassAnalyticsWrapper Analytics { get; }
    BattlePassViewConfig ViewConfig { get; }
    IBattlePassCycleRepository CycleRepository { get; }
    IBattlePassAnalyticsRepository AnalyticsRepository { get; }
    BattlePassLevelsSettings LevelsSettings { get; }

    /// <summary>Stays true after <see cref="End"/>, even if the activity starts its next season.</summary>
    bool HasEnded { get; }

    bool CanClaimReward(int level, string columnId, int rewardIndex);
    bool CanClaimRenewableReward(out int count);

    /// <summary>Returns what was granted. The claim stays recorded if the grant fails.</summary>
    IReadOnlyList<IReward> ClaimReward(int level, string columnId, int rewardIndex, string tagPrefix);

    IReadOnlyList<IReward> ClaimRenewableRewards(string tagPrefix);
    BattlePassProgress GetProgress();
    BattlePassProgress GetRenewableProgress();
    IReward[] GetRenewableRewards();

    /// <summary>The ids of the owned columns, in order of acquisition.</summary>
    List<string> GetAvailableColumns();

    bool HasUnclaimedColumnRewards(string columnId);
    bool HasUnclaimedRewards();
    bool HasLastChanceBuy();
    void SetLastChanceShown();

    /// <summary>Creates one last-chance column per paid column.</summary>
    IReadOnlyList<IBattlePassRewardColumn> GetLastChanceData();

    /// <summary>Resets the stored data for the next season and disposes this object.</summary>
    void ClearLocalData();

    /// <summary>Stops counting points and takes a snapshot for the last chance, which outlasts the next reset.</summary>
    void End();
}
