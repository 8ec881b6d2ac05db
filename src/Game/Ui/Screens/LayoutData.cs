/*
 * Records that carry the input of certain screens; they hold values and have no behaviour beyond
 * filling in defaults.
 */
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Values;

namespace Skirmish.Ui.Screens;

public sealed record ShowAccountLevelPopUpData(UserAccountLevelData UserAccountLevelData, bool HasAnimation);

/// <summary>The data of the win and lose screens.</summary>
public sealed record CompleteLevelLayoutData(LevelInfoData LevelInfo, IReadOnlyList<IClientReward> Rewards)
{
    /// <summary>
    /// Optional: keeps its type's default value unless the creator sets it.
    /// </summary>
    public DefeatReason DefeatReason { get; init; }
    public bool HasUsedAbility { get; init; }

    /// <summary>What the level's buildings produce.</summary>
    public IReadOnlyCollection<UnitType> UnitTypes { get; init; } = Enum.GetValues<UnitType>();
}

public sealed record ChestRewardData(Vector3 StartUiPosition, IClientReward[]? Rewards)
{
    /// <summary>
    /// Replaces the positional property, so that a null argument reads as an empty array. Without
    /// an init accessor, a with expression cannot change it either.
    /// </summary>
    public IClientReward[] Rewards { get; } = Rewards ?? [];
}

/// <summary>What a level chest may contain.</summary>
public sealed record TakeChestLayoutData(
    string ChestName, Range<int> CoinsRange, IReadOnlyList<TakeChestLayoutData.PotentialTokenReward> TokenRewards)
{
    public sealed record PotentialTokenReward(RareType RareType, Range<int> Range);
}
