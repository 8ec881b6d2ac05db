/*
 * Leads the player into the shop, scrolls to the key products and points at the rare chest if it
 * has a free or key price. ScrollToKeyProducts makes the shop view ready before productView is
 * looked up, and FreePrice reads that variable for both the condition and the button. After the
 * press, ReturnAfterRewards waits for the rewards and goes back to the main menu. The saved flag
 * then keeps the start condition false.
 */
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Conditions;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.Products;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Opening the free chest of the shop.
public sealed partial class MetaTutorialFactory
{
    // Covers a purchase that fails without opening the rewards.
    private const double MaxPurchaseSeconds = 3;

    private CompositeTutorial CreateShopTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        const string rareChestId = "rare_chest";
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // Stays null if the shop shows no such chest. FreePrice is then null too, and the press is
        // left out.
        ProductView? productView = null;
        // The flag is saved at two places. Inside the When it directly follows the press, so that
        // leaving while the rewards are awaited still counts. The one at the end covers a chest
        // without a suitable price, where the When is passed over.
        return new(
            () => conditionsService.CheckAllReadable(tutorialSettings.ShopTutorialEnableConditions)
                && !IsSet(Flags.IS_SHOP_TUTORIAL_SHOWED_KEY) && uiController.IsShopUnlocked,
            [
                new TutorialCommand(overlay.Initialize),
                WaitForAnyMenu(),
                new PressButtonTutorial<BaseLayout>(
                    uiController, overlay, _ => GetMenuButton(MenuButtonType.Shop).Button, getIsComplete: IsOpen<ShopLayout>,
                    getInstantCompletion: IsOpen<ShopLayout>),
                BlockInput(overlay),
                new TutorialLayoutAsyncCommand<ShopLayout>(uiController, async (shop, token) =>
                {
                    // The lookup has to follow this wait, which ends only after the shop view is
                    // initialized.
                    var defaultShopView = await ScrollToKeyProducts(shop, token);
                    productView = defaultShopView.ProductViews.GetValueOrDefault(rareChestId);
                }),
                Track(StepNames.SHOP_NAME, StepNumbers.SHOP_NUMBER),
                When(() => FreePrice() != null,
                    new PressButtonTutorial<ShopLayout>(
                        uiController, overlay, _ => FreePrice()?.Button, getMaskRect: _ => productView),
                    SetFlag(Flags.IS_SHOP_TUTORIAL_SHOWED_KEY),
                    new TutorialAsyncCommand(ReturnAfterRewards)),
                SetFlag(Flags.IS_SHOP_TUTORIAL_SHOWED_KEY),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = "shop" };

        // A player who has left the tutorial and opened the chest alone must not be led to an ad or a diamond price.
        PriceView? FreePrice() => productView?.ActivePriceViews
            .FirstOrDefault(price => price.PriceData is { Type: PriceType.Free } or { GameCurrencyType: ProductType.Key });
    }

    private static async Task<DefaultShopView> ScrollToKeyProducts(ShopLayout shop, CancellationToken token)
    {
        // The player may have opened another tab, for example from the battle road.
        await Frames.Until(() => shop.ShopViewsById.Values.Any(tab => tab.View.IsActive), token);
        var defaultShopView = shop.defaultShopView;
        // Only the default shop is scrolled, so another open tab is replaced first; an active
        // default shop is left as it is.
        if (!defaultShopView.IsActive) shop.SwitchToShop(ShopLayout.DEFAULT_SHOP_ID, null);
        // The scroll comes after initialization and five more frames, and the view is returned
        // three frames after the scroll, so that the next step points at a product only after
        // these waits.
        await Frames.Until(() => defaultShopView.IsInitialized, token);
        await Frames.Wait(5, token);
        defaultShopView.ScrollToProducts(ProductType.Key, isForce: true);
        await Frames.Wait(3, token);
        return defaultShopView;
    }

    private async Task ReturnAfterRewards(CancellationToken token)
    {
        // Fixed once, after the press. With the time at 100, the limit is 103, and the wait ends
        // in the first check later than that, unless the rewards open or the shop closes sooner.
        var deadline = GameTime.Now + MaxPurchaseSeconds;
        await Frames.Until(() => IsOpen<RewardsLayout>() || !IsOpen<ShopLayout>() || GameTime.Now > deadline, token);
        // After a timeout or a closed shop there may be no rewards layout; the player then stays
        // on the current screen.
        if (uiController.GetCreatedLayout<RewardsLayout>() is not { } rewards) return;
        // The menu is switched only once the rewards are closed, so it does not change beneath
        // them.
        await rewards.CloseToTask(token);
        uiController.ShowMainMenuWindow(MenuButtonType.Main);
    }
}
