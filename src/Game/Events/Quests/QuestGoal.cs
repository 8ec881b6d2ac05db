using System.Reactive.Subjects;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Quests;

/// <summary>Base class of quests and progress chests: a target whose rewards can be claimed once it is reached.</summary>
public abstract class QuestGoal(
    string id, int targetProgress, IReadOnlyList<IClientReward> rewards, IRewardsService rewardsService)
    : IObservable<QuestComplete>, IObservable<QuestClaimed>
{
    private readonly Subject<QuestComplete> completed = new();
    private readonly Subject<QuestClaimed> claimed = new();

    public string Id => id;
    public int TargetProgress => targetProgress;
    public IReadOnlyList<IClientReward> Rewards => rewards;

    /// <summary>True if the target is reached and the rewards are not claimed yet.</summary>
    public abstract bool CanClaim { get; }

    public IObservable<QuestComplete> Completed => this;
    public IObservable<QuestClaimed> Claimed => this;

    public IDisposable Subscribe(IObserver<QuestComplete> observer) => completed.Subscribe(observer);
    public IDisposable Subscribe(IObserver<QuestClaimed> observer) => claimed.Subscribe(observer);

    protected void PublishCompleted() => completed.OnNext(default);

    /// <summary>Returns what was granted. The claim is stored even if a reward fails.</summary>
    protected IReadOnlyList<IClientReward> Grant(Action storeClaim, params IParameter[] parameters)
    {
        var results = rewardsService.Receive(rewards, id, parameters);
        storeClaim();
        claimed.OnNext(default);
        return [.. results.GetReceivedRewards().OfType<IClientReward>()];
    }
}
