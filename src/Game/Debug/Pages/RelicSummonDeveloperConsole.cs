/*
 * Offers fixed amounts and a free number input that both end in Add. Removal uses the same path as
 * a gain, as a reward with a negative amount.
 */
using Skirmish.Data.Rewards;
using Skirmish.Debug.Menu;
using Skirmish.Economy.Repositories;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Debug.Pages;

/// <summary>Adds and removes summon sparks.</summary>
public sealed class RelicSummonDeveloperConsole(IRewardsService rewardsService, IRewardRepositoriesService balances)
    : IDeveloperConsole
{
    public void Build()
    {
        var group = new ConsoleGroup("RelicSummon");
        group.Amounts("Sparks", Add, 1, 10, 100, -1, -10, -100);
        group.NumberInput("Add Sparks", Add);
    }

    private void Add(int amount)
    {
        // The current balance is read at each press, so the limit reflects earlier changes.
        var change = DebugRenderer.Limit(amount, balances.GetBalance<SummonSparkReward>());
        rewardsService.Receive(new SummonSparkReward(change), "DEBUG");
    }
}
