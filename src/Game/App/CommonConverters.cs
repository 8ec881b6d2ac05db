using Newtonsoft.Json;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Data.Units;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Progress;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Cycles;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.Shops;
using Skirmish.Offers.Shops.Notifiers;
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
            new VipJsonConverter(),
            new VipActivityJsonConverter(),
            new ActivityConvertRead(),
            new ParameterJsonConverterRead(),
            new ConditionConverterRead(),
            new ActivityConditionRead(),
            new OfferConverterRead(),
            new ShopConfigConverterRead(),
            new ShopNotifierUpdaterConfigConverterReader(),
            new ExtendedPriceConverterRead(),
            new RewardsConverter(),
            new ProgressConfigConverter(),
            new CycleDataConverter(),
            new TutorialActionDataConverter(),
            new BossFactoryConverter(),
            new IndividualActionDataConverter(),
            new AiActionConverter(),
            new AutoBattlerAbilityConverter(),
            new RewardConverterRead(),
            new SubscriptionJsonConverter(),
        ],
    };
}
