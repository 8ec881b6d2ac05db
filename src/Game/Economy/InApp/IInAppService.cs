using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp.Billing;
using Skirmish.Framework.Parameters;

namespace Skirmish.Economy.InApp;

/// <summary>The game's interface to the platform store. It buys one product at a time.</summary>
public interface IInAppService : IBillingListener
{
    const string TAG = "InApp";

    bool IsInitialized { get; }

    /// <summary>Still true while the listeners process a purchase that the player is waiting for.</summary>
    bool IsPurchasing { get; }

    event Action<bool>? InitializeResult;

    event Action<IInAppPurchaseResult>? PurchaseResult;

    event Action<IInAppPurchasesRestoreResult>? PurchasesRestoreResult;

    void Initialize();

    /// <summary>The outcome, also a refusal, arrives through <see cref="PurchaseResult"/>.</summary>
    void PurchaseProduct(string productId, string placement, string transactionId, params IParameter[] parameters);

    void RestorePurchases();

    BillingProduct? GetProduct(string productId);

    /// <summary>The store's localized price, or a fallback text.</summary>
    string GetSafeProductPriceString(string productId);

    void AddListener<T>(T listener) where T : IInAppListener;

    void RemoveListener<T>(T listener) where T : IInAppListener;
}

public interface IInAppListener
{
    /// <summary>Returns true if the paid purchase was granted.</summary>
    bool ProcessPurchase(BillingProduct product, InAppTransaction transaction);
}
