using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp;

public interface IInAppPurchaseResult
{
    InAppTransaction Transaction { get; }
}

public sealed record InAppPurchaseSuccess(BillingProduct Product, InAppTransaction Transaction) : IInAppPurchaseResult;

/// <param name="IsPaid">
/// The store keeps the payment: it covers the next purchase of the product, and is delivered again at every start.
/// </param>
public sealed record InAppPurchaseFail(
    InAppTransaction Transaction, BillingFailureDescription FailureDescription, bool IsPaid = false) : IInAppPurchaseResult
{
    /// <summary>The same payment has been reported before.</summary>
    public bool IsRepeated { get; } = IsPaid && Transaction.ProductTransactionId != null;
}

public interface IInAppPurchasesRestoreResult;

public sealed record InAppPurchasesRestoreSuccess(IReadOnlyCollection<BillingProduct> Products) : IInAppPurchasesRestoreResult;

public sealed record InAppPurchasesRestoreFail(string Message) : IInAppPurchasesRestoreResult;
