/*
 * Holds a reward's key, type and changeable amount, and supplies copying and merging to the
 * derived rewards.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

/// <summary>Base class of the rewards that have a scalable amount.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class MutableReward(string key, ProductType type, int amount) : IMutableReward
{
    [JsonProperty("key")]
    public string Key => key;

    [JsonProperty("amount")]
    public int Amount { get; set; } = amount;

    /// <summary>
    /// Equals the key unless a derived class, such as the token reward, overrides it.
    /// </summary>
    public virtual string Id
    {
        get => Key;
        set => throw new NotSupportedException($"The id of a '{Key}' reward is constant.");
    }

    public ProductType Type => type;

    public void ChangeAmount(int value) => Amount = value;

    /// <summary>
    /// A memberwise clone keeps the runtime class and its fields, such as a token's id.
    /// </summary>
    public IClientReward Copy() => (IClientReward)MemberwiseClone();

    public virtual IClientReward Merge(IClientReward other)
    {
        // Adding to a copy leaves both inputs unchanged: 5 merged with 3 gives a new 8.
        var merged = (MutableReward)Copy();
        merged.Amount += other.Amount;
        return merged;
    }
}
