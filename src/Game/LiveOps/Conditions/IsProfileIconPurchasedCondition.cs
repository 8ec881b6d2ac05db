/*
 * Tells whether the player owns a profile icon by searching the stored rewards of that type for
 * its id.
 */
using Newtonsoft.Json;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Conditions;

public sealed class IsProfileIconPurchasedCondition : ICondition
{
    public string Key => "is_profile_icon_purchased";
    [JsonProperty("profileIconId")] public string ProfileIconId { get; init; } = "";
}

public sealed class IsProfileIconPurchasedConditionProcessor(IRewardRepositoriesService rewardRepositoriesService)
    : IConditionProcessor<IsProfileIconPurchasedCondition>
{
    /// <summary>
    /// Comparing with true turns the null that comes from a missing reward list into false.
    /// </summary>
    public bool Check(IsProfileIconPurchasedCondition condition) =>
        rewardRepositoriesService.GetRewards<ProfileIconReward>()?.Any(icon => icon.Id == condition.ProfileIconId) == true;
}
