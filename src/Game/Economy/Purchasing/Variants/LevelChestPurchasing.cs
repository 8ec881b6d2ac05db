/*
 * Consults the player record twice, once in CanBuy and again in BuyInternal, so a chest that
 * leaves the list in between ends with Proceed false.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Users;

namespace Skirmish.Economy.Purchasing.Variants;

/// <summary>Opens an earned level chest for free while it is in the player record.</summary>
public sealed class LevelChestPurchasing(
    UserLevelChest userLevelChest, ProductWrapper productWrapper, PurchasingServices services)
    : BasePurchasing(productWrapper, services)
{
    /// <summary>
    /// Evaluated at each access rather than stored, because the list can change while this object
    /// exists.
    /// </summary>
    private bool IsEarned => Services.User.Me().AvailableLevelChests.LevelChests.Contains(userLevelChest);

    public override Task<(bool IsAllowed, BuyProductException? Refusal)> CanBuy() =>
        Task.FromResult<(bool, BuyProductException?)>(
            IsEarned ? (true, null) : (false, new BuyProductException("User level chest not found")));

    protected override Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement) =>
        Task.FromResult<(bool, IPrice?)>((IsEarned, new FreePrice()));
}
