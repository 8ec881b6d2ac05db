/*
 * Prices something in the keys of one chest; two such prices merge only if their ids match.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Prices;

public sealed class KeyPrice(string id, int amount) : IPrice, IConcretePriceMergeable<KeyPrice>
{
    [JsonProperty("key")]
    public string Key => "key_price";

    /// <summary>The id of the chest that the keys open.</summary>
    [JsonProperty("id")]
    public string Id { get; set; } = id;

    [JsonProperty("amount")]
    public int Amount { get; set; } = amount;

    public bool CanMerge(IPrice price) => price is KeyPrice other && other.Id == Id;

    /// <summary>
    /// Relies on CanMerge having compared the ids, because the other price's id is dropped here.
    /// </summary>
    public KeyPrice Merge(KeyPrice price) => new(Id, Amount + price.Amount);
}
