using Skirmish.Data.Rewards.Converters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Periodic;

public interface IPeriodicRewardRepository
{
    /// <summary>Reads a new list on every call.</summary>
    List<PeriodicRewardEntity> GetAll();

    void Save(PeriodicRewardEntity entry);
    void Remove(string id);
}

public sealed class PeriodicRewardRepository(IRepositoryService root) : IPeriodicRewardRepository
{
    public const string REPOSITORY_KEY = "periodic_reward", ENTRIES_KEY = "entries";

    private readonly IRepositoryService repository =
        root.Inner("rewards_data").Inner(REPOSITORY_KEY, new RewardsConverter(), new RewardConverterRead()).Build();

    public List<PeriodicRewardEntity> GetAll() =>
        [.. repository.Load<PeriodicRewardEntity?[]>(ENTRIES_KEY)?.OfType<PeriodicRewardEntity>() ?? []];

    public void Save(PeriodicRewardEntity entry) =>
        repository.Save(ENTRIES_KEY, GetAll().Where(stored => stored.Id != entry.Id).Append(entry).ToArray());

    public void Remove(string id)
    {
        var entries = GetAll();
        if (entries.RemoveAll(entry => entry.Id == id) > 0) repository.Save(ENTRIES_KEY, entries.ToArray());
    }
}
