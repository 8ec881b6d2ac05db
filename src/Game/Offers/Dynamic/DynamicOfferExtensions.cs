/*
 * Supplies dynamic offers with a price by rarity, the token cost of raising a unit from level 0 to
 * 1, and a rotation of unit types whose cursor is stored per offer id.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Units;
using Skirmish.Economy.Repositories;

namespace Skirmish.Offers.Dynamic;

internal static class DynamicOfferExtensions
{
    public static IPrice GetPrice(this IOffer offer, RareType rareType) =>
        offer.Price is RarityPrice byRarity ? byRarity.Get(rareType) : offer.Price;

    public static int GetUnlockTokens(this IUnitUpgradeService upgradeService, string unitId) =>
        upgradeService.TargetUnitState(unitId, currentLevel: 0, targetLevel: 1).TokenPrice.Amount;

    /// <summary>Yields each type once, from the stored cursor on. The cursor advances with every type that is taken.</summary>
    public static IEnumerable<UnitType> Rotate(this IPriorityRewardRepositories rotations, string offerId, UnitType[] types)
    {
        for (var i = 0; i < types.Length; i++)
        {
            var cursor = rotations.GetPriority(offerId);
            // Saved before the yield, so a caller that stops at this type still starts after it
            // next time.
            rotations.SetPriority(offerId, cursor + 1);
            // With 3 types and a stored cursor of 4, a full pass yields indexes 1, 2 and 0 and
            // leaves the cursor at 7.
            yield return types[cursor % types.Length];
        }
    }
}
