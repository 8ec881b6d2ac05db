using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Rewards;

/// <summary>Grants rewards synchronously by dispatching each to the processor registered for its exact type.</summary>
public interface IRewardsService
{
    bool CanReceive(IReward reward, string placement, params IParameter[] parameters);
    IRewardResult Receive(IReward reward, string placement, params IParameter[] parameters);
    void Register<T>(T processor) where T : IRewardProcessor;
    void Unregister<T>(T processor) where T : IRewardProcessor;
    IRewardProcessor GetProcessor(IReward reward);
}
