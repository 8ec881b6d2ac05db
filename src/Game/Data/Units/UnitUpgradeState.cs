/*
 * Carries the result of UnitUpgradeService.TargetUnitState to its callers. Prices, reward and the
 * maximum level flag are fixed at creation, while each check asks the prices service again, so its
 * answer can change after a purchase.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Data.Units;

/// <summary>The cost and gain of raising a unit between two levels. The checks use the player's current balances.</summary>
public sealed class UnitUpgradeState(
    string unitId, TokenPrice tokenPrice, CoinsPrice coinsPrice, AccountLevelExpReward expReward, bool isMaxLevel,
    IPricesService pricesService)
{
    private const string NoPlacement = "WRONG_PLACEMENT";

    public string UnitId => unitId;
    public TokenPrice TokenPrice => tokenPrice;
    public CoinsPrice CoinsPrice => coinsPrice;
    public AccountLevelExpReward ExpReward => expReward;
    public bool IsMaxLevel => isMaxLevel;

    public bool IsEnoughTokens(string placement = NoPlacement) => pricesService.CanPurchase(tokenPrice, placement);

    public bool IsEnoughCoins(string placement = NoPlacement) => pricesService.CanPurchase(coinsPrice, placement);

    /// <summary>
    /// The maximum level is tested first because the price there can be zero, which says nothing
    /// about whether a further level exists.
    /// </summary>
    public bool CanUpgrade(string placement = NoPlacement) =>
        !isMaxLevel && IsEnoughTokens(placement) && IsEnoughCoins(placement);
}
