/*
 * Turns shop records into JSON text and back. SerializeCycleShops writes the text of cycleShops to
 * json, and DeserializeCycleShops reads json, which may also be pasted in, into a separate array.
 */
using Newtonsoft.Json;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Shops;
using Skirmish.Offers.Shops.Notifiers;

namespace Skirmish.Debug.Workbenches;

/// <summary>Prepares the section "shops_config".</summary>
public sealed class ShopOfferEditorConfigWorkbench : EditorWorkbench
{
    public IShopConfig[] cycleShops = [], deserializedCycleShops = [];
    public string json = "";

    /// <summary>
    /// One list covers the shops and what they nest, such as offers, rewards and prices. A type
    /// without a converter here gets the default handling of Json.NET.
    /// </summary>
    private static JsonConverter[] Converters =>
    [
        new ShopConfigConverterRead(), new ShopNotifierUpdaterConfigConverterReader(), new OfferConverterRead(),
        new RewardsConverter(), new RewardConverterRead(), new ExtendedPriceConverterRead(), new ActivityConvertRead(),
        new ActivityConditionRead(), new ConditionConverterRead(), new ParameterJsonConverterRead(),
    ];

    public void SerializeCycleShops() => json = Serialize(cycleShops, Converters);

    public void DeserializeCycleShops() => deserializedCycleShops = Deserialize<IShopConfig>(json, Converters);
}
