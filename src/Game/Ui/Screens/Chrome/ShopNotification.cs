using Skirmish.Data.Catalog;
using Skirmish.Economy.Purchasing;
using Skirmish.Offers.Shops;
using Skirmish.Storage.Configs;

namespace Skirmish.Ui.Screens.Chrome;

/// <summary>
/// The shop button shows its dot if something is free, or if a tab shows its own dot. Something available for an ad counts until
/// the player has opened the shop in this run.
/// </summary>
public sealed class ShopNotification(
    IConfigDataService configDataService, IPurchasingFactory purchasingFactory, IShopsService shopsService)
{
    private readonly string[] productIds = ReadProductIds(configDataService);
    private bool wasShopOpened;

    public async Task<bool> Check()
    {
        foreach (var option in productIds.SelectMany(GetChoices))
            if (IsAnnounced(option.PriceData.Type) && (await option.Purchasing.CanBuy()).IsAllowed) return true;
        return shopsService.ActiveShops.Values.Any(shop => shop.HasNotification);
    }

    public void SetShopOpened() => wasShopOpened = true;

    private bool IsAnnounced(PriceType price) => price == PriceType.Free || (price == PriceType.Ad && !wasShopOpened);

    // An unknown product has already been logged at start-up.
    private IEnumerable<PurchaseData> GetChoices(string productId)
    {
        try { return purchasingFactory.GetPurchasing(productId); }
        catch (InvalidDataException) { return []; }
    }

    // The purchasing factory has already reported a section that cannot be read.
    private static string[] ReadProductIds(IConfigDataService configDataService)
    {
        try
        {
            var store = configDataService.Get<Store>("store") ?? new Store();
            var products = store.Products.SelectMany(group => group.Products);
            return [.. products.Select(product => product.Id), .. store.LootBoxes.Select(box => box.Id)];
        }
        catch (AssetException) { return []; }
    }
}
