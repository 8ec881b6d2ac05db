/*
 * Gates a purchase by a timer: CanBuy awaits its seconds and allows the purchase below 1, so 0
 * passes and 1 is refused.
 */
using Skirmish.Economy.Purchasing.Timers;

namespace Skirmish.Economy.Purchasing.Variants;

/// <summary>A choice with a cooldown.</summary>
public abstract class PeriodicalPurchasing(ProductWrapper productWrapper, IPurchasingTimer timer, PurchasingServices services)
    : BasePurchasing(productWrapper, services)
{
    public IPurchasingTimer PurchasingTimer => timer;

    public override async Task<(bool IsAllowed, BuyProductException? Refusal)> CanBuy() =>
        await timer.GetSeconds() < 1 ? (true, null) : (false, new BuyProductException("It's not time to open"));
}
