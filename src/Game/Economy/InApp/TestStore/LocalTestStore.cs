/*
 * Simulates a store within the game and reports to the billing listener. Initialize must come
 * first: it sets the listener and starts Connect, which loads prices, receipts and credit and
 * delivers what is still open. A purchase runs through Purchase, Checkout, PlaceOrder and Deliver.
 * The receipts are the shared state: an order starts as Deferred or Paid and becomes Finished once
 * the listener has accepted it. Connecting, purchasing and restoring wait a frame first, so
 * callers get no answer inside their own call.
 */
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp.Billing;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Economy.InApp.TestStore;

/// <summary>
/// A billing platform that takes no money: players pay with their <see cref="StoreCredit"/>, developers choose the outcome.
/// </summary>
public sealed class LocalTestStore(ITestStoreDialog dialog, StoreCredit credit, ILocalizationManager localization)
    : IBillingPlatform, IBillingController, IBillingExtensions
{
    private readonly ReceiptFile file = new();
    private IBillingListener listener = null!;
    private BillingCatalogueBuilder catalogue = new();
    private TestStoreConfig config = new();
    /// <summary>
    /// True while Purchase runs, including the time the dialog is open. DeliverLater waits for it
    /// to become false.
    /// </summary>
    private bool isPurchasing;

    /// <summary>
    /// Built anew on each read, so titles and receipt data are current. Catalogue entries without a
    /// price in the test store's configuration are left out.
    /// </summary>
    public IReadOnlyList<BillingProduct> Products =>
        [.. catalogue.Products.Where(entry => config.Products.ContainsKey(entry.Id)).Select(CreateProduct)];

    public void Initialize(IBillingListener listener, BillingCatalogueBuilder catalogue)
    {
        (this.listener, this.catalogue) = (listener, catalogue);
        Connect().Forget();
    }

    public void InitiatePurchase(BillingProduct product) => Purchase(product).Forget();

    public void RestoreTransactions(Action<bool, string> callback) => Restore(callback).Forget();

    public bool IsPurchasedProductDeferred(BillingProduct product) => FindReceipt(product.Id)?.State == ReceiptState.Deferred;

    /// <summary>
    /// There is nothing to fetch here: Connect delivers the open receipts, and Products shows owned
    /// ones through HasReceipt.
    /// </summary>
    private static async Task Restore(Action<bool, string> callback)
    {
        await Frames.Next();
        callback(true, "");
    }

    private async Task Connect()
    {
        await Frames.Next();
        try
        {
            config = TestStoreConfig.Current;
            file.Load();
            credit.Open();
        }
        catch (Exception error) when (error is AssetException or IOException or UnauthorizedAccessException)
        {
            Host.Current.Log.Exception(error, "The test store is unavailable");
            listener.OnInitializeFailed(BillingInitializationFailureReason.PurchasingUnavailable, error.Message);
            return;
        }

        // Comes before the deliveries, because the listener receives its controller and extensions
        // here.
        listener.OnInitialized(this, this);
        // ToArray makes a copy, because Deliver can remove a receipt from the list during the
        // loop. Deferred receipts are included, so a restart ends their wait.
        foreach (var receipt in file.Receipts.Where(receipt => receipt.State != ReceiptState.Finished).ToArray())
            Deliver(receipt);
    }

    private async Task Purchase(BillingProduct product)
    {
        isPurchasing = true;
        try
        {
            await Frames.Next();
            switch (FindReceipt(product.Id))
            {
                // An earlier payment was never granted, so it covers this purchase.
                case { State: ReceiptState.Paid } paid: Deliver(paid); break;
                // The receipt is Deferred, with its payment still to come, or Finished, which
                // means that the product is owned.
                case not null: Fail(product, BillingFailureReason.DuplicateTransaction, "The product is already owned."); break;
                default: await Checkout(product); break;
            }
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Without an answer, the listener would refuse all further purchases.
            Host.Current.Log.Exception(error, $"The purchase of {product.Id} failed");
            Fail(product, BillingFailureReason.PurchasingUnavailable, error.Message);
        }
        finally { isPurchasing = false; }
    }

    private async Task Checkout(BillingProduct product)
    {
        // Automatic payment and debug users are charged 0, which also makes CreateOrder leave out
        // the credit. Other players pay the product's price.
        var price = GameSettings.Current is { AutoPay: false, IsDebugUser: false } ? product.Metadata.LocalizedPrice : 0;
        var answer = GameSettings.Current.AutoPay ? TestStoreAnswer.Pay : await dialog.Ask(CreateOrder(product, price));
        if (answer == TestStoreAnswer.Cancel) Fail(product, BillingFailureReason.UserCancelled, "The purchase was cancelled.");
        else if (answer == TestStoreAnswer.Decline)
            Fail(product, BillingFailureReason.PaymentDeclined, "The payment was declined.");
        else await PlaceOrder(product, price, answer == TestStoreAnswer.Pay ? ReceiptState.Paid : ReceiptState.Deferred);
    }

    /// <summary>
    /// With a balance of 3 and a price of 5, the order carries the balance as text and the date on
    /// which the credit reaches 5. With a balance of 5, the date is null.
    /// </summary>
    private TestStoreOrder CreateOrder(BillingProduct product, decimal price) => price == 0
        ? new TestStoreOrder(product)
        : new TestStoreOrder(product, config.Format(credit.Balance), credit.Covers(price) ? null : credit.GetDateOf(price));

    private async Task PlaceOrder(BillingProduct product, decimal price, ReceiptState state)
    {
        var receipt = new Receipt(product.Id, Guid.NewGuid().ToString()) { State = state };
        file.Receipts.Add(receipt);
        // Saved before the credit is charged, so a failed write costs the player nothing. The
        // receipt must then leave the list, or the next purchase would find it and deliver a paid
        // one for free.
        if (!await file.Save())
        {
            file.Receipts.Remove(receipt);
            Fail(product, BillingFailureReason.PurchasingUnavailable, "The receipt cannot be saved.");
            return;
        }
        // A deferred order is charged here too, so its later delivery charges nothing.
        credit.Charge(price);

        // The listener is notified in a later frame than the one that placed the order.
        await Frames.Next();
        if (state == ReceiptState.Paid)
        {
            Deliver(receipt);
            return;
        }

        catalogue.DeferredPurchaseListener?.Invoke(product);
        // Not awaited, because DeliverLater waits for isPurchasing to become false, which happens
        // only after this method has returned to Purchase.
        DeliverLater(receipt).Forget();
    }

    /// <summary>
    /// The delay is a minimum. With 10 seconds and another purchase open from second 8 to 15, the
    /// delivery comes after second 15.
    /// </summary>
    private async Task DeliverLater(Receipt receipt)
    {
        // The listener tracks one purchase at a time, so a delivery must not overlap another purchase.
        var dueTime = RealTime.Now + config.PayLaterSeconds;
        await Frames.Until(() => RealTime.Now >= dueTime && !isPurchasing);
        Deliver(receipt);
    }

    private void Deliver(Receipt receipt)
    {
        // Marked as paid before the product is looked up and the listener asked. If the product is
        // not on offer or the answer is Pending, the receipt stays open, and the next purchase or
        // start delivers it again.
        receipt.State = ReceiptState.Paid;
        if (Products.FirstOrDefault(product => product.Id == receipt.ProductId) is not { } product) return;
        if (listener.OnProcessPurchase(new PurchaseEventArgs(product)) == PurchaseProcessingResult.Pending) return;

        receipt.State = ReceiptState.Finished;
        // A consumable can be bought again, so its receipt goes. Other products keep theirs as the
        // record of ownership.
        if (product.Kind == BillingProductKind.Consumable) file.Receipts.Remove(receipt);
        // Until this write is done, the file still lists the receipt as open, so a crash before
        // then leads to another delivery.
        file.Save().Forget();
    }

    private void Fail(BillingProduct product, BillingFailureReason reason, string message) =>
        listener.OnPurchaseFailed(product, new BillingFailureDescription(product.Id, reason, message));

    private Receipt? FindReceipt(string productId) => file.Receipts.Find(receipt => receipt.ProductId == productId);

    private BillingProduct CreateProduct(BillingCatalogueBuilder.Entry entry)
    {
        var (price, titleKey) = config.Products[entry.Id];
        var title = localization.GetLocalizedString(titleKey);
        var receipt = FindReceipt(entry.Id);
        // The transaction id is visible as soon as the order is placed. HasReceipt stays false
        // while the receipt is Deferred, because nothing is paid yet; Paid and Finished both
        // count.
        return new BillingProduct(entry.Id, entry.Kind, new(config.Format(price), title, title, config.Currency, price))
        {
            TransactionId = receipt?.TransactionId,
            HasReceipt = receipt is { State: not ReceiptState.Deferred },
        };
    }
}
