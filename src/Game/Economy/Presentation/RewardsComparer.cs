/*
 * Ranks each reward by a score for its kind and, on equal scores, by its amount, both descending.
 * Kinds without a score of their own get 0 and follow the others.
 */
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;

namespace Skirmish.Economy.Presentation;

/// <summary>Sorts rewards for display: the most valuable kind first, then the larger amount.</summary>
public sealed class RewardsComparer(IReadOnlyDictionary<string, UnitData> unitData, IProfitUtil profitSettings)
    : IComparer<IClientReward>
{
    public const int KEY_START_SORT = 600, TOKEN_START_SORT = 500, RANDOM_TOKEN_START_SORT = 400;

    /// <summary>
    /// The appended 1 keeps Max from failing on an empty table and the divisor in GetScore from
    /// being 0.
    /// </summary>
    private readonly int maxProfit = (int)profitSettings.ConvertTable.Values.Append(1).Max();

    public int Compare(IClientReward? x, IClientReward? y)
    {
        if (ReferenceEquals(x, y)) return 0;
        // Nulls sort last.
        if (y == null) return -1;
        if (x == null) return 1;
        return (GetScore(y), y.Amount).CompareTo((GetScore(x), x.Amount));
    }

    /// <summary>
    /// A key whose rate of 4 is the highest scores 4 / 4 * 100 + 600 = 700, level with coins, so
    /// the amount decides.
    /// </summary>
    private int GetScore(IClientReward reward) => reward switch
    {
        NoAdsReward => 900,
        DiamondReward => 800,
        CoinReward => 700,
        KeyReward => (int)(profitSettings.ConvertTable.GetValueOrDefault(reward.Id) / maxProfit * 100 + KEY_START_SORT),
        TokenReward => (int)unitData[reward.Id].RareType + TOKEN_START_SORT,
        RandomRarityTokenReward random => (int)RarityNames.Parse(random.RareType) + RANDOM_TOKEN_START_SORT,
        _ => 0,
    };
}
