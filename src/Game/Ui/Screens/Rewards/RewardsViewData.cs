using Skirmish.Data.Rewards;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Screens.Rewards;

/// <summary>Pictures by reward key.</summary>
public sealed record CommonRewardViewData(SpriteAtlas Sprites);

/// <param name="ProductId">Empty for all rewards of the type without a row of their own.</param>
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
        // A unit and an avatar can have the same id.
        var rows = data.Where(row => row.ProductType == reward.Type && reward.Amount >= row.MinAmount);
        if ((rows.FirstOrDefault(row => row.ProductId == reward.Id) ?? rows.FirstOrDefault(row => row.ProductId == "")) is not
            { } entry) return default;
        return new ProductViewData(entry.Icon(), TarnWrapper.LocalizationManager.Format(entry.LocalizedText, reward.Amount));
    }
}
