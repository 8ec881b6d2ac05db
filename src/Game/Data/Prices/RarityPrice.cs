/*
 * Maps unit rarities to prices. Get resolves one rarity to its price, while enumeration yields the
 * prices of the entries without their rarity. The JsonObject attribute is needed because Json.NET
 * would otherwise treat an enumerable type as an array.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Skirmish.Data.Prices;

/// <summary>A price per unit rarity. It has no processor: resolve it with <see cref="Get"/> before paying.</summary>
[JsonObject]
[method: JsonConstructor]
public sealed class RarityPrice(RarePrice[]? prices) : ICompositePrice<RareType>, IEnumerable<IPrice>
{
    public RarityPrice() : this([])
    {
    }

    [JsonProperty("key")]
    public string Key => "rarity_price";

    [JsonProperty("prices")]
    public RarePrice[] Prices { get; } = prices ?? [];

    /// <summary>
    /// The first entry wins if a rarity occurs twice. A matching entry whose price is null throws
    /// just like a missing one.
    /// </summary>
    public IPrice Get(RareType rareType) => Prices.FirstOrDefault(entry => entry.RareType == rareType)?.Price
        ?? throw new InvalidOperationException($"The rarity price has no entry for {rareType}.");

    public IEnumerator<IPrice> GetEnumerator() => Prices.Select(entry => entry.Price).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public sealed record RarePrice(
    [property: JsonProperty("price")] IPrice Price, [property: JsonProperty("rareType")] RareType RareType);
