/*
 * Leaves the payment to an in-app purchase, so CanBuy checks no balance and no timer.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;

namespace Skirmish.Economy.Purchasing.Variants;

public sealed class StorePurchasing(ProductWrapper productWrapper, PurchasingServices services)
    : BasePurchasing(productWrapper, services)
{
    public override Task<(bool IsAllowed, BuyProductException? Refusal)> CanBuy() =>
        Task.FromResult<(bool, BuyProductException?)>((true, null));

    /// <summary>
    /// PurchaseId must be set for such products; the "!" only silences the compiler and checks
    /// nothing at run time.
    /// </summary>
    protected override Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement) =>
        Task.FromResult<(bool, IPrice?)>((true, new InAppPrice(ProductWrapper.Worth.PurchaseId!)));
}
