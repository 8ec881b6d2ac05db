namespace Skirmish.Data.Purchase;

public enum BillingProductKind { Consumable = 0, NonConsumable = 1, Subscription = 2 }

/// <summary>The numbers are sent to analytics and must not change.</summary>
public enum BillingFailureReason
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
}

public sealed record BillingFailureDescription(string ProductId, BillingFailureReason Reason, string Message);

public sealed record BillingProductMetadata(
    string LocalizedPriceString, string LocalizedTitle, string LocalizedDescription, string IsoCurrencyCode,
    decimal LocalizedPrice);

/// <summary>A product as the platform store reports it. The id is the catalogue id.</summary>
public sealed record BillingProduct(string Id, BillingProductKind Kind, BillingProductMetadata Metadata)
{
    public string StoreSpecificId { get; init; } = Id;

    public bool IsEnabled { get; init; } = true;

    public bool AvailableToPurchase { get; init; } = true;

    /// <summary>The store's id of the last purchase.</summary>
    public string? TransactionId { get; init; }

    public bool HasReceipt { get; init; }
}

public sealed record PurchaseEventArgs(BillingProduct PurchasedProduct);
