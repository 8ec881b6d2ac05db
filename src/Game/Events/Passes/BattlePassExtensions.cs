using Skirmish.Data.Rewards;
using Skirmish.Events.Passes.Columns;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Passes;

public static class BattlePassExtensions
{
    /// <summary>The main level plus the number of completed renewable levels.</summary>
    public static int GetTotalLevel(this IBattlePass pass) => pass.GetProgress().Level + pass.GetRenewableProgress().Level;

    /// <summary>From 0 to the current level. The stored level can exceed the last one after the config was shortened.</summary>
    public static IEnumerable<int> GetReachedLevels(this IBattlePass pass) =>
        Enumerable.Range(0, Math.Clamp(pass.GetProgress().Level, 0, pass.LevelsSettings.MaxRewardsLevel) + 1);

    public static int GetDurationSeconds(this IBattlePass pass) => (int)(pass.EndTime - pass.StartTime).TotalSeconds;

    /// <summary>The client rewards of the first <paramref name="levelCount"/> levels, merged by kind.</summary>
    public static IEnumerable<IClientReward> GetMergedRewards(this IBattlePassRewardColumn column, int levelCount) =>
        Enumerable.Range(0, levelCount).SelectMany(column.GetRewards).MergeRewards();

    /// <summary>Leaves out avatars that the player owns already, and tokens of units that only a newer version has.</summary>
    public static IEnumerable<IClientReward> OnlyGrantable(
        this IEnumerable<IClientReward> rewards, IRewardsService rewardsService) =>
        rewards.Where(reward => reward is not (ProfileIconReward or TokenReward)
            || rewardsService.CanReceive(reward, IOffersService.PROBE_PLACEMENT));
}
