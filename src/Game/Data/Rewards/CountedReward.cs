namespace Skirmish.Data.Rewards;

/// <summary>Base class of the rewards that have a scalable amount and are reported in currency events.</summary>
public abstract class CountedReward(string key, ProductType type, string analyticName, int amount)
    : MutableReward(key, type, amount), IAnalyticReward
{
    public string GetAnalyticName() => analyticName;
}
