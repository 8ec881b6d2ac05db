using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;

namespace Skirmish.Ui.Screens.Prices;

/// <summary>The look of a shop's price button. Sizes that are null leave the button's own.</summary>
/// <param name="Description">The key of the price text.</param>
public sealed record WorthIcon(PriceType PriceType, Func<Sprite>? Icon, Plate Background, string Description)
{
    public ProductType ProductType { get; init; }
    public string? ProductId { get; init; } = "";

    /// <summary>The key of the title of a game-currency price.</summary>
    public string Title { get; init; } = "";

    public float? PreferredWidth { get; init; }
    public Padding? LayoutPaddings { get; init; }
    public Vector2? IconPreferredSize { get; init; }
}

public sealed class WorthViewData(IReadOnlyList<WorthIcon> worthData)
{
    public WorthIcon? GetData(PurchaseData purchaseData)
    {
        var price = purchaseData.PriceData;
        return worthData.FirstOrDefault(look => look.PriceType == price.Type && (price.Type != PriceType.GameCurrency
            || look.ProductType == price.GameCurrencyType && look.ProductId == (price.ProductId ?? "")));
    }
}
