using Skirmish.Data.Catalog;
using Skirmish.Economy.Purchasing;

namespace Skirmish.Ui.Shop.Products;

/// <param name="Amount">0 for a chest.</param>
/// <param name="Confirmation">The text keys of the question before a purchase.</param>
public sealed record ProductViewData(
    Sprite? Icon, string Header, string? Description, int Amount, IReadOnlyList<PurchaseData> PurchaseData,
    StoreProduct.ConfirmationData? Confirmation);
