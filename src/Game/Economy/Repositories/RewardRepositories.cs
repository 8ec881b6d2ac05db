using Newtonsoft.Json.Linq;
using Skirmish.Data.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Repositories;

/// <summary>Keeps one record with the running total.</summary>
public abstract class BaseCurrencyRewardRepository<T>(IRepositoryService root, string key) : BaseRewardRepository<T>(root, key)
    where T : IClientReward
{
    public override void ClaimReward(T reward)
    {
        var stored = GetClaimedRewards()?.ToArray() ?? [];
        var total = stored.OfType<T>().FirstOrDefault() is { } balance ? reward.Merge(balance) : reward;
        var unreadable = LoadRecords().Where((_, index) => stored[index] == null);
        Save([JToken.FromObject(total), .. unreadable]);
    }
}

public sealed class ArenaCoinsRewardRepository(IRepositoryService root)
    : BaseCurrencyRewardRepository<ArenaCoinsReward>(root, "arena_coins");

public sealed class EventCoinsRewardRepository(IRepositoryService root)
    : BaseCurrencyRewardRepository<EventCoinsReward>(root, "event_coins");

public sealed class SummonSparkRewardRepository(IRepositoryService root)
    : BaseCurrencyRewardRepository<SummonSparkReward>(root, "summon_spark");

public sealed class ProfileIconRewardRepository(IRepositoryService root)
    : BaseRewardRepository<ProfileIconReward>(root, "profile_icons")
{
    public override void ClaimReward(ProfileIconReward reward) => Save([.. LoadRecords(), JToken.FromObject(reward)]);
}
