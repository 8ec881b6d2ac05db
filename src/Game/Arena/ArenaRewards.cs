using Newtonsoft.Json;
using Skirmish.Arena.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Arena;

/// <summary>Attempts for fights. Screens recognise the reward by its class, because its type is that of coins.</summary>
public sealed class ArenaAttemptsReward(int amount, bool isPaid) : MutableReward("attempts", ProductType.SoftCurrency, amount)
{
    /// <summary>
    /// If true, the amount counts as bought today, which raises the price of the next one, and adds no attempt.
    /// </summary>
    [JsonProperty("isPaid")] public bool IsPaid => isPaid;
}

/// <summary>New lists of opponents.</summary>
public sealed class ArenaRefreshReward(int amount) : MutableReward("arena_refresh", ProductType.Refresh, amount);

public sealed class ArenaAttemptsRewardProcessor(IClientAttemptsRepository repository) : IRewardProcessor<ArenaAttemptsReward>
{
    public bool CanReceive(ArenaAttemptsReward reward, string placement, params IParameter[] parameters) => true;

    public IRewardResult Receive(ArenaAttemptsReward reward, string placement, params IParameter[] parameters)
    {
        if (reward.IsPaid) repository.CountPaidAttempts += reward.Amount;
        else repository.CountAttempts += reward.Amount;
        return new RewardResultSuccess(reward, placement, reward);
    }
}

public sealed class ArenaRefreshRewardProcessor(IClientArenaRefreshesRepository repository) : IRewardProcessor<ArenaRefreshReward>
{
    public bool CanReceive(ArenaRefreshReward reward, string placement, params IParameter[] parameters) => true;

    public IRewardResult Receive(ArenaRefreshReward reward, string placement, params IParameter[] parameters)
    {
        repository.CountBoughtRefreshes++;
        return new RewardResultSuccess(reward, placement, reward);
    }
}
