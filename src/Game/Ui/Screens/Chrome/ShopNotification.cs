using Skirmish.Data.Catalog;
using Skirmish.Economy.Purchasing;
using Skirmish.Offers.Shops;
using Skirmish.Storage.Configs;

namespace Skirmish.Ui.Screens.Chrome;

/// <summary>The shop button shows its dot if something is free or available for an ad, or if a tab shows its own dot.</summary>
public sealed class ShopNotification(
    IConfigDataService configDataService, IPurchasingFactory purchasingFactory, IShopsService shopsService)
{
    private readonly string[] productIds = ReadProductIds(configDataService);

    public async Task<bool> Check()
    {
        foreach (var option in productIds.SelectMany(GetChoices))
            if (option.PriceData.Type is PriceType.Ad or PriceType.Free && (await option.Purchasing.CanBuy()).IsAllowed)
                return true;
        return shopsService.ActiveShops.Values.Any(shop => shop.NotifierReactiveProperty.Value);
    }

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
