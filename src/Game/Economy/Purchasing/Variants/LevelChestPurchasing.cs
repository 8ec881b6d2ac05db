using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Users;

namespace Skirmish.Economy.Purchasing.Variants;

/// <summary>Opens an earned level chest for free while it is in the player record.</summary>
public sealed class LevelChestPurchasing(UserLevelChest userLevelChest, ProductWrapper productWrapper,
    PurchasingServices services)
    : BasePurchasing(productWrapper, services)
{
    public override Task<(bool IsAllowed, BuyProductException? Refusal)> CanBuy() =>
        Task.FromResult<(bool, BuyProductException?)>(
        Services.User.Me().AvailableLevelChests.LevelChests.Contains(userLevelChest)
            ? (true, null)
            : (false, new BuyProductException("User level chest not found")));

    protected override async Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement) =>
        ((await CanBuy()).IsAllowed, new FreePrice());
}
