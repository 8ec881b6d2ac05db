using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

/// <summary>Base class of the rewards that have a scalable amount and are reported in currency events.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class CountedReward(string key, ProductType type, string analyticName, int amount)
    : IMutableReward, IAnalyticReward
{
    [JsonProperty("key")]
    public string Key => key;

    [JsonProperty("amount")]
    public int Amount { get; set; } = amount;

    public virtual string Id
    {
        get => Key;
        set => throw new NotSupportedException($"The id of a '{Key}' reward is constant.");
    }

    public ProductType Type => type;

    public string GetAnalyticName() => analyticName;

    public void ChangeAmount(int value) => Amount = value;

    public IClientReward Copy() => (IClientReward)MemberwiseClone();

    public virtual IClientReward Merge(IClientReward other)
    {
        var merged = (CountedReward)Copy();
        merged.Amount += other.Amount;
        return merged;
    }
}
