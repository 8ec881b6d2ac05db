/*
 * Routes rewards to the repository registered for their class and announces stored claims to
 * subscribers. A class without a repository is logged instead of thrown: GetRewards then returns
 * null and Claim does nothing.
 */
using Skirmish.Data;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Logging;

namespace Skirmish.Economy.Repositories;

public sealed class RewardRepositoriesService : IRewardRepositoriesService
{
    private readonly IsolatedSubject<IReward> rewardClaimed = new();
    private readonly ProcessorsRegistry<IRewardRepository> repositories = new();

    /// <summary>
    /// An empty result means that the repository exists but holds nothing. OfType also drops the
    /// null elements of unreadable records.
    /// </summary>
    public IEnumerable<T>? GetRewards<T>() where T : IReward =>
        Find(typeof(T)) is { } repository ? repository.GetClaimedRewards()?.OfType<T>() ?? [] : null;

    public void Claim(IReward reward)
    {
        if (Find(reward.GetType()) is not { } repository) return;

        // Storing comes before publishing, so a subscriber that reads the balance already sees the
        // new total.
        repository.ClaimReward(reward);
        rewardClaimed.Publish(reward);
    }

    public void Register<T>(T repository) where T : IRewardRepository => repositories.Register(repository.Type, repository);

    public void Unregister<T>(T repository) where T : IRewardRepository => repositories.Unregister(repository.Type);

    public IDisposable Subscribe(IObserver<IReward> observer) => rewardClaimed.Subscribe(observer);

    private IRewardRepository? Find(Type type)
    {
        if (repositories.Contains(type)) return repositories.Get(type);

        DevLog.LogException(new ArgumentException($"Can't find reward repository of type {type}"));
        return null;
    }
}
