using Skirmish.Arena.Configs;
using Skirmish.Arena.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Cycles;

/// <summary>
/// A cycle as the screens show it. It publishes the rewards that the player took, and every start of the cycle.
/// </summary>
public interface IArenaCycleFacade
    : IObservable<IReadOnlyList<IClientReward>>, IObservable<ArenaCycleFacadeStartedEventData>, IDisposable
{
    bool IsCycleEnd { get; }

    /// <summary>Throws if no cycle runs, like <see cref="Duration"/>.</summary>
    DateTime StartTime { get; }

    TimeSpan Duration { get; }

    /// <summary>The player's place in the last rewarded cycle.</summary>
    int PreviousRank { get; }

    int CycleNumber { get; }

    /// <summary>The rewards of each place, from the first.</summary>
    IReadOnlyList<IReadOnlyList<IClientReward>> PlaceRewards { get; }

    bool HasUnclaimedRewards();

    /// <summary>Grants the place rewards, each at most once, and returns those that were received.</summary>
    IReadOnlyList<IClientReward> TakeRewards();
}

public readonly record struct ArenaCycleFacadeStartedEventData;

public sealed class ArenaCycleFacade : IArenaCycleFacade
{
    private readonly IsolatedSubject<IReadOnlyList<IClientReward>> takenRewards = new();
    private readonly IsolatedSubject<ArenaCycleFacadeStartedEventData> cycleStarted = new();
    private readonly string rewardsPlacement;
    private readonly IArenaCycle arenaCycle;
    private readonly IArenaCycleRewardRepository repository;
    private readonly IRewardsService rewardsService;
    private readonly IDisposable subscription;

    public ArenaCycleFacade(
        string rewardsPlacement, IArenaCycle arenaCycle, IArenaCycleRewardRepository repository,
        IEnumerable<ArenaPlaceRewards> placeRewards, IRewardsService rewardsService)
    {
        this.rewardsPlacement = rewardsPlacement;
        this.arenaCycle = arenaCycle;
        this.repository = repository;
        this.rewardsService = rewardsService;
        PlaceRewards = [.. placeRewards.Select(place => place.Rewards)];
        subscription = arenaCycle.Subscribe((ArenaCycleStartedEventData _) => cycleStarted.Publish(default));
    }

    public bool IsCycleEnd => arenaCycle.IsCycleEnd;
    public DateTime StartTime => Cycle.StartTimestamp.FromTimestamp();
    public TimeSpan Duration => TimeSpan.FromSeconds(Cycle.Duration);
    public int PreviousRank => repository.PreviousRank;
    public int CycleNumber => arenaCycle.CycleNumber;
    public IReadOnlyList<IReadOnlyList<IClientReward>> PlaceRewards { get; }

    private ArenaCycleData Cycle => arenaCycle.GetCurrentCycle() ?? throw new InvalidOperationException("No arena cycle runs.");

    public bool HasUnclaimedRewards() => !repository.IsRewardsTaken;

    public IReadOnlyList<IClientReward> TakeRewards()
    {
        var received = new List<IClientReward>();
        while (repository.PreviousRewards is { Count: > 0 } rewards)
        {
            var reward = rewards[0];
            // Removed first, so that no failure can grant a reward twice.
            repository.PreviousRewards = [.. rewards.Skip(1)];
            received.AddRange(rewardsService.Receive([reward], rewardsPlacement).GetReceivedRewards().OfType<IClientReward>());
        }
        repository.IsRewardsTaken = true;
        takenRewards.Publish(received);
        repository.RewardNumber++;
        return received;
    }

    public IDisposable Subscribe(IObserver<IReadOnlyList<IClientReward>> observer) => takenRewards.Subscribe(observer);
    public IDisposable Subscribe(IObserver<ArenaCycleFacadeStartedEventData> observer) => cycleStarted.Subscribe(observer);
    public void Dispose() => subscription.Dispose();
}
