using Skirmish.Data;

namespace Skirmish.Economy.Repositories;

/// <summary>Stores the claimed rewards of one class.</summary>
public interface IRewardRepository
{
    Type Type { get; }

    /// <summary>Null if nothing is stored. An unreadable element is null.</summary>
    IEnumerable<IReward?>? GetClaimedRewards();

    void ClaimReward(IReward reward);
}

public interface IRewardRepository<in T> : IRewardRepository where T : IReward
{
    Type IRewardRepository.Type => typeof(T);

    void ClaimReward(T reward);

    void IRewardRepository.ClaimReward(IReward reward)
    {
        if (reward is T typed) ClaimReward(typed);
    }
}
