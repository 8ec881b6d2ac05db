/*
 * Finds the processor by the runtime type of the reward and lets it answer or grant. Register
 * files a processor under its own RewardType, so that must be the concrete class of the rewards it
 * handles.
 */
using Skirmish.Data;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Rewards;

public sealed class RewardsService : IRewardsService
{
    private readonly ProcessorsRegistry<IRewardProcessor> processorsRegistry = new();

    public bool CanReceive(IReward reward, string placement, params IParameter[] parameters) =>
        GetProcessor(reward).CanReceive(reward, placement, parameters);

    /// <summary>
    /// An exception from the processor reaches the caller; only the sequence overload in
    /// RewardsServiceExtensions turns it into a failed result.
    /// </summary>
    public IRewardResult Receive(IReward reward, string placement, params IParameter[] parameters) =>
        GetProcessor(reward).Receive(reward, placement, parameters);

    public void Register<T>(T processor) where T : IRewardProcessor =>
        processorsRegistry.Register(processor.RewardType, processor);

    public void Unregister<T>(T processor) where T : IRewardProcessor => processorsRegistry.Unregister(processor.RewardType);

    public IRewardProcessor GetProcessor(IReward reward) =>
        processorsRegistry.Get(reward?.GetType() ?? throw new ArgumentNullException(null, "Reward 'reward' is null"));
}
