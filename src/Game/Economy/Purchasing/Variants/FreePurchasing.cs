/*
 * Hands out a product at no cost once the cooldown check inherited from PeriodicalPurchasing lets
 * it through.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing.Timers;

namespace Skirmish.Economy.Purchasing.Variants;

public sealed class FreePurchasing(ProductWrapper productWrapper, IPurchasingTimer timer, PurchasingServices services)
    : PeriodicalPurchasing(productWrapper, timer, services)
{
    protected override string TagSuffix => "_free";

    protected override Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement)
    {
        // Products with a free period record the purchase time under their id; with a FreePeriod
        // of 0 no time is stored.
        if (ProductWrapper.Worth.FreePeriod >= 1)
            Services.User.UpdateUserTimeData(new UserTimeData(ProductWrapper.Id, PurchaseClock.Now), isFree: true);
        return Task.FromResult<(bool, IPrice?)>((true, new FreePrice()));
    }
}
