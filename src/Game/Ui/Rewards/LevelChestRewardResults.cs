using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;

namespace Skirmish.Ui.Rewards;

/// <summary>What opening a level chest has granted.</summary>
public interface ILevelChestRewardResult
{
    IReadOnlyList<IClientReward> Rewards { get; }
}

/// <summary>The chest was not opened, and the player keeps it.</summary>
public sealed record EmptyLevelChestRewardResult : ILevelChestRewardResult
{
    public IReadOnlyList<IClientReward> Rewards => [];
}

public sealed record LevelChestRewardResult(IReadOnlyList<IClientReward> Rewards) : ILevelChestRewardResult;

/// <param name="AdditionalRewards">Sold on the rewards screen; null if the chest offers none yet.</param>
public sealed record ExpandedLevelChestRewardResult(
    IReadOnlyList<IClientReward> Rewards, AdditionalRewardsData? AdditionalRewards) : ILevelChestRewardResult;
