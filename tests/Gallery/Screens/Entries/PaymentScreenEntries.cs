/*
 * Lists the payment screens: store purchases, ads, the waiting and no-connection overlays, and
 * failed purchases. Store and Failure each build a whole entry from a few values, the name
 * included. Purchases go through IPricesService, ads through an ads manager or AdCard, and the
 * rest are pushed onto INavigation.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.LiveOps.Prices;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Mocks;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Gallery.Screens.Entries;

internal static class PaymentScreenEntries
{
    public static IEnumerable<ScreenEntry> All =>
    [
        Store("", "diamonds_medium"),
        Store("Refusal", "diamonds_giant"),
        Store("Developer", "diamonds_giant", isDeveloper: true),
        new("Payments/RewardedAd", _ => TarnWrapper.AdsManager.ShowRewardedVideo("ad_rewarded_xcoins")),
        new("Payments/RewardedAdEnd", _ => TarnWrapper.AdsManager.ShowRewardedVideo("ad_rewarded_xcoins")) { Seconds = 6 },
        new("Payments/ForcedAd", _ => AdCard.Show(hasReward: false, _ => { })),
        new("Payments/MockAd", _ => new ProviderMock(showAds: true).AdsManager.ShowRewardedVideo("ad_rewarded_xcoins")),
        new("Payments/Waiting", game => game.Get<INavigation>().Push<IOverlayScreen, OverlayScreenData>(OverlayScreenData.Default)),
        new("Payments/NoConnection", game => game.Get<INavigation>().PushSafe<INoConnectionScreen>().Forget()),
        Failure("Failed", BillingFailureReason.Unknown),
        Failure("Cancelled", BillingFailureReason.UserCancelled),
        Failure("Owned", BillingFailureReason.DuplicateTransaction),
        Failure("Pending", BillingFailureReason.ExistingPurchasePending),
        Failure("Kept", BillingFailureReason.Unknown, isPaid: true),
    ];

    /// <summary>
    /// The state is appended to the name, so Developer gives Payments/TestStoreDeveloper.
    /// </summary>
    private static ScreenEntry Store(string state, string product, bool isDeveloper = false) => new(
        $"Payments/TestStore{state}", game =>
    {
        // Written on every run, so a true left in the static settings by the developer entry does
        // not carry over to the others.
        GameSettings.Current = GameSettings.Current with { IsDebugUser = isDeveloper };
        game.Get<IPricesService>().Purchase(new InAppPrice(product), "shop", "1");
    });

    /// <summary>
    /// Failed and Kept share the Unknown reason and differ only in isPaid. The push is not awaited;
    /// Forget lets the action return at once.
    /// </summary>
    private static ScreenEntry Failure(string name, BillingFailureReason reason, bool isPaid = false) => new(
        $"Payments/{name}",
        game => game.Get<INavigation>()
            .PushSafe<INoPurchaseScreen, InAppPurchaseFail>(new(new(), new("", reason, ""), isPaid)).Forget());
}
