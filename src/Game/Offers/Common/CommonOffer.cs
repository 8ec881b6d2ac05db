using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Economy.Purchasing;

namespace Skirmish.Offers.Common;

/// <summary>A plain offer. Offers are equal by id, because the processor grants a converted copy of the bought one.</summary>
public sealed record CommonOffer(
    [property: JsonProperty("id"), RequiredContent] string Id,
    [property: JsonProperty("price")] IPrice Price,
    [property: JsonProperty("rewards")] params IReward[] Rewards) : IOffer
{
    public string Key => "offer";

    public bool Equals(CommonOffer? other) => other != null && Id == other.Id;

    public override int GetHashCode() => HashCode.Combine(Id);
}

public sealed class CommonOfferFactory : IOfferFactory
{
    public IOffer Create(string id, IPrice price, params IReward[] rewards) => new CommonOffer(id, price, rewards);
}
