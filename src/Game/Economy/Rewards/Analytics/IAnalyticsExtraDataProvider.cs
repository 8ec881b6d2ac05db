/*
 * Pairs an untyped contract, which lets one registry hold providers of different classes, with a
 * typed one that supplies the Type and the cast. Implementers write only the typed Provide.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.Economy.Rewards.Analytics;

/// <summary>Builds the extra data of the currency events of one reward class.</summary>
public interface IAnalyticsExtraDataProvider
{
    Type Type { get; }

    string Provide(IReward reward, params IParameter[] parameters);
}

public interface IAnalyticsExtraDataProvider<in T> : IAnalyticsExtraDataProvider where T : IReward
{
    Type IAnalyticsExtraDataProvider.Type => typeof(T);

    /// <summary>
    /// GetExtraData does not catch InvalidCastException, so a misrouted reward surfaces.
    /// </summary>
    string IAnalyticsExtraDataProvider.Provide(IReward reward, params IParameter[] parameters) =>
        reward is T typed ? Provide(typed, parameters) : throw new InvalidCastException("Reward type is not T");

    string Provide(T reward, params IParameter[] parameters);
}
