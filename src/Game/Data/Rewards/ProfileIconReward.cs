using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

[JsonObject(MemberSerialization.OptIn)]
public sealed class ProfileIconReward : IClientReward
{
    [JsonProperty("key")]
    public string Key => "profile_icon";

    [JsonProperty("amount")]
    public int Amount => 0;

    /// <summary>The icon id.</summary>
    [JsonProperty("id")]
    public string Id { get; set; } = "";

    /// <summary>Icons have no product type of their own; screens recognise them by their class.</summary>
    public ProductType Type => ProductType.SoftCurrency;

    public IClientReward Copy() => new ProfileIconReward { Id = Id };

    public IClientReward Merge(IClientReward other) => Copy();
}
