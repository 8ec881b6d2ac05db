/*
 * Turns the rank of a finished cycle into stored rewards: the subscription made in the constructor
 * passes each result to CycleEnd, which writes to the repository until Dispose is called.
 */
using Skirmish.Arena.Configs;
using Skirmish.Arena.Repositories;
using Skirmish.Data.Rewards;

namespace Skirmish.Arena.Cycles;

public interface ICycleEndObserver
{
    IReadOnlyList<IClientReward> PreviousRewards { get; }
}

/// <summary>Adds the place reward that the player earns at the end of a cycle to the unclaimed ones.</summary>
public sealed class CycleEndObserver : ICycleEndObserver, IDisposable
{
    private readonly IReadOnlyList<ArenaPlaceRewards> placeRewards;
    private readonly IArenaCycleRewardRepository repository;
    private readonly IDisposable subscription;

    public CycleEndObserver(
        IReadOnlyList<ArenaPlaceRewards> placeRewards, IObservable<CompleteArenaCycleData> cycleEndObservable,
        IArenaCycleRewardRepository arenaCycleRewardRepository)
    {
        this.placeRewards = placeRewards;
        repository = arenaCycleRewardRepository;
        subscription = cycleEndObservable.Subscribe(CycleEnd);
    }

    public IReadOnlyList<IClientReward> PreviousRewards => [.. repository.PreviousRewards];

    public void Dispose() => subscription.Dispose();

    private void CycleEnd(CompleteArenaCycleData data)
    {
        // Ranks count from 1. With three places, rank 3 earns element 2, and rank 4 leaves the
        // stored rank, points and rewards as they were.
        if (data.Rank < 1 || data.Rank > placeRewards.Count) return;
        repository.PreviousRank = data.Rank;
        repository.PreviousArenaPoints = data.ArenaPoints;
        // A save of an older version still has the taken ones.
        var unclaimed = repository.IsRewardsTaken ? [] : repository.PreviousRewards;
        // The taken flag has to be read before it is cleared below. Rewards still waiting from
        // earlier cycles are merged with the new ones, not replaced.
        repository.PreviousRewards = [.. unclaimed.Concat(placeRewards[data.Rank - 1].Rewards).MergeRewards()];
        repository.IsRewardsTaken = false;
    }
}
