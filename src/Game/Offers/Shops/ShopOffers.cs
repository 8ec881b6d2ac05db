using Newtonsoft.Json;
using Skirmish.Data;

namespace Skirmish.Offers.Shops;

/// <summary>
/// An offer whose purchases are counted by offer id, across all shops. Offers are equal by id, because the result of a store
/// purchase holds the saved copy of the offer.
/// </summary>
public abstract class BaseShopOffer : IOffer
{
    public abstract string Key { get; }
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = null!;
    [JsonProperty("price"), RequiredContent] public IPrice Price { get; init; } = null!;
    [JsonProperty("rewards", NullValueHandling = NullValueHandling.Ignore)] public IReward[] Rewards { get; init; } = [];

    public override bool Equals(object? other) => other is BaseShopOffer offer && Id == offer.Id;
    public override int GetHashCode() => Id.GetHashCode();
}

public sealed class ConsumableShopOffer : BaseShopOffer
{
    public override string Key => "consumable_shop_offer";

    /// <summary>How many times the offer can be bought.</summary>
    [JsonProperty("consume_amount", NullValueHandling = NullValueHandling.Ignore)] public int ConsumeAmount { get; init; }
}

/// <summary>Can be bought as long as its rewards can be granted.</summary>
public sealed class NonConsumableShopOffer : BaseShopOffer
{
    public override string Key => "non_consumable_shop_offer";
}
