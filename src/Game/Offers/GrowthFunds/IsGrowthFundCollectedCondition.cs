/*
 * Lets an activity condition hold once every reward step of the growth fund it is checked for has
 * been taken, by asking the growth funds service about each step index.
 */
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;

namespace Skirmish.Offers.GrowthFunds;

public sealed class IsGrowthFundCollectedCondition() : BaseActivityCondition("is_growth_fund_collected"), IUserConditionUpdater;

public sealed class IsGrowthFundCollectedConditionProcessor(IGrowthFundsService service)
    : IActivityConditionProcessor<IsGrowthFundCollectedCondition>
{
    /// <summary>
    /// An activity of another kind gives false; a fund without reward steps gives true, because All
    /// holds on an empty range.
    /// </summary>
    public bool Check(IActivity activity, IsGrowthFundCollectedCondition condition) =>
        activity is IGrowthFundActivity fund
        && Enumerable.Range(0, fund.GrowthFund.Rewards.Length).All(index => service.IsRewardTaken(fund.Id, index));
}
