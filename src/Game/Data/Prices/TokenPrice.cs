/*
 * Prices something in the tokens of one unit; amounts add up on merging if the unit ids match.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Prices;

/// <summary>
/// Points Json.NET to this constructor instead of the parameterless one, because Id has no setter
/// and can only be filled here.
/// </summary>
[method: JsonConstructor]
public sealed class TokenPrice(int amount, string id) : IPrice, IConcretePriceMergeable<TokenPrice>
{
    public TokenPrice() : this(0, "")
    {
    }

    [JsonProperty("key")]
    public string Key => "token";

    [JsonProperty("amount")]
    public int Amount { get; set; } = amount;

    /// <summary>The unit id.</summary>
    [JsonProperty("id")]
    public string Id => id;

    public bool CanMerge(IPrice price) => price is TokenPrice other && other.Id == Id;

    public TokenPrice Merge(TokenPrice price) => new(Amount + price.Amount, Id);
}
