/*
 * Describes the VIP offer as an activity that stays visible in the activity system. The nested
 * IVip carries the offers and subscriptions, and VipInitializer reads both from here to register
 * them.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Vips;

public interface IVipActivity : IActivity, IViewActivity
{
    IVip Vip { get; }
}

/// <summary>Stays active after a purchase, so that the player can extend the subscription.</summary>
public sealed class VipActivity : ViewActivity, IVipActivity, IOfferActivity, IOfferManualDeactivate
{
    public override string Key => "vip_activity";

    [JsonProperty("vip")] public IVip Vip { get; init; } = null!;

    /// <summary>
    /// The first offer stands for the whole activity. An empty list would throw here, which is why
    /// VipInitializer's IsComplete requires at least one offer.
    /// </summary>
    public IOffer BaseOffer => Vip.Offers[0];
    public IOffer Offer => BaseOffer;
}

public sealed class VipActivityProcessor(IDatetimeService datetimeService, IConditionsService conditionsService)
    : CommonActivityProcessor(datetimeService, conditionsService)
{
    public override Type Type => typeof(VipActivity);
}

public sealed class VipActivityJsonConverter : JsonConverterReadStrict<IVipActivity>;
