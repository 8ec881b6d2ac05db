/*
 * Charges a product to a balance the player holds. CanBuy and BuyInternal both build the price
 * through CreatePrice from the product's Worth, so the check and the charge agree on currency, id
 * and amount. A null price stops the purchase at either step.
 */
using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Economy.Purchasing.Variants;

/// <summary>A choice paid in coins, diamonds, tokens or keys.</summary>
public sealed class SoftPurchasing(ProductWrapper productWrapper, PurchasingServices services)
    : BasePurchasing(productWrapper, services)
{
    public ProductType ProductType => ProductWrapper.Worth.Type ?? ProductType.SoftCurrency;

    /// <summary>
    /// A Token price gives "_Token"; a product without a type gets no suffix.
    /// </summary>
    protected override string TagSuffix => ProductWrapper.Worth.Type is { } type ? $"_{type}" : "";

    public override Task<(bool IsAllowed, BuyProductException? Refusal)> CanBuy()
    {
        var texts = TarnWrapper.LocalizationManager;
        var message = texts.Format(
            Constants.Localization.NOT_ENOUGH, texts.GetLocalizedString(ProductType.GetLocalizationKey()));
        // The price service is asked only when a price could be built.
        var isAllowed = CreatePrice() is { } price && Services.Prices.CanPurchase(price, "");
        // The exception is filled in even when the purchase is allowed, so callers must go by
        // IsAllowed and not by whether Refusal is null.
        return Task.FromResult<(bool, BuyProductException?)>((isAllowed, new BuyProductException(message, isNeedToShow: true)));
    }

    protected override Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement)
    {
        var price = CreatePrice();
        return Task.FromResult((price != null, price));
    }

    /// <summary>Returns null if the player has no entry for the tokens or keys.</summary>
    private IPrice? CreatePrice()
    {
        var worth = ProductWrapper.Worth;
        var (id, amount) = (worth.ProductId ?? "", worth.Amount ?? 0);
        // TokenPrice takes the amount first, KeyPrice the id. A new currency needs its own arm
        // here, or it throws.
        return worth.Type switch
        {
            ProductType.SoftCurrency => new CoinsPrice(amount),
            ProductType.HardCurrency => new DiamondsPrice(amount),
            ProductType.Token => Services.User.Me().AllUserUnits.ContainsKey(id) ? new TokenPrice(amount, id) : null,
            ProductType.Key => Services.User.Me().LootBoxKeys.ContainsKey(id) ? new KeyPrice(id, amount) : null,
            _ => throw new ArgumentOutOfRangeException(nameof(worth.Type), worth.Type, "Unsupported currency."),
        };
    }
}
