/*
 * Pairs a restored purchase with the message that carries it, and a restore's outcome with an
 * optional error text.
 */
namespace Skirmish.Data.Purchase;

public sealed record RestorePurchaseData(PurchaseEventArgs PurchaseEventArgs);

public sealed record RestorePurchaseResult(bool IsRestored, string? Error);
