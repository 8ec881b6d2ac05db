/*
 * Runs one battle pass. Points from the progress sources go to the progress updater, and level
 * changes are reported to analytics. Progress, owned columns and claims are loaded from the
 * repositories when asked for. A claim is checked, stored as taken, announced, and then granted
 * through the rewards provider. The links to the sources exist from construction until Dispose,
 * which End and ClearLocalData also call.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Events.Progress;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;
using static Skirmish.Data.Constants;

namespace Skirmish.Events.Passes;

public sealed partial class BattlePass : IBattlePass
{
    private readonly BattlePassConfig config;
    private readonly BattlePassRewardsStorage rewardsStorage;
    private readonly BattlePassProgressUpdater progressUpdater;
    private readonly BattlePassRepositoryContainer repositories;
    private readonly IBattlePassRewardsProvider rewardsProvider;
    private readonly IRewardsService rewardsService;
    private readonly IOffersService offersService;
    private readonly IsolatedSubject<BattlePassRewardClaimed> rewardClaimed = new();
    private readonly IsolatedSubject<BattlePassRenewableRewardClaimed> renewableRewardClaimed = new();
    /// <summary>
    /// Owns the links between sources, updater and analytics, and also the sources that are
    /// disposable. Once it is disposed, the sources no longer add points.
    /// </summary>
    private readonly CompositeDisposable subscriptions;

    /// <summary>
    /// A new pass listens for points at once; there is no separate start call.
    /// </summary>
    public BattlePass(
        BattlePassConfig config, BattlePassLevelsSettings levelsSettings,
        IReadOnlyDictionary<string, BattlePassRewardColumn> rewardColumns, BattlePassRewardsStorage rewardsStorage,
        BattlePassProgressUpdater progressUpdater, BattlePassRepositoryContainer repositories,
        IBattlePassRewardsProvider rewardsProvider, IActivity activity, IBattlePassAnalyticsWrapper analytics,
        IRewardsService rewardsService, IOffersService offersService, IProgressObservable[] progressObservables)
    {
        this.config = config;
        this.rewardsStorage = rewardsStorage;
        this.progressUpdater = progressUpdater;
        this.repositories = repositories;
        this.rewardsProvider = rewardsProvider;
        this.rewardsService = rewardsService;
        this.offersService = offersService;
        LevelsSettings = levelsSettings;
        RewardColumns = rewardColumns;
        Activity = activity;
        Analytics = analytics;
        // Set up last, because the level handler hands this pass to analytics, which reads the
        // properties assigned above.
        subscriptions =
        [
            progressObservables.Merge().Subscribe(progressUpdater.AddPoints),
            progressUpdater.Subscribe<BattlePassLevelChangedEventData>(_ => analytics.BattlePassProgress(this)),
            .. progressObservables.OfType<IDisposable>(),
        ];
    }

    public IReadOnlyDictionary<string, BattlePassRewardColumn> RewardColumns { get; }
    public string Id => config.Id;
    public bool IsSequentialPurchase => config.IsSequentialPurchase;
    /// <summary>
    /// After End the frozen start wins, because the activity may already hold the start of a later
    /// run. Without a snapshot or a parameter, the start is timestamp 0.
    /// </summary>
    public DateTime StartTime => snapshot?.StartTime ?? (Activity.GetParameter<StartTimeParameter>()?.Value ?? 0).FromTimestamp();
    /// <summary>
    /// A missing duration counts as 0, which makes the end equal to the start.
    /// </summary>
    public DateTime EndTime => StartTime.AddSeconds((long)(Activity.GetParameter<DurationParameter>()?.Value ?? 0));
    public IActivity Activity { get; }
    public IBattlePassAnalyticsWrapper Analytics { get; }
    public BattlePassViewConfig ViewConfig => config.BattlePassViewConfig;
    public IBattlePassCycleRepository CycleRepository => repositories.CycleRepository;
    public IBattlePassAnalyticsRepository AnalyticsRepository => repositories.AnalyticsRepository;
    public BattlePassLevelsSettings LevelsSettings { get; }

    public IDisposable Subscribe(IObserver<BattlePassProgressChangedEventData> observer) => progressUpdater.Subscribe(observer);

    public IDisposable Subscribe(IObserver<BattlePassRenewableRewardClaimed> observer) =>
        renewableRewardClaimed.Subscribe(observer);

    public IDisposable Subscribe(IObserver<BattlePassRewardClaimed> observer) => rewardClaimed.Subscribe(observer);

    public BattlePassProgress GetProgress() => repositories.ProgressRepository.LoadProgress();

    public BattlePassProgress GetRenewableProgress() => repositories.ProgressRepository.LoadRenewableProgress();

    public IReward[] GetRenewableRewards() => rewardsStorage.GetRenewableRewards();

    /// <summary>
    /// Copied into a new list, so that the end snapshot keeps its own columns.
    /// </summary>
    public List<string> GetAvailableColumns() => [.. repositories.AvailableColumnsRepository.LoadAvailableColumns()];

    /// <summary>
    /// The current level itself counts as reached: at level 3, levels 0 to 3 can be claimed and 4
    /// cannot. An unknown column gives false. A reward that the service does not know is refused,
    /// so it stays unclaimed instead of being marked as taken.
    /// </summary>
    public bool CanClaimReward(int level, string columnId, int rewardIndex) =>
        RewardColumns.TryGetValue(columnId, out var column) && column.IsBought()
        && !column.IsRewardClaimed(level, rewardIndex) && GetProgress().Level >= level
        && rewardsService.IsKnown(column.GetRewards(level)[rewardIndex]);

    /// <summary>
    /// Throws if the reward cannot be claimed, so callers should ask CanClaimReward first. The
    /// result is what the rewards provider returns for the grant.
    /// </summary>
    public IReadOnlyList<IReward> ClaimReward(int level, string columnId, int rewardIndex, string tagPrefix)
    {
        if (!CanClaimReward(level, columnId, rewardIndex))
            throw new InvalidOperationException(
                $"Reward with level {level} column {columnId} index {rewardIndex} can't be claimed.");
        var column = RewardColumns[columnId];
        var reward = column.GetRewards(level)[rewardIndex];
        // Marked before the grant, so that an observer that tries to claim again, or a failure
        // further down, cannot lead to the same reward being given twice.
        column.SetRewardClaimed(level, rewardIndex);
        // Observers run before the reward is granted, so they must not expect the player to have
        // it yet.
        rewardClaimed.Publish(new BattlePassRewardClaimed(columnId, level, rewardIndex));
        Analytics.BattlePassRewardTaken(this, level);
        var tag = TagConstants.GetTag(tagPrefix, $"bp_{columnId}");
        return rewardsProvider.ReceiveReward(EconomicPlacements.BP_LEVEL_REWARD, tag, reward);
    }

    /// <summary>
    /// The count is set even when the answer is false.
    /// </summary>
    public bool CanClaimRenewableReward(out int count) =>
        (count = repositories.RewardsStatusRepository.LoadRenewableRewardStatus()) > 0;

    public IReadOnlyList<IReward> ClaimRenewableRewards(string tagPrefix)
    {
        if (!CanClaimRenewableReward(out var count)) throw new InvalidOperationException("Can't claim renewable rewards");
        // Reset before granting for the same reason as a normal claim; the local count still holds
        // how many are due.
        repositories.RewardsStatusRepository.SaveRenewableRewardStatus(0);
        var tag = TagConstants.GetTag(tagPrefix, EconomicPlacements.BP_RENEWABLE_REWARD);
        var granted = new List<IReward>();
        // Each round grants the whole renewable set once and reports the level it belongs to. With
        // total level 12 and 3 due, remaining runs 2, 1, 0 and the reported levels are 10, 11, 12.
        for (var remaining = count - 1; remaining >= 0; remaining--)
        {
            foreach (var reward in GetRenewableRewards())
                granted.AddRange(rewardsProvider.ReceiveReward(EconomicPlacements.BP_RENEWABLE_REWARD, tag, reward));
            Analytics.BattlePassRewardTaken(this, this.GetTotalLevel() - remaining);
        }
        // Published once for the whole batch, after the rewards are granted.
        renewableRewardClaimed.Publish(new BattlePassRenewableRewardClaimed(count));
        return granted;
    }

    public bool HasUnclaimedColumnRewards(string columnId)
    {
        // An unknown id throws here, whereas CanClaimReward answers false.
        var column = RewardColumns[columnId];
        if (!column.IsBought()) return false;
        // Loaded once for the scan instead of once per reward.
        var status = repositories.RewardsStatusRepository.LoadRewardsStatus();
        // Unknown rewards are skipped because ClaimReward refuses them; counting them would leave
        // the column marked as unclaimed with nothing to claim.
        return this.GetReachedLevels().Any(level => column.GetRewards(level).Index()
            .Any(reward => !status.GetIsClaimed(columnId, level, reward.Index) && rewardsService.IsKnown(reward.Item)));
    }

    public bool HasUnclaimedRewards() => CanClaimRenewableReward(out _) || RewardColumns.Keys.Any(HasUnclaimedColumnRewards);

    /// <summary>
    /// The pass gains no points from its sources afterwards, so a new one must be created to go on.
    /// </summary>
    public void ClearLocalData()
    {
        repositories.ClearAll();
        Dispose();
    }

    /// <summary>
    /// May be called repeatedly, for example by End and then ClearLocalData, because a
    /// CompositeDisposable ignores later calls.
    /// </summary>
    public void Dispose() => subscriptions.Dispose();
}
