/*
 * Flies one icon per unit of a reward, up to the base's cap, because LastRewardCount stays 0 here.
 */
using Skirmish.Data.Rewards;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>A point that reward icons fly to, without a number.</summary>
public sealed class SimpleCounter : ProductCounter<int>
{
    public RewardsViewData rewardsViewData = null!;

    public void Initialize(ProductType productType) => RewardsOf(productType).Subscribe(ApplyReward).UntilDestroyed(this);

    /// <summary>
    /// Without a From nothing flies, so the icon lookup is skipped.
    /// </summary>
    protected override void ApplyReward(ApplyRewardData data) =>
        AnimateReward(data.Reward.Amount, data, data.From == null ? null : rewardsViewData.GetData(data.Reward).Icon);
}
