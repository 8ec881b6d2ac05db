/*
 * Holds the configured content of a fund: its price and its reward steps, each paired with a
 * condition.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Serialization;

namespace Skirmish.Offers.GrowthFunds;

/// <summary>A one-time purchase that unlocks a list of rewards, each claimable once its condition holds.</summary>
public interface IGrowthFund : IJsonConvertable
{
    string Id { get; }
    IPrice Price { get; }
    /// <summary>
    /// Claimed steps are saved by their index in this array, so reordering or inserting steps
    /// changes which ones count as claimed for existing players.
    /// </summary>
    GrowthFundReward[] Rewards { get; }
}

public sealed record GrowthFund(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("price")] IPrice Price,
    [property: JsonProperty("rewards")] GrowthFundReward[] Rewards) : IGrowthFund
{
    public string Key => "level_growth_fund";
}

public sealed record GrowthFundReward(
    [property: JsonProperty("reward")] IReward Reward, [property: JsonProperty("condition")] ICondition Condition);

public sealed class GrowthFundRead : JsonConverterReadStrict<IGrowthFund>;
