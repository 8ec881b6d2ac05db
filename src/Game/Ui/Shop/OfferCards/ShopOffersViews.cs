namespace Skirmish.Ui.Shop.OfferCards;

/// <summary>The templates of the offer cards.</summary>
public sealed class ShopOffersViews(IReadOnlyList<Template> shopOffers)
{
    /// <param name="viewName">The last segment of a template's key.</param>
    public BaseShopOffer Get(string viewName) =>
        shopOffers.FirstOrDefault(template => Path.GetFileName(template.Key) == viewName)?.Prototype.GetComponent<BaseShopOffer>()
        ?? throw new InvalidOperationException($"There is no offer card named \"{viewName}\".");
}
