using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Screens.Rewards;

/// <summary>Opens the screen that reveals rewards.</summary>
/// <param name="IsSimpleView">Shows a plain list instead of an opening chest.</param>
public record RewardsData(
    string LootBoxId, string LootBoxName, UnitViewsStorage UnitViewsStorage, IReadOnlyList<IClientReward> Rewards,
    bool IsSimpleView, AdditionalRewardsData? AdditionalRewardsData)
{
    public RewardsData(
        UnitViewsStorage unitViewsStorage, IReadOnlyList<IClientReward> rewards, bool isSimpleView,
        AdditionalRewardsData? additionalRewardsData) : this("", "", unitViewsStorage, rewards, isSimpleView,
            additionalRewardsData)
    {
    }
}

/// <summary>The rewards of a relic summon, which have an animation of their own.</summary>
public sealed record SparksRewardData(
    string LootBoxId, string LootBoxName, UnitViewsStorage UnitViewsStorage, IReadOnlyList<IClientReward> Rewards,
    bool IsSimpleView, AdditionalRewardsData? AdditionalRewardsData)
    : RewardsData(LootBoxId, LootBoxName, UnitViewsStorage, Rewards, IsSimpleView, AdditionalRewardsData)
{
    public SparksRewardData(
        UnitViewsStorage unitViewsStorage, IReadOnlyList<IClientReward> rewards, bool isSimpleView,
        AdditionalRewardsData? additionalRewardsData) : this("", "", unitViewsStorage, rewards, isSimpleView,
            additionalRewardsData)
    {
    }
}
