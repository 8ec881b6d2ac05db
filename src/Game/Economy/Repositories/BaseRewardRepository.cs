using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Repositories;

/// <summary>Stores the rewards of one class as a JSON array. Nothing is cached.</summary>
public abstract class BaseRewardRepository<T>(IRepositoryService root) : IRewardRepository<T> where T : IReward
{
    public const string CHUNK_NAME = "reward_repositories";

    private readonly IRepositoryService repositoryService = root.Inner("rewards_data")
        .Inner(CHUNK_NAME, new RewardConverterRead()).Build();

    protected abstract string Key { get; }

    public virtual IEnumerable<IReward?>? GetClaimedRewards() => repositoryService.Load<IReward?[]>(Key);

    public abstract void ClaimReward(T reward);

    /// <summary>Replaces the stored rewards. Records of a newer version of the game are kept.</summary>
    protected void Save(IEnumerable<IReward> rewards)
    {
        var stored = repositoryService.Load<IReward?[]>(Key) ?? [];
        var unreadable = (repositoryService.Load<JArray>(Key) ?? []).Where((_, index) => stored[index] == null);
        repositoryService.Save(Key, rewards.Select(JToken.FromObject).Concat(unreadable).ToArray());
    }
}
