using Skirmish.Data.Catalog;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;

namespace Skirmish.Economy.Purchasing;

/// <summary>Computes the extra share of a chest's rewards that the player can claim for an ad or for diamonds.</summary>
public static class AdditionalRewardCalculator
{
    /// <summary>Returns null if the chest offers no extra rewards at its current loot index.</summary>
    public static AdditionalRewardsData? GetAdditionalRewardsData(
        IEnumerable<IClientReward> rewards, LootBox lootBox, User user, IPurchasingFactory purchasingFactory, string placement)
    {
        var position = user.LootSequences.GetValueOrDefault(lootBox.Id)?.LootIndex ?? 0;
        if (!lootBox.HasAdditionalRewards || position < lootBox.StartFromIndex - 1) return null;

        var extra = CalculateAdditionalRewards(
            [.. rewards.OfType<IMutableReward>().Select(reward => (IMutableReward)reward.Copy())], lootBox);
        ProductWorth[] worths =
        [
            new("", isAd: true, productId: ""),
            new("", isAd: false, productId: "", amount: lootBox.HardCurrencyToClaimAdditionalRewards,
                type: ProductType.HardCurrency),
        ];
        var choices = worths.Select(worth => GetPurchaseData(purchasingFactory, extra, worth, $"{lootBox.Id}_additional_reward"));
        return new AdditionalRewardsData(extra, placement, [.. choices.OfType<PurchaseData>()]);
    }

    /// <summary>Scales the rewards in place.</summary>
    public static IReadOnlyList<IMutableReward> CalculateAdditionalRewards(IReadOnlyList<IMutableReward> rewards, LootBox lootBox)
    {
        if (lootBox.AdditionalRewardsPercent < 1) return [];

        foreach (var reward in rewards) reward.Scale(lootBox.AdditionalRewardsPercent / 100f);
        return rewards;
    }

    public static PurchaseData? GetPurchaseData(
        IPurchasingFactory purchasingFactory, IReadOnlyList<IClientReward> rewards, ProductWorth productWorth, string id) =>
        purchasingFactory.GetPurchaseData(productWorth, rewards, id);
}
