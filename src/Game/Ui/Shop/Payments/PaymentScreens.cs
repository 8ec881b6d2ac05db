/*
 * Opens the ad overlay, the failed purchase notice and the test store's checkout through the
 * navigation. ShowAdOverlay returns a handle, with which the caller later closes the overlay or
 * puts the connection notice in its place; Ask instead waits for the player's answer.
 */
using Skirmish.Economy.InApp;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Economy.Prices;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Shop.Payments;

public sealed class PaymentScreens(INavigation navigation) : IPaymentScreens, ITestStoreDialog
{
    public IAdOverlay ShowAdOverlay() =>
        new AdOverlay(navigation, navigation.Push<IOverlayScreen, OverlayScreenData>(OverlayScreenData.Default));

    public void ShowNoPurchase(InAppPurchaseFail failure) =>
        navigation.PushSafe<INoPurchaseScreen, InAppPurchaseFail>(failure, releaseOnHide: true).Forget();

    public async Task<TestStoreAnswer> Ask(TestStoreOrder order)
    {
        var screen = await navigation.PushSafe<TestStoreScreen, TestStoreOrder>(order);
        var answer = await screen.Result;

        // The screen sets its result while the navigation is still closing it.
        await Frames.Next();
        return answer;
    }

    private sealed class AdOverlay(INavigation navigation, IScreen overlay) : IAdOverlay
    {
        /// <summary>
        /// Replaces the overlay only while it is the current screen; otherwise the replacement
        /// would hit another screen, so the notice is pushed on top.
        /// </summary>
        public Task ReplaceWithNoConnection() => navigation.CurrentScreen == overlay
            ? navigation.ReplaceSafe<INoConnectionScreen>(releaseOnHide: true)
            : navigation.PushSafe<INoConnectionScreen>(releaseOnHide: true);

        public void Dispose() => navigation.CloseWhenOnTop(overlay).Forget();
    }
}
