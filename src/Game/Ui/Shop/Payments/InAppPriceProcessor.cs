/*
 * Connects the billing service with the code that grants goods. Purchase shows the overlay and
 * starts the payment; ProcessPurchase announces a paid transaction and returns whether it was
 * taken; the result handler hides the overlay and reports failures. They share directPurchases:
 * Purchase adds an id, ProcessPurchase reads it and the result handler removes it, so a direct
 * payment must be processed before its result arrives. Restored products are announced as
 * successes as well.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.Framework;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Shop.Payments;

public sealed class InAppPriceProcessor : IPriceProcessor<InAppPrice>, IInAppListener, IDisposable
{
    private readonly IInAppService inAppService;
    private readonly IInAppOverlay inAppOverlay;
    private readonly INavigation navigation;
    private readonly IOffersService offersService;

    // Transactions paid outside any offer whose caller is still waiting and grants the goods itself.
    private readonly HashSet<string?> directPurchases = [];

    public InAppPriceProcessor(
        IInAppService inAppService, IInAppOverlay inAppOverlay, INavigation navigation, IOffersService offersService)
    {
        this.inAppService = inAppService;
        this.inAppOverlay = inAppOverlay;
        this.navigation = navigation;
        this.offersService = offersService;
        inAppService.PurchaseResult += PurchaseResultHandler;
        inAppService.PurchasesRestoreResult += PurchasesRestoreResultHandler;
    }

    public event Action<IPriceResult>? PurchaseResult;

    /// <summary>
    /// A product that the service does not know cannot be bought.
    /// </summary>
    public bool CanPurchase(InAppPrice price, string placement, params IParameter[] parameters) =>
        inAppService.GetProduct(price.ProductId) != null;

    public string GetPriceAsString(InAppPrice price, params IParameter[] parameters) =>
        inAppService.GetSafeProductPriceString(price.ProductId);

    public void Purchase(InAppPrice price, string placement, string transactionId, params IParameter[] parameters)
    {
        // Without an offer no offer result will confirm the payment, so the id is remembered for
        // ProcessPurchase. It is added before the call below, in case the service answers during
        // it.
        if (!parameters.ContainParameter<OfferTransactionParameter>()) directPurchases.Add(transactionId);
        inAppOverlay.Show();
        // If the call throws, there may be no result to hide the overlay, so it is hidden here
        // before the exception goes on to the caller.
        try { inAppService.PurchaseProduct(price.ProductId, placement, transactionId, parameters); }
        catch
        {
            inAppOverlay.Hide();
            throw;
        }
    }

    /// <summary>Returns false if no handler processed the payment, so that the store keeps it.</summary>
    public bool ProcessPurchase(BillingProduct product, InAppTransaction transaction)
    {
        // Starts as true for a direct purchase. For an offer it starts as false and needs a
        // granting result below.
        var isTaken = directPurchases.Contains(transaction.TransactionId);
        var result = new PriceResultSuccess(
            new InAppPrice(product.Id), transaction.Placement, transaction.TransactionId ?? "", transaction.Parameters);

        // Listens only while the event is raised, so a handler must produce its offer result
        // before that call returns to be counted.
        offersService.ReceiveResult += OnOfferResult;
        PurchaseResult.InvokeIsolated(result);
        offersService.ReceiveResult -= OnOfferResult;
        return isTaken;

        // One granting result is enough, and later failures do not undo it. If one of two rewards
        // is refused temporarily and the other for good, the payment counts as taken; if both
        // refusals are temporary, it does not.
        void OnOfferResult(IOfferResult offerResult) => isTaken |= IsGranted(offerResult);
    }

    public void Dispose()
    {
        // Detaches from the service, which would otherwise keep calling this object.
        inAppService.PurchaseResult -= PurchaseResultHandler;
        inAppService.PurchasesRestoreResult -= PurchasesRestoreResultHandler;
    }

    // A failed reward may have been applied in part, so the store keeps a payment only if every reward can still be granted
    // later: an unreadable one after an update, and a temporarily refused one with the next purchase.
    private static bool IsGranted(IOfferResult result) => result is OfferResultSuccess
        || (result is OfferResultFailRewards failure && !failure.RewardResults.All(
            reward => reward.Reward == null || reward is RewardResultFail { IsTemporary: true }));

    private void PurchaseResultHandler(IInAppPurchaseResult result)
    {
        // Hidden for successes and failures alike, so it must come before the return below.
        inAppOverlay.Hide();
        directPurchases.Remove(result.Transaction.TransactionId);
        // Successes end here, because ProcessPurchase announces them.
        if (result is not InAppPurchaseFail(var transaction, var description, _) failure) return;

        // A repeated failure opens no screen, but listeners still get the failed result below.
        if (!failure.IsRepeated)
            navigation.PushSafe<INoPurchaseScreen, InAppPurchaseFail>(failure, releaseOnHide: true).Forget();
        PurchaseResult?.Invoke(new PriceResultFail(new InAppPrice(transaction.ProductId), transaction.Placement,
            transaction.TransactionId ?? "", description.Message, (int)description.Reason, transaction.Parameters));
    }

    private void PurchasesRestoreResultHandler(IInAppPurchasesRestoreResult result)
    {
        if (result is not InAppPurchasesRestoreSuccess restore) return;

        // Each product gets its own result. The restore placement lets handlers tell it from a new
        // purchase, and a missing transaction id becomes an empty string.
        foreach (var product in restore.Products)
            PurchaseResult?.Invoke(
                new PriceResultSuccess(new InAppPrice(product.Id), IOffersService.RESTORE_PLACEMENT,
                    product.TransactionId ?? ""));
    }
}
