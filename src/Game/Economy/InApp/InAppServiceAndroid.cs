/*
 * Passes restore requests and deferral checks to the store's billing extensions, and puts the
 * inherited deferred-purchase handler into the catalogue builder before initialization.
 */
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp.Billing;

namespace Skirmish.Economy.InApp;

/// <summary>The variant for stores that restore and defer purchases through their extensions, as the test store does.</summary>
public sealed class InAppServiceAndroid(
    IInAppConfig inAppConfig, IInAppStorage inAppStorage, IInAppAnalyticsProvider analytics, IBillingPlatform platform)
    : InAppServiceAbstract(inAppConfig, inAppStorage, analytics, platform)
{
    public override void RestorePurchases()
    {
        // Set before the branch, because OnPurchasesRestored runs inside this method when there is
        // no extension provider.
        IsRestoringPurchases = true;
        if (ExtensionProvider == null) OnPurchasesRestored(false, "Purchasing not initialized.");
        else ExtensionProvider.RestoreTransactions(OnPurchasesRestored);
    }

    /// <summary>
    /// Needs the extension provider, so call it only after the store has initialized.
    /// </summary>
    protected override bool IsPurchasedProductDeferred(BillingProduct product) =>
        ExtensionProvider!.IsPurchasedProductDeferred(product);

    protected override void OnBeforeInitialize(BillingCatalogueBuilder builder) =>
        builder.DeferredPurchaseListener = OnDeferredPurchase;
}
