using Skirmish.Arena;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Rewards;

namespace Skirmish.Ui.Arena;

/// <summary>One side of a fight.</summary>
/// <param name="LeaderboardMemberData">After the fight.</param>
public sealed record PlayerInfoViewData(
    ArenaPointsChangedData ArenaPointsChangedData, ViewLeaderboardMemberData LeaderboardMemberData);

public abstract record ArenaResultLayoutData(
    int CurrentArenaPlace, int OldArenaPlace, PlayerInfoViewData PlayerInfoViewData, PlayerInfoViewData EnemyInfoViewData)
{
    /// <summary>
    /// The leaderboard before the fight and after it. Without them, the screen does not show the player's neighbours.
    /// </summary>
    public IReadOnlyList<ViewLeaderboardMemberData> OldLeaderboard { get; init; } = [];

    /// <inheritdoc cref="OldLeaderboard"/>
    public IReadOnlyList<ViewLeaderboardMemberData> Leaderboard { get; init; } = [];
}

/// <param name="Rewards">Already granted.</param>
/// <param name="MultipliedRewards">What <paramref name="MultiplyRewardsCommand"/> grants in addition.</param>
public sealed record ArenaWinLayoutData(
    int CurrentArenaPlace, int OldArenaPlace, PlayerInfoViewData PlayerInfoViewData, PlayerInfoViewData EnemyInfoViewData,
    IReadOnlyList<IClientReward> Rewards, float RewardsMultiplier,
    IReactiveCommand<AdvertisingBuyRewardData> MultiplyRewardsCommand, IReadOnlyList<IReward> MultipliedRewards)
    : ArenaResultLayoutData(CurrentArenaPlace, OldArenaPlace, PlayerInfoViewData, EnemyInfoViewData);

public sealed record ArenaLoseLayoutData(
    int CurrentArenaPlace, int OldArenaPlace, PlayerInfoViewData PlayerInfoViewData, PlayerInfoViewData EnemyInfoViewData)
    : ArenaResultLayoutData(CurrentArenaPlace, OldArenaPlace, PlayerInfoViewData, EnemyInfoViewData);
