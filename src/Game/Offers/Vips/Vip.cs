using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Serialization;

namespace Skirmish.Offers.Vips;

public interface IVip : IJsonConvertable
{
    /// <summary>In the order standard, longer, free trial. The trial is optional.</summary>
    IReadOnlyList<IOffer> Offers { get; }

    IReadOnlyList<ISubscription> Subscriptions { get; }

    /// <summary>While all of them hold, the popup warns that VIP ends soon.</summary>
    IReadOnlyList<ICondition> EndSoonConditions { get; }
}

public sealed class Vip(IOffer[]? offers, ISubscription[]? subscriptions, ICondition[]? endSoonConditions) : IVip
{
    public string Key => "vip_offer";

    [JsonProperty("offers")] public IReadOnlyList<IOffer> Offers { get; } = offers ?? [];
    [JsonProperty("subscriptions")] public IReadOnlyList<ISubscription> Subscriptions { get; } = subscriptions ?? [];
    [JsonProperty("endSoonConditions")] public IReadOnlyList<ICondition> EndSoonConditions { get; } = endSoonConditions ?? [];
}

public sealed class VipJsonConverter : JsonConverterReadStrict<IVip>;
