/*
 * Sells a product for a rewarded ad and records the time of each success, from which its cooldown
 * is counted.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Economy.Purchasing.Timers;

namespace Skirmish.Economy.Purchasing.Variants;

public sealed class AdsPurchasing(
    ProductWrapper productWrapper, TempTimeRepository timeRepository, IPurchasingTimer timer, PurchasingServices services)
    : PeriodicalPurchasing(productWrapper, timer, services)
{
    protected override string TagSuffix => "_ad";

    /// <summary>
    /// A negative period stops the purchase before payment, and the free price is then ignored. A
    /// null period proceeds.
    /// </summary>
    protected override Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement) => Task.FromResult<(bool, IPrice?)>(
        ProductWrapper.Worth.AdPeriod < 0 ? (false, new FreePrice()) : (true, new AdsPrice($"ad_rewarded_{ProductWrapper.Id}")));

    protected override void OnPurchased() => timeRepository.SetTime(PurchaseClock.Now);
}
