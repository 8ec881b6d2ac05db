using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Prices;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Gallery.Screens.Entries;

internal static class PaymentScreenEntries
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Payments/TestStore", game => game.Get<IPricesService>().Purchase(new InAppPrice("diamonds_giant"), "shop", "1")),
        new("Payments/Waiting", game => game.Get<IPaymentScreens>().ShowAdOverlay()),
        new("Payments/NoConnection", game => game.Get<IPaymentScreens>().ShowAdOverlay().ReplaceWithNoConnection().Forget()),
        Failure("Failed", BillingFailureReason.Unknown),
        Failure("Cancelled", BillingFailureReason.UserCancelled),
        Failure("Pending", BillingFailureReason.ExistingPurchasePending),
    ];

    private static ScreenEntry Failure(string name, BillingFailureReason reason) => new($"Payments/{name}", game =>
        game.Get<IPaymentScreens>().ShowNoPurchase(new InAppPurchaseFail(new InAppTransaction(), new("", reason, ""))));
}
