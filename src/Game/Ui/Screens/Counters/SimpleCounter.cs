using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>A point that reward icons fly to, without a number.</summary>
public sealed class SimpleCounter : ProductCounter<int>
{
    public Func<IClientReward, Sprite?>? getIcon;

    public void Initialize(ProductType productType) => RewardsOf(productType).Subscribe(ApplyReward).UntilDestroyed(this);

    protected override void ApplyReward(ApplyRewardData data) =>
        AnimateReward(data.Reward.Amount, data, data.From == null ? null : getIcon?.Invoke(data.Reward));
}
