using Skirmish.Data.Rewards;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Screens.Rewards;

/// <summary>Pictures by reward key.</summary>
public sealed record CommonRewardViewData(SpriteAtlas Sprites);

/// <param name="ProductId">Only compared for tokens and keys.</param>
/// <param name="LocalizedText">The key of a text with {0} for the amount.</param>
/// <param name="MinAmount">The row applies from this amount on. List larger amounts first.</param>
public sealed record ProductData(
    ProductType ProductType, string ProductId, Func<Sprite> Icon, string LocalizedText, int MinAmount = int.MinValue);

public readonly record struct ProductViewData(Sprite? Icon, string? Description);

/// <summary>The picture and the description of each kind of reward.</summary>
public sealed class RewardsViewData(IReadOnlyList<ProductData> data)
{
    /// <summary>The result is empty for a reward without an entry.</summary>
    public ProductViewData GetData(IClientReward reward)
    {
        var isAnyId = reward.Type is not (ProductType.Token or ProductType.Key);
        var entry = data.FirstOrDefault(row =>
            row.ProductType == reward.Type && (isAnyId || row.ProductId == reward.Id) && reward.Amount >= row.MinAmount);
        if (entry == null) return default;
        return new ProductViewData(entry.Icon(), TarnWrapper.LocalizationManager.Format(entry.LocalizedText, reward.Amount));
    }
}
