/*
 * Describes a loot box by its required id and loot, plus optional terms for additional rewards.
 */
using Skirmish.Data.Rewards;

namespace Skirmish.Data.Catalog;

public sealed record LootBox(
    [property: RequiredContent] string Id, [property: RequiredContent] LootSequenceWrapper Loot)
{
    /// <summary>
    /// Stays false unless set, as the numbers below stay 0.
    /// </summary>
    public bool HasAdditionalRewards { get; init; }
    public int AdditionalRewardsPercent { get; init; }
    public int HardCurrencyToClaimAdditionalRewards { get; init; }

    /// <summary>The 1-based opening from which additional rewards are offered.</summary>
    public int StartFromIndex { get; init; }
}
