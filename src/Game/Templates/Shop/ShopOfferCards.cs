using Skirmish.Ui.Shop.OfferCards;

namespace Skirmish.Templates.Shop;

internal static class ShopOfferCards
{
    [Asset("ShopOffersViews")]
    private static ShopOffersViews All() =>
        new([.. Host.Current.Assets.Templates.Where(template => template.RootType.IsSubclassOf(typeof(BaseShopOffer)))]);
}
