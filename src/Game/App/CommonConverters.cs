using Newtonsoft.Json;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Data.Units;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Progress;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Cycles;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.Vips;

namespace Skirmish.App;

/// <summary>JSON converters for the polymorphic types in configuration and saved progress.</summary>
public static class CommonConverters
{
    /// <summary>Returns new instances on every call.</summary>
    public static JsonSerializerSettings JsonConverters => new()
    {
        Converters =
        [
            new ProgressiveOfferConverter(),
            new ProgressiveOfferActivityConverter(),
            new GrowthFundRead(),
            new GrowthFundActivityRead(),
            new ActivityConvertRead(),
            new ParameterJsonConverterRead(),
            new ConditionRead(),
            new ActivityConditionRead(),
            new OfferConverterRead(),
            new ExtendedPriceConverterRead(),
            new RewardsConverter(),
            new RewardConverterRead(),
            new ProgressConfigConverter(),
            new CycleDataConverter(),
            new AutoBattlerAbilityConverter(),
            new TutorialActionDataConverter(),
            new BossFactoryConverter(),
            new IndividualActionDataConverter(),
            new AiActionConverter(),
            new VipJsonConverter(),
            new VipActivityJsonConverter(),
            new SubscriptionJsonConverter(),
        ],
    };
}
