/*
 * Small messages that tell observers about claims, progress and purchases in a battle pass.
 */
namespace Skirmish.Events.Passes;

public readonly record struct BattlePassRewardClaimed(string Column, int Level, int RewardIndex);

public readonly record struct BattlePassRenewableRewardClaimed(int ClaimedAmount);

/// <summary>
/// Carries no data, so observers read the new progress from the pass.
/// </summary>
public readonly record struct BattlePassProgressChangedEventData;

public readonly record struct BattlePassLevelChangedEventData;

/// <summary>Published after every purchase attempt, whatever its result.</summary>
public sealed record BattlePassColumnPurchasedEventData(string PurchasedColumnId);
