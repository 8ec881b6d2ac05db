/*
 * Describes a relic summon event: the offers that sell summons and the rewards of a guaranteed
 * one. The activity presents its first offer as its main offer to code that works with
 * IOfferActivity, and the processor applies the common activation rules to this activity type.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.RelicSummon;

public interface IRelicSummonActivity : IActivity
{
    /// <summary>The rewards of a guaranteed summon.</summary>
    IReadOnlyList<IReward> Rewards { get; }

    IReadOnlyList<IOffer> Offers { get; }
}

public sealed class RelicSummonActivity : ViewActivity, IRelicSummonActivity, IOfferActivity, IOfferManualDeactivate
{
    public override string Key => "relic_summon";

    [JsonProperty("rewards")] public IReadOnlyList<IReward> Rewards { get; init; } = [];
    [JsonProperty("offers")] public IReadOnlyList<IOffer> Offers { get; init; } = [];

    /// <summary>
    /// Throws on an empty list, which is the default; RelicSummonInitializer therefore accepts only
    /// events with at least one offer.
    /// </summary>
    public IOffer BaseOffer => Offers[0];
    public IOffer Offer => BaseOffer;
}

public sealed class RelicSummonActivityProcessor(IDatetimeService datetimeService, IConditionsService conditionsService)
    : CommonActivityProcessor(datetimeService, conditionsService)
{
    public override Type Type => typeof(RelicSummonActivity);
}
