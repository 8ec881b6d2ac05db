using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.Products;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Opening the free chest of the shop.
public sealed partial class MetaTutorialFactory
{
    private const string RareChestId = "rare_chest";

    // Covers a purchase that fails without opening the rewards.
    private const double MaxPurchaseSeconds = 3;

    private CompositeTutorial CreateShopTutorial() => Script(
        () => !IsSet(Flags.IS_SHOP_TUTORIAL_SHOWED_KEY) && Holds(Settings.ShopTutorialEnableConditions)
            && !uiController.IsButtonLocked(Settings.ShopButtonUnlockConditions),
        WaitForAnyMenu(),
        GoTo<ShopLayout>(MenuButtonType.Shop),
        Do(overlay.Block),
        new TutorialLayoutAsyncCommand<ShopLayout>(uiController, ScrollToChests),
        Track(StepNames.SHOP_NAME, StepNumbers.SHOP_NUMBER),
        When(() => uiController.GetCreatedLayout<ShopLayout>() is { } shop && FreePrice(shop) != null,
            new PressButtonTutorial<ShopLayout>(uiController, overlay, shop => FreePrice(shop)?.Button) { GetMask = RareChest },
            SetFlag(Flags.IS_SHOP_TUTORIAL_SHOWED_KEY),
            Await(ReturnAfterRewards)),
        SetFlag(Flags.IS_SHOP_TUTORIAL_SHOWED_KEY));

    // A player who has left the tutorial and opened the chest alone must not be led to an ad or a diamond price.
    private static PriceView? FreePrice(ShopLayout shop) => RareChest(shop)?.ActivePriceViews
        .FirstOrDefault(price => price.PriceData is { Type: PriceType.Free } or { GameCurrencyType: ProductType.Key });

    private static ProductView? RareChest(ShopLayout shop) => shop.defaultShopView.ProductViews.GetValueOrDefault(RareChestId);

    private static async Task ScrollToChests(ShopLayout shop, CancellationToken token)
    {
        // The player may have opened another tab, for example from the battle road.
        await Frames.Until(() => shop.ShopViewsById.Values.Any(tab => tab.View.IsActive), token);
        if (!shop.defaultShopView.IsActive) shop.SwitchToShop(ShopLayout.DEFAULT_SHOP_ID, null);
        await Frames.Until(() => shop.defaultShopView.IsInitialized, token);
        await Frames.Wait(5, token);
        shop.defaultShopView.ScrollToProducts(ProductType.Key, isForce: true);
        await Frames.Wait(3, token);
    }

    private async Task ReturnAfterRewards(CancellationToken token)
    {
        var deadline = GameTime.Now + MaxPurchaseSeconds;
        await Frames.Until(() => IsOpen<RewardsLayout>() || !IsOpen<ShopLayout>() || GameTime.Now > deadline, token);
        if (uiController.GetCreatedLayout<RewardsLayout>() is not { } rewards) return;
        await rewards.CloseToTask(token);
        uiController.ShowMainMenuWindow(MenuButtonType.Main);
    }
}
