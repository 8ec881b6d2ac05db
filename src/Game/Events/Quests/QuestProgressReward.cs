/*
 * Compares the shared points of the list with the chest's target, so the chest stores only whether
 * it was claimed. UpdateProgress has to be called after the points change, as the chest does not
 * subscribe to them itself.
 */
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Quests;

/// <summary>A chest that opens once per cycle, when its list has enough quest points.</summary>
public sealed class QuestProgressReward(
    string id, int targetProgress, IReadOnlyList<IClientReward> rewards, IRewardsService rewardsService,
    IQuestsProgressRepository points, IQuestProgressRewardRepository repository)
    : QuestGoal(id, targetProgress, rewards, rewardsService)
{
    /// <summary>
    /// Kept in memory only, so a rebuilt chest that is complete but unclaimed publishes its
    /// completion again.
    /// </summary>
    private bool isCompletionPublished;

    public bool IsComplete => points.Progress.Value >= TargetProgress;
    public bool IsClaimed => repository.IsRewardClaimed;
    public override bool CanClaim => IsComplete && !IsClaimed;

    public void UpdateProgress()
    {
        if (isCompletionPublished || !CanClaim) return;
        isCompletionPublished = true;
        PublishCompleted();
    }

    public IReadOnlyList<IClientReward> Claim()
    {
        if (!IsComplete) throw new InvalidOperationException("Quest progress is not complete");
        if (IsClaimed) throw new InvalidOperationException("Quest progress is already claimed");
        return Grant(() => repository.IsRewardClaimed = true);
    }

    /// <summary>
    /// Resets the stored claim only. The completion flag stays set until the chest is replaced by a
    /// new one.
    /// </summary>
    public void CycleStart() => repository.IsRewardClaimed = false;
}
