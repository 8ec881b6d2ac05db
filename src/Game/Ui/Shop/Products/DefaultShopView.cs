using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.RelicSummon;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Shop.OfferCards;

namespace Skirmish.Ui.Shop.Products;

/// <summary>
/// The store tab: special offers, chests and product groups. A card that cannot be built is logged and left out.
/// </summary>
public sealed partial class DefaultShopView : BaseShopView, IOfferLayout
{
    public const string PRODUCT_TYPE_DATA_KEY = ShopData.PRODUCT_TYPE_DATA_KEY;
    private const float ScrollSeconds = 0.5f, PulseSeconds = 0.4f, PulseScale = 0.04f;

    public StoreBlock specialOffersBlockPrefab = null!, lootBoxesBlockPrefab = null!, storeBlockPrefab = null!;
    public Control contentParent = null!, bottomFade = null!;
    public ShopOffersViews offersViews = null!;

    private readonly Dictionary<ProductType, StoreBlock> productTypeParent = [];
    private readonly List<StoreBlock> storeBlocks = [];
    private CommonUiData commonUiData = null!;
    private string currentShopId = "";
    private Tween? scrolling;

    // True before the first show and after the view was hidden; the list then starts at the top.
    private bool isClosed = true;

    /// <summary>True once the chests and the products exist.</summary>
    public bool IsInitialized { get; private set; }

    public override bool IsApply(ShopViewData data) => data.Shop == null;

    public override void Render(ShopViewData data)
    {
        base.Render(data);
        (commonUiData, currentShopId) = (data.CommonUiData, data.Shop.Id);
    }

    public void SetActiveBottomFade(bool isActive) => bottomFade.Object.SetActive(isActive);

    public string GetPlacement(string productId) => $"{currentShopId}/{productId}";

    /// <summary>Does nothing if no visible block sells the product.</summary>
    public void ScrollToProducts(ProductType productType, bool isForce)
    {
        Control? section = productType == ProductType.Summon
            ? offerActivityShopViews.Values.OfType<RelicSummonShopOffer>().FirstOrDefault()
            : productTypeParent.GetValueOrDefault(productType);
        if (section is not { Object.IsActiveSelf: true }) return;
        scrollRect.Content.RebuildLayoutNow();
        var target = scrollRect.GetInvertedScrollValue(section.Transform);
        scrolling?.Kill();
        if (isForce) ScrollTo(target);
        else scrolling = Tween.To(scrollRect.NormalizedPosition.Y, target, ScrollSeconds, ScrollTo).WithTarget(this)
            .OnComplete(() => section.Transform.PunchScale(PulseScale, PulseSeconds, vibrato: 2));
    }

    protected override void OnShow(Dictionary<string, object>? showData) => Initialize(showData).Forget();

    protected override void OnDisabled()
    {
        isClosed = true;
        scrolling?.Kill();
    }

    /// <summary>If <paramref name="render"/> fails, the card is destroyed and the result is null.</summary>
    private static T? TryCreateCard<T>(string id, StoreBlock block, Func<T> getTemplate, Action<T> render) where T : Control
    {
        T? card = null;
        try
        {
            render(card = getTemplate().Instantiate(block.ContentParent.Object));
            return card;
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"The shop's card \"{id}\" is left out");
            card?.Object.DestroyNow();
            return null;
        }
    }

    private async Task Initialize(Dictionary<string, object>? showData)
    {
        var store = commonUiData.Services.Get<IConfigDataService>().GetOrDefault<Store>("store") ?? new Store();
        CreateSpecialOffers(store.Offers);
        if (IsInitialized) storeBlocks.ForEach(block => block.CheckState());
        else
        {
            CreateChests(store.LootBoxes);
            foreach (var group in store.Products.Where(group => group.Products.Count > 0)) CreateProducts(group);
            IsInitialized = true;
        }
        if (isClosed) ScrollTo(1);
        isClosed = false;

        // The screen is initialized before it is shown, and has no layout until then.
        await Frames.Next(DestroyToken);
        if (TryGetShowData(showData, PRODUCT_TYPE_DATA_KEY, out ProductType type)) ScrollToProducts(type, isForce: false);
        foreach (var productId in storePricedIds)
            commonUiData.AnalyticFacade.Offers.TrackIapOfferShown(productId, currentShopId, isForceOpen: false);
    }

    private string Localize(string key) => commonUiData.LocalizationManager.GetLocalizedString(key);
}
