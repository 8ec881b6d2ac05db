/*
 * Looks up the provider for a reward's runtime class and returns the text it builds for analytics.
 * Providers are keyed by their own Type, so Unregister removes by class, whichever instance is
 * passed.
 */
using Skirmish.Data;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Parameters;

namespace Skirmish.Economy.Rewards.Analytics;

public interface ICurrencyAnalyticsExtraDataService
{
    /// <summary>Returns an empty string if the reward's class has no provider.</summary>
    string GetExtraData(IReward reward, params IParameter[] parameters);

    void Register(IAnalyticsExtraDataProvider provider);

    void Unregister(IAnalyticsExtraDataProvider provider);
}

public sealed class CurrencyAnalyticsExtraDataService : ICurrencyAnalyticsExtraDataService
{
    private readonly ProcessorsRegistry<IAnalyticsExtraDataProvider> providersRegistry = new();

    public string GetExtraData(IReward reward, params IParameter[] parameters)
    {
        // The catch spans both the lookup and the provider, so an ArgumentException from Provide
        // also ends as an empty string; other exceptions reach the caller.
        try { return providersRegistry.Get(reward.GetType()).Provide(reward, parameters); }
        catch (ArgumentException) { return ""; }
    }

    public void Register(IAnalyticsExtraDataProvider provider) => providersRegistry.Register(provider.Type, provider);

    public void Unregister(IAnalyticsExtraDataProvider provider) => providersRegistry.Unregister(provider.Type);
}
