using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Offers.Shops.Notifiers;

public interface IShopNotifierUpdaterConfig : IJsonConvertable
{
    /// <summary>The shop whose state drives the dot.</summary>
    string ShopId { get; }
}

public sealed class ArenaShopNotifierUpdaterConfig : IShopNotifierUpdaterConfig
{
    public string Key => "shop_notifier_config";
    [JsonProperty("shopId", NullValueHandling = NullValueHandling.Ignore)] public string ShopId { get; init; } = "";

    /// <summary>Ids that the shop does not sell are ignored.</summary>
    [JsonProperty("offersIdToNotify", NullValueHandling = NullValueHandling.Ignore)]
    public string[] OffersIdToNotify { get; init; } = [];
}

public sealed class ShopNotifierUpdaterConfigConverterReader : JsonConverterReadStrict<IShopNotifierUpdaterConfig>;
