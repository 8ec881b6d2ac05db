/*
 * Runs a store purchase from request to grant and reports outcomes through events. Initialize
 * hands the catalogue to the platform, which answers through OnInitialized or OnInitializeFailed.
 * PurchaseProduct stores an active transaction and asks the store, whose answer comes later
 * through OnProcessPurchase, where Deliver offers it to the listeners, or through
 * OnPurchaseFailed. The store can also deliver purchases that nobody is waiting for, so
 * IsPurchasing marks a waiting player, while the stored transaction keeps placement and id for the
 * delivery. Subclasses supply restoring and the check for deferred payments.
 */
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp.Billing;
using Skirmish.Framework;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using static Skirmish.Data.Purchase.BillingFailureReason;
using static Skirmish.Economy.InApp.IInAppService;

namespace Skirmish.Economy.InApp;

/// <summary>The purchase flow that all platforms share. It trusts the store and validates no receipts.</summary>
public abstract class InAppServiceAbstract(
    IInAppConfig inAppConfig, IInAppStorage inAppStorage, IInAppAnalyticsProvider analytics, IBillingPlatform platform)
    : IInAppService
{
    private readonly List<IInAppListener> listeners = [];

    public event Action<bool>? InitializeResult;
    public event Action<IInAppPurchaseResult>? PurchaseResult;
    public event Action<IInAppPurchasesRestoreResult>? PurchasesRestoreResult;

    public bool IsInitialized => StoreController != null && ExtensionProvider != null;

    /// <summary>
    /// Set only by PurchaseProduct. Cleared when starting the purchase throws, when the listeners
    /// have handled a delivery, when the store reports a failure, or when the payment is deferred.
    /// </summary>
    public bool IsPurchasing { get; private set; }

    /// <summary>
    /// This class only resets the flag. A subclass has to set it when it starts a restore, or
    /// OnProcessPurchase treats restored products as new purchases.
    /// </summary>
    public virtual bool IsRestoringPurchases { get; protected set; }

    /// <summary>Makes the platform use its simulated store.</summary>
    public virtual bool IsDebugMode { get; set; }

    /// <summary>Null before initialization.</summary>
    public virtual IReadOnlyList<BillingProduct>? Products => StoreController?.Products;

    protected IBillingController? StoreController { get; private set; }

    protected IBillingExtensions? ExtensionProvider { get; private set; }

    public void Initialize()
    {
        // After a success, a further call does nothing and raises no InitializeResult. After a
        // failure, it tries again.
        if (IsInitialized) return;

        var builder = new BillingCatalogueBuilder { UseSimulatedStore = IsDebugMode };
        foreach (var product in inAppConfig.Products)
            builder.Products.Add(new(product.ProductId, product.Type, product.GetIDs()));
        OnBeforeInitialize(builder);
        platform.Initialize(this, builder);
    }

    public void PurchaseProduct(string productId, string placement, string transactionId, params IParameter[] parameters)
    {
        var transaction = new InAppTransaction(productId, placement, transactionId, parameters);
        DevLog.Log(TAG, $"Buy Product: {productId} | Placement: {placement} | Transaction: {transactionId} | Parameters: "
            + string.Join(", ", parameters.AsEnumerable()));
        analytics.TrackPurchaseInitiated(productId, placement);

        var isStarted = false;
        try
        {
            var product = GetPurchasableProduct(productId);
            isStarted = IsPurchasing = true;
            // Stored before the store is asked, so that the delivery finds the placement and id of
            // this purchase.
            inAppStorage.TransactionInitiate(transaction);
            StoreController!.InitiatePurchase(product);
        }
        catch (Exception error)
        {
            // A refused purchase must not end the one that is in progress.
            if (isStarted) IsPurchasing = false;
            inAppStorage.TransactionFail(transaction);
            // Only an InAppPurchaseException brings its own reason. Any other error is reported as
            // Unknown with its message.
            ReportFailure(
                transaction, new(productId, (error as InAppPurchaseException)?.Reason ?? Unknown, error.Message), error.Message);
        }
    }

    public abstract void RestorePurchases();

    public BillingProduct? GetProduct(string productId) => StoreController?.GetProduct(productId);

    /// <summary>
    /// Tries the store's price, then the offline price of the catalogue, then a fixed word. This
    /// also works before initialization, when GetProduct returns null.
    /// </summary>
    public string GetSafeProductPriceString(string productId) => GetProduct(productId)?.Metadata.LocalizedPriceString
        ?? inAppConfig.Products.FirstOrDefault(product => product.ProductId == productId)?.OfflinePrice
        ?? "Buy";

    public void AddListener<T>(T listener) where T : IInAppListener
    {
        // A listener that was added twice would be offered each purchase twice.
        if (!listeners.Contains(listener)) listeners.Add(listener);
    }

    public void RemoveListener<T>(T listener) where T : IInAppListener => listeners.Remove(listener);

    public virtual void OnInitialized(IBillingController controller, IBillingExtensions extensions)
    {
        StoreController = controller;
        ExtensionProvider = extensions;
        // Runs after both store objects are set and before the event, so subclass setup can use
        // the store and is done when handlers learn of the success.
        OnAfterInitialize();
        InitializeResult?.Invoke(IsInitialized);
    }

    public virtual void OnInitializeFailed(BillingInitializationFailureReason reason, string message)
    {
        DevLog.LogError(TAG, $"Purchasing Initialize: FAIL | Reason: {reason}, Message: {message}");
        InitializeResult?.Invoke(IsInitialized);
    }

    public virtual PurchaseProcessingResult OnProcessPurchase(PurchaseEventArgs purchaseEvent)
    {
        var product = purchaseEvent.PurchasedProduct;
        // A grant made now could be lost with the storage that is being replaced. No listener is
        // called, and a waiting player gets a pending failure.
        if (inAppStorage.IsBeingReplaced)
        {
            // The store delivers it again at the next start.
            OnDeferredPurchase(product);
            return PurchaseProcessingResult.Pending;
        }

        // The game can end after saving the grant and before the store has finished the purchase.
        if (product.TransactionId is { } storeId && inAppStorage.Transactions.Any(done => done.ProductTransactionId == storeId))
        {
            DevLog.Log(TAG, $"Purchasing Process: ALREADY PROCESSED | Product = {product.Id}");
            return PurchaseProcessingResult.Complete;
        }

        var transaction = inAppStorage.GetActiveTransactionSafe(product);
        // A restored product that is not consumable and has no active transaction is reported
        // through PurchasesRestoreResult instead of the listeners. A consumable, or a purchase
        // with an active transaction, is still delivered during a restore.
        if (IsRestoringPurchases && product.Kind != BillingProductKind.Consumable && transaction.TransactionId == null)
        {
            DevLog.Log(TAG, $"Ignore restoring: {product.Id}");
            return PurchaseProcessingResult.Complete;
        }

        // An unpaid order must not reach the listeners. This branch leaves the active transaction
        // in place and raises no event.
        if (!IsPurchasedProductDeferred(product)) return Deliver(product, transaction);

        Host.Current.Log.Info($"Purchasing Process: NOT COMPLETED. Product {product.Id} is deferred. "
            + $"Waiting for deferred purchase to be completed. | Transaction: {transaction.TransactionId}");
        return PurchaseProcessingResult.Pending;
    }

    public virtual void OnPurchaseFailed(BillingProduct product, BillingFailureDescription failureDescription)
    {
        var details = $"Product: {product.Id} | Reason: {failureDescription.Reason} | Description: {failureDescription}";
        // Without a waiting purchase, the failure is only logged: the active transaction,
        // analytics and PurchaseResult stay untouched.
        if (!IsPurchasing)
        {
            DevLog.LogWarning(TAG, "Purchasing Purchase: FAIL | OnPurchaseFailed called, but no purchase is in progress | "
                + $"{details} | IsPurchasing: {IsPurchasing}");
            return;
        }

        // Read before TransactionFail, because without an active transaction the lookup returns
        // the placement "unknown", which would then be reported.
        var transaction = inAppStorage.GetActiveTransactionSafe(product);
        IsPurchasing = false;
        inAppStorage.TransactionFail(transaction);
        ReportFailure(transaction, failureDescription, $"Purchasing Purchase: FAIL | {details}");
    }

    /// <summary>
    /// Asked about deliveries and also before a new purchase, so it must answer for products
    /// without an order too.
    /// </summary>
    protected abstract bool IsPurchasedProductDeferred(BillingProduct product);

    /// <summary>
    /// The last chance to change the catalogue, for example to set DeferredPurchaseListener, before
    /// the platform receives it.
    /// </summary>
    protected virtual void OnBeforeInitialize(BillingCatalogueBuilder builder)
    {
    }

    protected virtual void OnAfterInitialize()
    {
    }

    /// <summary>Ends the wait, because the payment can take days. The transaction stays active for the later delivery.</summary>
    protected virtual void OnDeferredPurchase(BillingProduct product)
    {
        DevLog.LogWarning(TAG, $"Buy Product: Deferred purchase of {product.Id}");
        // If nobody is waiting, the deferral is only logged and no event is raised.
        if (!IsPurchasing) return;

        IsPurchasing = false;
        PurchaseResult.InvokeIsolated(new InAppPurchaseFail(
            inAppStorage.GetActiveTransactionSafe(product), new(product.Id, ExistingPurchasePending, "Purchase is deferred")));
    }

    protected virtual void OnPurchasesRestored(bool success, string message)
    {
        // Handlers still see IsRestoringPurchases as true. It is reset even if one throws, because
        // otherwise later deliveries could be ignored as restored ones.
        try { PurchasesRestoreResult?.Invoke(success ? CollectRestoredProducts() : LogRestoreFailure(message)); }
        finally { IsRestoringPurchases = false; }
    }

    private static InAppPurchasesRestoreFail LogRestoreFailure(string message)
    {
        DevLog.Log(TAG, $"Purchasing Restore: FAIL | Message: {message}");
        return new InAppPurchasesRestoreFail(message);
    }

    private InAppPurchasesRestoreSuccess CollectRestoredProducts()
    {
        // Needs an initialized store, because Products is null before. The receipt tells which
        // products the player owns.
        var restored = Products!.Where(product => product is { Kind: not BillingProductKind.Consumable, HasReceipt: true })
            .ToList();
        restored.ForEach(analytics.TrackPurchaseRestore);
        DevLog.Log(TAG, $"Purchasing Restore: SUCCESS | Restored Products({restored.Count}): "
            + string.Join(", ", restored.Select(product => product.Id)));
        return new InAppPurchasesRestoreSuccess(restored);
    }

    /// <summary>
    /// Throws for each refusal, so that the catch in PurchaseProduct reports them all in one way.
    /// The order decides the reason: an unknown id requested during another purchase gives
    /// ExistingPurchasePending, not ProductUnavailable.
    /// </summary>
    private BillingProduct GetPurchasableProduct(string productId)
    {
        if (!IsInitialized) throw new InAppPurchaseException("Buy Product: FAILED. Purchasing not initialized.", Unknown);

        // A second purchase of a deferred product would replace the transaction that its delivery needs.
        var product = GetProduct(productId);
        if (IsPurchasing || (product != null && IsPurchasedProductDeferred(product)))
            throw new InAppPurchaseException("Buy Product: FAILED. Existing Purchase Pending", ExistingPurchasePending);

        return product is { AvailableToPurchase: true }
            ? product
            : throw new InAppPurchaseException(
                "Buy Product: FAILED. Not purchasing product, either is not found or is not available for purchase",
                ProductUnavailable);
    }

    private PurchaseProcessingResult Deliver(BillingProduct product, InAppTransaction transaction)
    {
        DevLog.Log(TAG, $"Purchasing Process: {product.Id} | Transaction: {transaction.TransactionId}");
        var isProcessed = false;
        // Every listener is called, even after one has granted the purchase, and one success is
        // enough. The copy lets listeners add or remove themselves during the loop.
        foreach (var listener in listeners.ToArray())
            Host.Current.Log.RunGuarded(() => isProcessed |= listener.ProcessPurchase(product, transaction));
        // Cleared before PurchaseResult is raised, so that a handler is not refused for this
        // purchase when it starts the next one.
        IsPurchasing = false;

        var details = $"Product = {product.Id} | IInAppListeners count = {listeners.Count}";
        if (!isProcessed)
        {
            // Reported before the store's id is attached, because InAppPurchaseFail takes an id
            // that is already there as a sign of repetition. The first failed delivery thus has
            // IsRepeated false, and the next one, which finds the stored id, has it true.
            ReportFailure(transaction, new(product.Id, Unknown, "Purchase not processed!"),
                $"Purchasing Process: NOT PROCESSED | {details}", isPaid: true);
            // The transaction stays active, because the next delivery needs it.
            inAppStorage.TransactionInitiate(transaction.WithProductTransactionId(product.TransactionId));
            return PurchaseProcessingResult.Pending;
        }

        // Guarded because the goods are already granted: an analytics error must not keep the
        // transaction from being completed.
        Host.Current.Log.RunGuarded(() => analytics.TrackPurchaseSuccess(product, transaction.Placement));
        // Saved before Complete is returned. If the store delivers the same id again,
        // OnProcessPurchase finds it among the finished transactions and grants nothing twice.
        inAppStorage.TransactionComplete(transaction.WithProductTransactionId(product.TransactionId));
        DevLog.Log(TAG, $"Purchasing Process: PROCESSED | {details}");
        PurchaseResult.InvokeIsolated(new InAppPurchaseSuccess(product, transaction));
        return PurchaseProcessingResult.Complete;
    }

    private void ReportFailure(
        InAppTransaction transaction, BillingFailureDescription failure, string logMessage, bool isPaid = false)
    {
        analytics.TrackPurchaseFail(transaction.ProductId, transaction.Placement, (int)failure.Reason);
        DevLog.LogError(TAG, logMessage);
        PurchaseResult.InvokeIsolated(new InAppPurchaseFail(transaction, failure, isPaid));
    }
}
