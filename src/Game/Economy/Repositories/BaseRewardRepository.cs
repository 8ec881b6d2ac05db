using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Repositories;

/// <summary>Stores the rewards of one class as a JSON array. Nothing is cached.</summary>
public abstract class BaseRewardRepository<T>(IRepositoryService root, string key) : IRewardRepository<T> where T : IReward
{
    public const string CHUNK_NAME = "reward_repositories";

    private readonly IRepositoryService repository = root.Inner("rewards_data").Inner(CHUNK_NAME, new RewardConverterRead())
        .Build();

    public IEnumerable<IReward?>? GetClaimedRewards() => repository.Load<IReward?[]>(key);

    public abstract void ClaimReward(T reward);

    /// <summary>The raw records. Claims edit these, so that unreadable records are kept.</summary>
    protected JArray LoadRecords() => repository.Load<JArray>(key) ?? [];

    protected void Save(JArray records) => repository.Save(key, records);
}
