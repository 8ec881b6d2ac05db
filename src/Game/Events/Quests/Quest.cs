/*
 * Steps from the progress source arrive in AddProgress, which stores the new count, updates the
 * observable value and publishes completion at the target. Counting then stops until Reset
 * subscribes again. Progress is kept both in memory and in the repository, while the claim flag is
 * read from the repository each time. Clearing the storage from outside therefore leaves a
 * finished quest completed but unclaimed.
 */
using System.Globalization;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Events.Progress;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Events.Quests;

/// <summary>Counts the steps of a progress source up to a target. Its state is stored, so a rebuilt quest continues.</summary>
public sealed class Quest : QuestGoal, IDisposable
{
    private readonly IQuestRepository repository;
    private readonly IProgressObservable progressSource;
    private readonly ReactiveProperty<int> progress;
    private readonly CompositeDisposable progressSubscriptions = [];

    public Quest(
        string id, string descriptionKey, int targetProgress, string icon, IReadOnlyList<IClientReward> rewards,
        IQuestRepository repository, IRewardsService rewardsService, IProgressObservable progressSource, string goToPath)
        : base(id, targetProgress, rewards, rewardsService)
    {
        this.repository = repository;
        this.progressSource = progressSource;
        Icon = icon;
        GoToCompletePath = goToPath;
        // The key itself can contain the target.
        var key = string.Format(CultureInfo.InvariantCulture, descriptionKey, targetProgress);
        Description = TarnWrapper.LocalizationManager.Format(key, targetProgress);
        progress = new ReactiveProperty<int>(repository.Progress);
        SubscribeToProgress();
    }

    /// <summary>Already localized.</summary>
    public string Description { get; }

    public string Icon { get; }
    public string GoToCompletePath { get; }
    public IReadOnlyReactiveProperty<int> Progress => progress;
    public bool IsCompleted => progress.Value >= TargetProgress;
    public bool IsRewardClaimed => repository.IsRewardClaimed;
    public override bool CanClaim => IsCompleted && !IsRewardClaimed;
    /// <summary>
    /// Only quest points count, so amounts of 10 and 5 beside another reward give 15, and a quest
    /// without points gives 0.
    /// </summary>
    public int Points => Rewards.OfType<QuestPointsReward>().Sum(reward => reward.Amount);

    /// <summary>
    /// The claim is passed as a callback, so that Grant can store it after the rewards are received
    /// and before the Claimed subscribers run.
    /// </summary>
    public IReadOnlyList<IClientReward> ClaimRewards(string placement) => CanClaim
        ? Grant(() => repository.IsRewardClaimed = true,
            new AnalyticsTagParameter(Constants.TagConstants.GetTag(placement, Id), isIap: false))
        : throw new InvalidOperationException("Quest is not completed or reward is already claimed.");

    public void Reset()
    {
        progress.Value = 0;
        repository.Clear();
        // Needed because completing the quest ended its subscriptions.
        SubscribeToProgress();
    }

    /// <summary>Stops counting. The quest stays readable.</summary>
    public void Dispose() => progressSubscriptions.Clear();

    private void SubscribeToProgress()
    {
        // Drops earlier subscriptions first, as a second one to the same source would count each
        // step twice.
        progressSubscriptions.Clear();
        progressSource.Subscribe(AddProgress).AddTo(progressSubscriptions);
        progressSource.SubscribeDebug().AddTo(progressSubscriptions);
        Host.Current.Broker.Receive<DebugCompleteQuestData>().Where(data => data.QuestId == Id)
            .Subscribe(_ => AddProgress(TargetProgress)).AddTo(progressSubscriptions);
    }

    private void AddProgress(int step)
    {
        // A quest restored as completed is still subscribed, but stops here and does not publish
        // its completion again.
        if (IsCompleted || step == 0) return;
        // The sum is a long, so a huge step cannot overflow before it is capped: 8 plus 5 with a
        // target of 10 gives 10. The repository is assigned first, so subscribers to the progress
        // find it already stored.
        progress.Value = repository.Progress = (int)Math.Min((long)repository.Progress + step, TargetProgress);
        if (!IsCompleted) return;

        PublishCompleted();
        progressSubscriptions.Clear();
    }
}
