using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Economy.Repositories;

/// <summary>
/// Stores the rewards that are not part of the player record. As a stream, it emits each claimed reward after storing it.
/// </summary>
public interface IRewardRepositoriesService : IObservable<IReward>
{
    /// <summary>A currency has at most one element, its total. Null if the class has no repository.</summary>
    IEnumerable<T>? GetRewards<T>() where T : IReward;

    void Claim(IReward reward);

    void Register<T>(T repository) where T : IRewardRepository;

    void Unregister<T>(T repository) where T : IRewardRepository;
}

public static class RewardRepositoriesExtensions
{
    public static int GetBalance<T>(this IRewardRepositoriesService service) where T : IClientReward =>
        service.GetRewards<T>()?.FirstOrDefault()?.Amount ?? 0;
}
