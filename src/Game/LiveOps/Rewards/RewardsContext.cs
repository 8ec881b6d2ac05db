/*
 * Ties a set of reward processors to the rewards service by handing its Register and Unregister to
 * the base class.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.LiveOps.Rewards;

public interface IRewardsContext : IDisposable;

public sealed class RewardsContext(IEnumerable<IRewardProcessor> processors, IRewardsService rewardsService)
    : ProcessorsContext<IRewardProcessor>(processors, rewardsService.Register, rewardsService.Unregister), IRewardsContext;
