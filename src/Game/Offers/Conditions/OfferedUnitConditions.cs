using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Conditions;

/// <summary>True if any reward of the activity's offer has the id of an owned unit. Throws before the first activation.</summary>
public sealed class HasUnitCondition() : BaseActivityCondition("has_unit");

public sealed class HasUnitConditionProcessor(IUserService userService) : IActivityConditionProcessor<HasUnitCondition>
{
    public bool Check(IActivity activity, HasUnitCondition condition) => activity is IOfferActivity offerActivity
        && offerActivity.Offer.Rewards.OfType<IClientReward>().Any(reward => userService.Me().UserUnits.ContainsKey(reward.Id));
}

/// <summary>True if the activity offers tokens of an owned unit.</summary>
public sealed class HasUnitRewardCondition() : BaseActivityCondition("has_unit_reward"), IUserConditionUpdater;

public sealed class HasUnitRewardConditionProcessor(IUserService userService)
    : IActivityConditionProcessor<HasUnitRewardCondition>
{
    public bool Check(IActivity activity, HasUnitRewardCondition condition) =>
        activity.GetOfferedTokens().Any(tokens => userService.Me().UserUnits.ContainsKey(tokens.Id));
}

/// <summary>True if the activity offers tokens of a unit that is at its maximum level.</summary>
public sealed class IsUnitMaxLevelActivityCondition()
    : BaseActivityCondition("is_unit_max_level_activity"), IUserConditionUpdater;

public sealed class IsUnitMaxLevelActivityConditionProcessor(IUnitUpgradeService unitUpgradeService, IUserService userService)
    : IActivityConditionProcessor<IsUnitMaxLevelActivityCondition>
{
    public bool Check(IActivity activity, IsUnitMaxLevelActivityCondition condition) => activity.GetOfferedTokens().Any(tokens =>
        userService.Me().UserUnits.TryGetValue(tokens.Id, out var owned)
            && unitUpgradeService.CurrentUnitState(owned).IsMaxLevel);
}
