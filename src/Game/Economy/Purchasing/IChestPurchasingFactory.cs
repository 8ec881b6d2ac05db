using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing.Variants;

namespace Skirmish.Economy.Purchasing;

/// <summary>Opens level chests. The caller removes an opened chest from the player record.</summary>
public interface IChestPurchasingFactory : IObservable<BoughtProductData>
{
    Task Initialize();

    Task<BasePurchasing> GetLevelChestPurchasing(UserLevelChest chest);

    Task<PurchaseData> GetPurchasing(UserLevelChest chest);
}
