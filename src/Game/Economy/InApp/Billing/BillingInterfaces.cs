using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp.Billing;

public enum BillingInitializationFailureReason { PurchasingUnavailable = 0, NoProductsAvailable = 1, AppNotKnown = 2 }

public enum PurchaseProcessingResult
{
    /// <summary>The goods were granted, so the store finishes the purchase.</summary>
    Complete,

    /// <summary>The store keeps the purchase and delivers it again, at the latest after the next initialization.</summary>
    Pending,
}

/// <summary>The platform store. All its callbacks run on the main thread, at least a frame after the request.</summary>
public interface IBillingPlatform
{
    void Initialize(IBillingListener listener, BillingCatalogueBuilder catalogue);
}

public interface IBillingListener
{
    void OnInitialized(IBillingController controller, IBillingExtensions extensions);

    void OnInitializeFailed(BillingInitializationFailureReason reason, string message);

    PurchaseProcessingResult OnProcessPurchase(PurchaseEventArgs purchaseEvent);

    void OnPurchaseFailed(BillingProduct product, BillingFailureDescription failureDescription);
}

public interface IBillingController
{
    IReadOnlyList<BillingProduct> Products { get; }

    BillingProduct? GetProduct(string productId) => Products.FirstOrDefault(product => product.Id == productId);

    void InitiatePurchase(BillingProduct product);
}

public interface IBillingExtensions
{
    /// <summary>The callback receives the success flag and a message.</summary>
    void RestoreTransactions(Action<bool, string> callback);

    /// <summary>Whether the product has an order that will be paid later, outside the game.</summary>
    bool IsPurchasedProductDeferred(BillingProduct product);
}
