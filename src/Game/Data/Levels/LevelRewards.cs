/*
 * Computes what a won level pays. CalculateBaseRewards combines the level's own rewards, the
 * building count and the account level's gold bonus; CalculateMultipliedRewards is then called on
 * that result to get the top-up.
 */
using Skirmish.Data.Rewards;
using Skirmish.Publisher;

namespace Skirmish.Data.Levels;

/// <summary>The coins and diamonds for winning a level.</summary>
public sealed record LevelRewards(CoinReward Coins, DiamondReward Diamonds)
{
    public IClientReward[] All => [Coins, Diamonds];

    public static LevelRewards CalculateBaseRewards(Level level, int countBuildings)
    {
        var goldBonusPercent = Db.Instance.Content.AccountLevelSettings
            .GetBonuses(Db.Instance.User.Value.AccountLevelData.Level).Gold;
        var coins = level.CoinReward + countBuildings * TarnWrapper.ConfigManager.GetConfig().count_coins_per_building;
        // Rounded up to whole coins: 105 coins at 10 percent give 10.5, so the bonus is 11.
        var bonus = (int)MathF.Ceiling(goldBonusPercent * (coins * 0.01f));
        return new LevelRewards(new CoinReward(coins, bonus), new DiamondReward(level.DiamondReward));
    }

    /// <summary>The difference between the multiplied rewards and these, which have already been granted.</summary>
    public LevelRewards CalculateMultipliedRewards(int multiplier)
    {
        // A multiplier of 3 gives factor 2, so 100 coins with a bonus of 10 yield 220 more, all as
        // plain amount. A multiplier of 1 or less yields zero amounts.
        var factor = Math.Max(0, multiplier - 1);
        return new LevelRewards(
            new CoinReward(factor * (Coins.Amount + Coins.BonusAmount)), new DiamondReward(factor * Diamonds.Amount));
    }
}
