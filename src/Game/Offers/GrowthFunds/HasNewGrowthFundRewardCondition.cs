/*
 * Tells whether a fund has gained claimable steps since the last check. Check changes state: it
 * moves a remembered index forward, so a second call without new progress returns false. The index
 * is kept in memory only and is set again when a fund becomes active.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Offers.GrowthFunds;

/// <summary>True once each time more steps of the fund have become claimable.</summary>
public sealed record HasNewGrowthFundRewardCondition([property: JsonProperty("id")] string Id) : ICondition
{
    public string Key => "has_new_growth_fund_reward";
}

public sealed class HasNewGrowthFundRewardConditionProcessor : IConditionProcessor<HasNewGrowthFundRewardCondition>
{
    private readonly IGrowthFundsService service;
    /// <summary>
    /// The step from which the next check of each fund starts.
    /// </summary>
    private readonly Dictionary<string, int> lastRewardIndexes;

    public HasNewGrowthFundRewardConditionProcessor(IGrowthFundsService service, ICollection<IDisposable> disposables)
    {
        this.service = service;
        lastRewardIndexes = service.All.Values.ToDictionary(fund => fund.Id, GetLastIndex);
        disposables.Add(service.Active.Added.Subscribe(added => lastRewardIndexes[added.Key] = GetLastIndex(added.Value) + 1));
    }

    public bool Check(HasNewGrowthFundRewardCondition condition)
    {
        var id = condition.Id;
        if (!service.Active.ContainsKey(id)) return false;

        var previous = lastRewardIndexes.GetValueOrDefault(id);
        // Moves past steps that are taken or claimable and stops at the first that is neither.
        // From 2, with steps 2 and 3 claimable, it reaches 4 and the result is true; the next call
        // starts at 4.
        var index = previous;
        while (service.IsRewardTaken(id, index) || service.CanTakeReward(id, index)) index++;
        lastRewardIndexes[id] = index;
        return previous < index;
    }

    private int GetLastIndex(IGrowthFundActivity fund)
    {
        // Counts only the unbroken run of taken steps from the start. Of 5 steps, 3 taken give 2,
        // all 5 give 4 and none gives 0.
        var count = fund.GrowthFund.Rewards.Length;
        var taken = Enumerable.Range(0, count).TakeWhile(index => service.IsRewardTaken(fund.Id, index)).Count();
        return taken == count ? count - 1 : Math.Max(taken - 1, 0);
    }
}
