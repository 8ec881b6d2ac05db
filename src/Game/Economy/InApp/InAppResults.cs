using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp;

public interface IInAppPurchaseResult
{
    InAppTransaction Transaction { get; }
}

public sealed record InAppPurchaseSuccess(BillingProduct Product, InAppTransaction Transaction) : IInAppPurchaseResult;

public sealed record InAppPurchaseFail(InAppTransaction Transaction, BillingFailureDescription FailureDescription)
    : IInAppPurchaseResult;

public interface IInAppPurchasesRestoreResult;

public sealed record InAppPurchasesRestoreSuccess(IReadOnlyCollection<BillingProduct> Products) : IInAppPurchasesRestoreResult;

public sealed record InAppPurchasesRestoreFail(string Message) : IInAppPurchasesRestoreResult;
