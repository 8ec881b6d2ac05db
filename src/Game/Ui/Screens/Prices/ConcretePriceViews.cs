/*
 * Fills in the text of each kind of price: a localized word for a free one, the store's price for
 * an in-app product and the plain number for a currency. ConcretePriceView picks the view by the
 * exact price class, connects the click and then calls the Render overrides here.
 */
using Skirmish.Data.Prices;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Prices;

public sealed class FreePriceView : ConcretePriceView<FreePrice>
{
    protected override void Render(FreePrice price, CommonUiData commonUiData) =>
        component.SetText(TextRole.Cost, commonUiData.LocalizationManager.GetLocalizedString(BUTTON_TUTORIAL_FREE));
}

public sealed class InAppPriceView : ConcretePriceView<InAppPrice>
{
    /// <summary>Shows the crossed-out price from before the sale.</summary>
    public bool isSale;

    protected override void Render(InAppPrice price, CommonUiData commonUiData) => component.SetText(TextRole.Cost, isSale
        ? commonUiData.PurchaseMetadataProvider.GetDiscountPrice(price.ProductId)
        : commonUiData.PurchaseMetadataProvider.GetPrice(price.ProductId));
}

public sealed class RewardedVideoPriceView : ConcretePriceView<AdsPrice>;

/// <summary>
/// Each currency has a closed subclass, because views are matched by exact price class; the
/// constraint supplies the Value shown.
/// </summary>
public abstract class CurrencyPriceView<T> : ConcretePriceView<T> where T : CurrencyPrice<T>
{
    protected override void Render(T price, CommonUiData commonUiData)
    {
        // The amount is optional: a template without that text keeps its look and stays clickable.
        if (component.HasText(TextRole.Amount)) component.SetText(TextRole.Amount, price.Value);
    }
}

public sealed class CoinsPriceView : CurrencyPriceView<CoinsPrice>;

public sealed class DiamondsPriceView : CurrencyPriceView<DiamondsPrice>;

public sealed class ArenaCoinsPriceView : CurrencyPriceView<ArenaCoinsPrice>;

public sealed class EventCoinsPriceView : CurrencyPriceView<EventCoinsPrice>;

public sealed class SummonSparkPriceView : CurrencyPriceView<SummonSparkPrice>;
