/*
 * Describes the shops as they are read from the config section. The class of a config decides
 * which shop ShopFactory builds, and the notifier config inside the view config decides which
 * updater drives its dot.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Shops.Notifiers;

namespace Skirmish.Offers.Shops;

public interface IShopConfig : IJsonConvertable
{
    ShopViewConfig ShopViewConfig { get; }
    string ID { get; }
    IOffer[] Offers { get; }
}

public abstract class BaseShopConfig : IShopConfig
{
    public abstract string Key { get; }
    [JsonProperty("viewConfig"), RequiredContent] public ShopViewConfig ShopViewConfig { get; init; } = null!;
    [JsonProperty("id"), RequiredContent] public string ID { get; init; } = null!;
    /// <summary>
    /// A null or missing list leaves the empty array, so the shop is built without offers. Single
    /// entries can still be null, and BaseShop skips them.
    /// </summary>
    [JsonProperty("offers", NullValueHandling = NullValueHandling.Ignore)] public IOffer[] Offers { get; init; } = [];
}

/// <summary>
/// Leads to a CommonShop, which ShopsService puts among the active shops at once.
/// </summary>
public sealed class CommonShopConfig : BaseShopConfig
{
    public override string Key => "common_shop";
}

public sealed class ActivityShopConfig : BaseShopConfig
{
    public override string Key => "activityShop";
    /// <summary>
    /// ShopsService compares the id of this activity with the one that starts or ends. ShopFactory
    /// refuses the config if it is null.
    /// </summary>
    [JsonProperty("activity"), RequiredContent] public IActivity Activity { get; init; } = null!;
}

/// <summary>The template keys and text keys of a shop's tab.</summary>
public sealed record ShopViewConfig(
    [property: JsonProperty("viewPath")] string ViewPath,
    [property: JsonProperty("tabViewPath")] string TabViewPath,
    [property: JsonProperty("headerLocalizationKey")] string HeaderLocalizationKey,
    [property: JsonProperty("descriptionLocalizationKey")] string DescriptionLocalizationKey,
    [property: JsonProperty("tabButtonLabelLocalizationKey")] string TabButtonLabelLocalizationKey,
    [property: JsonProperty("shopNotifierConfig"), RequiredContent] IShopNotifierUpdaterConfig NotifierUpdaterUpdaterConfig);

public sealed class ShopConfigConverterRead : JsonConverterReadStrict<IShopConfig>;
