using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Economy.Purchasing;
using Skirmish.Offers.Shops;
using Skirmish.Storage.Configs;

namespace Skirmish.Ui.Screens.Chrome;

/// <summary>
/// The shop button shows its dot if something is free, or if a tab shows its own dot. Something available for an ad counts until
/// the player sees its tab, and again when it is available the next time.
/// </summary>
public sealed class ShopNotification(
    IConfigDataService configDataService, IPurchasingFactory purchasingFactory, IShopsService shopsService)
{
    private readonly string[] productIds = ReadProductIds(configDataService);
    private readonly HashSet<string> seenAdProducts = [];

    public async Task<bool> Check()
    {
        var hasNews = false;
        foreach (var id in productIds)
        {
            var isForAd = await CanGet(id, PriceType.Ad);
            if (!isForAd) seenAdProducts.Remove(id);
            hasNews |= (isForAd && !seenAdProducts.Contains(id)) || await CanGet(id, PriceType.Free);
        }
        return hasNews || shopsService.ActiveShops.Values.Any(shop => shop.HasNotification);
    }

    public void OnTabOpened(string shopId)
    {
        if (shopId == ShopData.DEFAULT_SHOP_ID) seenAdProducts.UnionWith(productIds);
    }

    private async Task<bool> CanGet(string productId, PriceType price)
    {
        foreach (var option in GetChoices(productId).Where(option => option.PriceData.Type == price))
            if ((await option.Purchasing.CanBuy()).IsAllowed) return true;
        return false;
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
