/*
 * Maps a product type to the reward it grants and to the localization key of its name; a type
 * without a case throws in both methods.
 */
using Skirmish.Data.Rewards;

namespace Skirmish.Data.Catalog;

public static class ProductTypeExtensions
{
    /// <summary>
    /// The id matters just for tokens and keys, where null becomes an empty string. NoAds ignores
    /// the amount too. Mind the argument order: TokenReward takes the amount first, KeyReward the
    /// id.
    /// </summary>
    public static IClientReward GetReward(this ProductType productType, int amount, string? id) => productType switch
    {
        ProductType.SoftCurrency => new CoinReward(amount),
        ProductType.HardCurrency => new DiamondReward(amount),
        ProductType.Token => new TokenReward(amount, id ?? ""),
        ProductType.Key => new KeyReward(id ?? "", amount),
        ProductType.NoAds => new NoAdsReward(),
        _ => throw new ArgumentOutOfRangeException(nameof(productType), productType, null),
    };

    /// <summary>
    /// NoAds shares the text of keys.
    /// </summary>
    public static string GetLocalizationKey(this ProductType productType) => productType switch
    {
        ProductType.SoftCurrency => Constants.Localization.SOFT_CURRENCY,
        ProductType.HardCurrency => Constants.Localization.HARD_CURRENCY,
        ProductType.Token => Constants.Localization.TOKENS,
        ProductType.Key or ProductType.NoAds => Constants.Localization.KEYS,
        _ => throw new ArgumentOutOfRangeException(nameof(productType), productType, null),
    };
}
