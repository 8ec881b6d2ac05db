/*
 * Lets rewards be granted through IReward by a processor written for one reward type. The generic
 * interface casts the reward and forwards to the typed methods, and RewardType names the type it
 * serves. Unlike a payment, granting has no event: Receive returns its result directly.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Rewards;

/// <summary>Grants rewards of one concrete type.</summary>
public interface IRewardProcessor
{
    Type RewardType { get; }
    bool CanReceive(IReward reward, string placement, params IParameter[] parameters);
    IRewardResult Receive(IReward reward, string placement, params IParameter[] parameters);
}

public interface IRewardProcessor<T> : IRewardProcessor where T : IReward
{
    Type IRewardProcessor.RewardType => typeof(T);

    bool IRewardProcessor.CanReceive(IReward reward, string placement, params IParameter[] parameters) =>
        CanReceive(Cast(reward), placement, parameters);

    IRewardResult IRewardProcessor.Receive(IReward reward, string placement, params IParameter[] parameters) =>
        Receive(Cast(reward), placement, parameters);

    bool CanReceive(T reward, string placement, params IParameter[] parameters);
    IRewardResult Receive(T reward, string placement, params IParameter[] parameters);

    /// <summary>
    /// Null or a reward of another type throws before the typed method can grant anything.
    /// </summary>
    private static T Cast(IReward reward) =>
        reward is T typed ? typed : throw new ArgumentException($"Reward {reward} is not of type {typeof(T).Name}");
}
