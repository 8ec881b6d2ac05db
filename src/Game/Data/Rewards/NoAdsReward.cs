/*
 * Represents the removal of ads, which has no quantity: the amount stays 0, and merging two gives
 * a single new one whatever the other holds.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

[JsonObject(MemberSerialization.OptIn)]
public sealed class NoAdsReward : IClientReward, IConvertibleReward, IRecoverableReward
{
    [JsonProperty("key")]
    public string Key => "noAds";

    [JsonProperty("amount")]
    public int Amount => 0;

    public string Id => Key;

    public ProductType Type => ProductType.NoAds;

    public IClientReward Copy() => new NoAdsReward();

    public IClientReward Merge(IClientReward other) => Copy();
}
