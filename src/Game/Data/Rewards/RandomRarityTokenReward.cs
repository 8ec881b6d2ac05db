using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

/// <summary>Tokens of a unit that is picked at random from one rarity when the reward is granted.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RandomRarityTokenReward(int amount, string rareType) : IClientReward
{
    [JsonProperty("key")]
    public string Key => "random_rarity_token";

    [JsonProperty("amount")]
    public int Amount { get; set; } = amount;

    /// <summary>The name of the rarity, in any letter case.</summary>
    [JsonProperty("rareType")]
    public string RareType { get; set; } = rareType;

    public string Id => $"{Key}_{RareType?.ToLowerInvariant()}";

    public ProductType Type => ProductType.Token;

    public IClientReward Copy() => new RandomRarityTokenReward(Amount, RareType);

    public IClientReward Merge(IClientReward other) => new RandomRarityTokenReward(Amount + other.Amount, RareType);
}
