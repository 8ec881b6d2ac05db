/*
 * Runs the shop screen: a fixed store tab plus tabs added and removed as the shops service reports
 * shops opening and closing. Both Initialize overloads go through InitializeView, which creates
 * the tabs once and shares that task with later calls, and then SwitchToShop shows one view and
 * hides the others. AddTab and OnShopDeactivated keep shopViewsById in step with the tab bar, and
 * currentActiveShopId names the shop on screen. SwitchToShop ignores ids that have no tab, so the
 * tabs must exist before it is called.
 */
using System.Reactive.Disposables;
using System.Runtime.CompilerServices;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Audio;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Shops;
using Skirmish.Offers.Vips;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Shop.Products;

namespace Skirmish.Ui.Shop;

/// <summary>The store tab, followed by one tab per open shop.</summary>
public sealed class ShopLayout
    : BaseLayout, IMenuLayout, IOfferLayout, IInitializableLayout<ShopData>, IInitializableLayout<object?>
{
    public const string DEFAULT_SHOP_ID = ShopData.DEFAULT_SHOP_ID;

    public DefaultShopView defaultShopView = null!;
    public ShopTabView defaultShopTabView = null!;
    public FlexibleButtonGroup shopTabsButtonGroup = null!;
    public Control shopTabButtonViewParent = null!, shopViewsParent = null!;
    public AudioKey tabButtonPressedAudioKey = "ui_menu_open";

    private readonly ReactiveDictionary<string, (BaseShopView View, ShopTabView Tab)> shopViewsById = new();
    /// <summary>
    /// Every id in shopViewsById needs an entry here, because SwitchToShop reads it by index.
    /// Entries outlive their tabs, so a shop that opens again keeps its first counters.
    /// </summary>
    private readonly Dictionary<string, CounterType> counterTypeById = [];

    // By identity: the screen stack passes a record again whenever an overlay above this screen closes.
    private readonly ConditionalWeakTable<ShopData, object?> receivedData = [];
    private CommonUiData currentCommonUiData = null!;
    private string currentActiveShopId = "";
    private Task? initialization;

    public MenuButtonType MenuButtonType => MenuButtonType.Shop;
    public override bool SelfHandleCurrencyCounters => true;

    /// <summary>The <see cref="ShopData.ReturnPath"/> of the latest request, until it is used.</summary>
    public string[] ReturnPath { get; set; } = [];

    public IReadOnlyDictionary<string, (BaseShopView View, ShopTabView Tab)> ShopViewsById => shopViewsById;

    public void Initialize(ShopData data, CommonUiData commonUiData) => Open(data, commonUiData).Forget();

    public void Initialize(object? data, CommonUiData commonUiData) => Reopen(commonUiData).Forget();

    public IDisposable Subscribe(IObserver<BaseBuyingOfferData> observer) => defaultShopView.Subscribe(observer);

    public void Bought(BoughtData data) => defaultShopView.Bought(data);

    public void RefreshAfterPurchaseFail() => defaultShopView.RefreshAfterPurchaseFail();

    public override void ForceHide()
    {
        if (shopViewsById.TryGetValue(currentActiveShopId, out var current)) current.View.Hide();
        // The next Reopen then starts on the store tab, not on the shop that was showing.
        currentActiveShopId = DEFAULT_SHOP_ID;
        base.ForceHide();
    }

    public void SwitchToShop(string shopId, Dictionary<string, object>? showData)
    {
        if (!shopViewsById.TryGetValue(shopId, out var chosen)) return;
        currentCommonUiData.UiController.ShowOrHideCounters(counterTypeById[shopId], canCounterOpenShop: true, isForce: true);
        currentActiveShopId = shopId;
        foreach (var (view, _) in shopViewsById.Values.Where(other => other != chosen)) view.Hide();

        shopTabsButtonGroup.SelectButton(chosen.Tab.FlexibleButton, isForce: false);
        chosen.View.Object.SiblingIndex = int.MaxValue;
        SortingOrderUtils.ReturnSorting(this);
        var analytics = currentCommonUiData.AnalyticFacade.UiAnalytics;
        analytics.TrackScreen(GetScreenName(shopId));
        analytics.TrackShop(shopId, isForceOpen: false);
        chosen.View.Show(showData);
        // Published last, so listeners find the view already shown.
        Host.Current.Broker.Publish(new ShopViewOpenedData(shopId));
    }

    private static string GetScreenName(string shopId) => $"{shopId}_layout";

    private static Task<TView> CreateView<TData, TView>(TData data, Control parent)
        where TData : BaseViewData, IAssetPathProperty where TView : BaseView<TData> =>
        new RenderViewFactoryAsync<TData, TView>(new AssetLoadViewFactory<TData, TView>())
            .Create(data, parent.Transform, Vector3.Zero, Quaternion.Identity);

    /// <summary>
    /// A record seen before does not move the player. If a request opened shop A and the player
    /// went on to shop B, the same record arriving again leaves B on screen and ReturnPath
    /// untouched.
    /// </summary>
    private async Task Open(ShopData data, CommonUiData commonUiData)
    {
        var isNew = receivedData.TryAdd(data, null);
        if (isNew) ReturnPath = data.ReturnPath;
        // A new request switches only after the VIP popups, while a repeated one is switched by
        // Reopen before them.
        await (isNew ? InitializeView(commonUiData) : Reopen(commonUiData));
        await ShowVipPopups();
        if (isNew) SwitchToShop(data.ShopId, data.Data);
    }

    private async Task Reopen(CommonUiData commonUiData)
    {
        await InitializeView(commonUiData);
        // The last shop may have closed in the meantime.
        SwitchToShop(shopViewsById.ContainsKey(currentActiveShopId) ? currentActiveShopId : DEFAULT_SHOP_ID, null);
    }

    private Task ShowVipPopups()
    {
        var services = currentCommonUiData.Services;
        string[] ids = [.. services.Get<IActivitiesService>().Activities.Values.OfType<IVipActivity>().Select(vip => vip.Id)];
        return services.Get<IMetaActivityController>().ShowActivitiesAsync(ids, DestroyToken);
    }

    private Task InitializeView(CommonUiData commonUiData)
    {
        // Set on every call, not just the first, and before CreateTabs, which passes it to the
        // views.
        currentCommonUiData = commonUiData;
        return initialization ??= CreateTabs(commonUiData.Services.Get<IShopsService>());
    }

    private async Task CreateTabs(IShopsService shopsService)
    {
        // Subscribes before the awaits below, so a shop that opens while tabs are loading is not
        // missed. CreateShop skips shops that already have a tab.
        shopsService.ShopActivated += OnShopActivated;
        shopsService.ShopDeactivated += OnShopDeactivated;
        Disposable.Create(() =>
        {
            shopsService.ShopActivated -= OnShopActivated;
            shopsService.ShopDeactivated -= OnShopDeactivated;
        }).UntilDestroyed(this);
        // With the store alone the count is 1 and the tab bar and bottom fade are off; the first
        // extra shop makes it 2 and turns both on.
        shopViewsById.ObservableCount.Subscribe(count =>
        {
            shopTabButtonViewParent.Object.SetActive(count > 1);
            defaultShopView.SetActiveBottomFade(count > 1);
        }).UntilDestroyed(this);

        defaultShopView.Render(new ShopViewData(new DefaultShop(DEFAULT_SHOP_ID), currentCommonUiData));
        defaultShopTabView.Render(new ShopTabViewData(null, currentCommonUiData));
        defaultShopTabView.ToggleHighlight(false);
        AddTab(DEFAULT_SHOP_ID, defaultShopView, defaultShopTabView, CurrencyCounters);
        // Copies the list because shops may open or close during the awaits. Loading one after
        // another keeps the tabs in this order.
        foreach (var shop in shopsService.ActiveShops.Values.ToList()) await CreateShop(shop);
    }

    /// <summary>A shop whose views fail is logged and gets no tab.</summary>
    private async Task CreateShop(IShop shop)
    {
        if (shopViewsById.ContainsKey(shop.Id)) return;
        try
        {
            var view = await CreateView<ShopViewData, BaseShopView>(new(shop, currentCommonUiData), shopViewsParent);
            var tab = await CreateView<ShopTabViewData, ShopTabView>(new(shop, currentCommonUiData), shopTabButtonViewParent);
            Frames.Watch(() => tab.IsActive && shop.HasNotification).Subscribe(tab.ToggleNotificationDot).UntilDestroyed(tab);
            var priceCounters = shop.GetOffers().Select(offer => offer.Price).GetCounterTypeByPrice();
            AddTab(shop.Id, view, tab, priceCounters | CounterType.AccountLevelExp);
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"The shop \"{shop.Id}\" cannot be shown");
            // The failure may come after the view was created but before the tab was registered.
            // Every child of the two parents that belongs to no registered tab is destroyed, so
            // unrelated objects must not be placed there.
            var known = shopViewsById.Values.SelectMany(entry => new[] { entry.View.Object, entry.Tab.Object });
            var created = shopViewsParent.Object.Children.Concat(shopTabButtonViewParent.Object.Children);
            foreach (var leftover in created.Except(known).ToList()) leftover.DestroyNow();
        }
    }

    private void AddTab(string shopId, BaseShopView view, ShopTabView tab, CounterType counters)
    {
        view.Hide();
        tab.Button.OnClick.Subscribe(_ => OnTabClicked(shopId)).UntilDestroyed(tab);
        shopTabsButtonGroup.AddButton(tab.FlexibleButton);
        counterTypeById.TryAdd(shopId, counters);
        // Comes last because it makes the shop reachable for SwitchToShop, which needs the
        // counters, and changes the count that shows the tab bar.
        shopViewsById.Add(shopId, (view, tab));
    }

    private void OnTabClicked(string shopId)
    {
        currentCommonUiData.AnalyticFacade.UiAnalytics.TrackClick(GetScreenName(shopId), $"{shopId}_tab_button");
        // Clicking the current tab is silent but still runs SwitchToShop, which shows the view
        // again.
        if (shopId != currentActiveShopId) tabButtonPressedAudioKey.Play();
        SwitchToShop(shopId, null);
    }

    private void OnShopActivated(IShop shop) => CreateShop(shop).Forget();

    private void OnShopDeactivated(IShop shop)
    {
        if (!shopViewsById.TryGetValue(shop.Id, out var removed)) return;
        shopTabsButtonGroup.RemoveButton(removed.Tab.FlexibleButton);
        removed.Tab.Object.DestroyNow();
        removed.View.Object.DestroyNow();
        // Has to precede SwitchToShop, which hides every other registered view and would otherwise
        // reach the destroyed one.
        shopViewsById.Remove(shop.Id);

        if (shop.Id == currentActiveShopId) SwitchToShop(DEFAULT_SHOP_ID, null);
        else
        {
            // Another shop closed: the visible one stays, and only its tab is selected again, or
            // the store's if it has none.
            var tab = shopViewsById.TryGetValue(currentActiveShopId, out var chosen) ? chosen.Tab : defaultShopTabView;
            shopTabsButtonGroup.SelectButton(tab.FlexibleButton, isForce: true);
        }
    }
}
