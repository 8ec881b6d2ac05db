/*
 * Connects buttons, named destinations and broker messages to the screens they open. AddRoutes
 * registers them together and needs CommonUiData and TopPanel to be set first. LoadLayout queues
 * its requests, so messages that arrive together open their screens one at a time. Every
 * subscription made here goes into compositeDisposable and ends with Dispose. GoBack handles the
 * way out: the constructor attaches it to the back key, and it either clicks a cancel button or
 * replays the path stored in the shop.
 */
using System.Reactive;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Shop;

namespace Skirmish.Ui.Screens;

// The screens that the top panel, the bottom buttons and messages open.
public sealed partial class UiController
{
    private readonly Dictionary<MenuButtonType, Action> menuWindows = [];

    /// <summary>Connects a bottom button to its screen. A button without a screen stays locked.</summary>
    public void AddMenuWindow(MenuButtonType type, Action open)
    {
        // A second call for the same type replaces the earlier action.
        menuWindows[type] = open;
        UpdateBottomButtons();
    }

    /// <summary>Presses the frontmost cancel button, or returns from the shop to the mode that has opened it.</summary>
    private async Task GoBack()
    {
        // The last match counts as the frontmost because a screen becomes the last sibling when it
        // is shown.
        var cancel = scene.UIParent.FindAllInChildren<Button>()
            .LastOrDefault(button => button is { IsCancel: true, IsUncovered: true });
        // The return path is used only if the shop is on top with a non-empty path, the frontmost
        // cancel button is the Main button, and the last stop still yields commands. Otherwise
        // this is an ordinary click, or nothing if no button qualifies.
        if (GetTopLayout() is not ShopLayout { ReturnPath: [.., var origin] path } shop
            || cancel != bottomButtons[MenuButtonType.Main].Button || CommonUiData.UiPathFactory.GetPath(origin).Count == 0)
        {
            cancel?.Click();
            return;
        }
        // A restriction can block the path. The next Escape then leads to the menu.
        shop.ReturnPath = [];
        // The local path still holds the stops after the reset above. They run in order, each
        // command awaited before the next, so the origin comes last.
        foreach (var command in path.SelectMany(CommonUiData.UiPathFactory.GetPath)) await command.Execute(this, default);
    }

    private void AddRoutes()
    {
        AddMenuWindow(MenuButtonType.Main, () =>
        {
            // A main screen can top the stack without being shown, as after AddLayoutToStack, so
            // IsActive is tested too.
            if (GetTopLayout() is not MainLayout { IsActive: true }) LoadLayout<MainLayout, Unit>(default);
        });
        CommonUiData.UiPathFactory.AddDestination("main", _ => new AddToLayoutStackCommand<MainLayout, Unit>(default));
        AddShopRoutes();
        AddGarageRoutes(CommonUiData.GarageController);
        TopPanel.SettingsButton.OnClick.Subscribe(_ => LoadLayout<SettingsLayout, SettingsLayout.Data>(
            new(CommonUiData.Services.Get<INotificationsService>()))).AddTo(compositeDisposable);
        Host.Current.Broker.Receive<RewardsData>().Where(data => data.Rewards.Count > 0)
            .Subscribe(LoadLayout<RewardsLayout, RewardsData>).AddTo(compositeDisposable);
        TopPanel.AccountLevelCounter.button!.OnClick.Subscribe(_ => LoadLayout<PlayerProfileLayout, Unit>(default))
            .AddTo(compositeDisposable);
        Host.Current.Broker.Receive<ChestRewardData>().Subscribe(LoadLayout<ChestOverlay, ChestRewardData>)
            .AddTo(compositeDisposable);
        Host.Current.Broker.Receive<ShowAccountLevelPopUpData>()
            .Subscribe(LoadLayout<AccountLevelLayout, ShowAccountLevelPopUpData>).AddTo(compositeDisposable);
        Host.Current.Broker.Receive<ShowCustomRateUsData>().Subscribe(data => ShowCustomRateUs(data).Forget())
            .AddTo(compositeDisposable);
    }

    private void AddShopRoutes()
    {
        AddMenuWindow(MenuButtonType.Shop, () => LoadLayout<ShopLayout, ShopData>(new(ShopData.DEFAULT_SHOP_ID, null)));
        CommonUiData.UiPathFactory.AddDestination("shop", product => product == null
            ? new ShowLayoutCommand<ShopLayout, object?>(null)
            : new ShowLayoutCommand<ShopLayout, ShopData>(ShopData.ForProduct(UiPathFactory.StringToProductType(product))));
        ShopRequested.Subscribe(LoadLayout<ShopLayout, ShopData>).AddTo(compositeDisposable);
    }

    private void AddGarageRoutes(GarageController garage)
    {
        AddMenuWindow(MenuButtonType.Garage, () => garage.ShowGarage().Forget());
        CommonUiData.UiPathFactory.AddDestination("garage", _ => new ShowLayoutCommand<GarageLayout, Unit>(default));
        // An emission concerns only one of the two sources, so it serves as a signal and its value
        // is dropped.
        garage.HasNewUnits.Merge(garage.HasUpgradableUnits).Subscribe(_ => UpdateGarageNotification(garage))
            .AddTo(compositeDisposable);
    }

    // The sender awaits a response, even if the popup never opens.
    private async Task ShowCustomRateUs(ShowCustomRateUsData data)
    {
        // Stays null if the request is cancelled or loading throws. The finally block then answers
        // in place of the popup, and an exception still travels on to the caller.
        CustomRateUsLayout? popup = null;
        try { popup = await LoadLayoutAsync<CustomRateUsLayout, ShowCustomRateUsData>(data); }
        finally
        {
            if (popup == null) Host.Current.Broker.Publish(new CustomRateUsShown(0));
        }
    }
}
