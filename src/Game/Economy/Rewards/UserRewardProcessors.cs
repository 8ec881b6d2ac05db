/*
 * Grants rewards by handing them to a shared proxy, which answers whether a reward can be received
 * and takes the grant. Each sealed class binds one reward type and inherits both steps. Only the
 * no-ads one adds work, switching on premium before the common grant. Receive does not ask
 * CanReceive itself, so a caller that needs the check must make it first.
 */
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher;

namespace Skirmish.Economy.Rewards;

/// <summary>Grants a reward that is kept in the player record.</summary>
public abstract class BaseUserRewardProcessor<T>(IUserRewardProcessorProxy proxy) : IRewardProcessor<T> where T : IClientReward
{
    protected IUserRewardProcessorProxy Proxy => proxy;

    public virtual bool CanReceive(T reward, string placement, params IParameter[] parameters) => proxy.CanReceive(reward);

    /// <summary>
    /// Reports success whenever the proxy returns, because its call gives nothing to examine; only
    /// an exception prevents the result.
    /// </summary>
    public virtual IRewardResult Receive(T reward, string placement, params IParameter[] parameters)
    {
        proxy.Receive(reward, placement);
        return new RewardResultSuccess(reward, placement, reward);
    }
}

public sealed class CoinRewardProcessor(IUserRewardProcessorProxy proxy) : BaseUserRewardProcessor<CoinReward>(proxy);

public sealed class DiamondRewardProcessor(IUserRewardProcessorProxy proxy) : BaseUserRewardProcessor<DiamondReward>(proxy);

public sealed class KeyRewardProcessor(IUserRewardProcessorProxy proxy) : BaseUserRewardProcessor<KeyReward>(proxy);

public sealed class AccountLevelExpRewardProcessor(IUserRewardProcessorProxy proxy)
    : BaseUserRewardProcessor<AccountLevelExpReward>(proxy);

public sealed class NoAdsRewardProcessor(IUserRewardProcessorProxy proxy) : BaseUserRewardProcessor<NoAdsReward>(proxy)
{
    public override IRewardResult Receive(NoAdsReward reward, string placement, params IParameter[] parameters)
    {
        // The test spares a player who is already premium a second activation. The base call
        // records the reward in both cases.
        if (!TarnWrapper.PurchasingManager.IsPremium()) TarnWrapper.PurchasingManager.EnablePremium();
        return base.Receive(reward, placement, parameters);
    }
}
