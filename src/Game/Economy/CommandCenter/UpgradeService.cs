/*
 * Sells upgrades step by step: prices are registered in memory for each id, and the stored level
 * tells which step comes next. Upgrade checks that a step is left, asks whether its prices can be
 * paid, pays them and only then raises the level. Prices must be registered before any other call
 * for an id, except for reading its index.
 */
using Skirmish.Data;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.CommandCenter;

/// <summary>Sells upgrades in steps, each with its own prices. Register the prices at every start.</summary>
public interface IUpgradeService
{
    int GetMaxUpgradesCount(string upgradeId);

    /// <summary>The index of the step to buy next.</summary>
    int GetCurrentUpgradeIndex(string upgradeId);

    /// <summary>
    /// Throws for an id without registered prices, instead of returning false.
    /// </summary>
    bool CanUpgrade(string upgradeId);

    /// <summary>Pays for the next step. The level rises only if no payment fails.</summary>
    Task<IReadOnlyList<IPriceResult>> Upgrade(string upgradeId, string placement);

    IReadOnlyList<IPrice> GetUpgradePrice(string upgradeId, int upgradeIndex);

    /// <param name="prices">The prices of each step.</param>
    void RegisterUpgradePrices(string itemId, IReadOnlyList<IReadOnlyList<IPrice>> prices);
}

public sealed class UpgradeService(IPricesService pricesService, IUpgradeRepositoryService repository) : IUpgradeService
{
    private readonly Dictionary<string, IReadOnlyList<IReadOnlyList<IPrice>>> pricesMap = [];

    /// <summary>
    /// The level doubles as the index of the next step. With 3 registered steps, level 2 still
    /// allows buying index 2, and level 3 means that all are bought.
    /// </summary>
    public int GetMaxUpgradesCount(string upgradeId) => GetUpgradePrices(upgradeId).Count;

    public int GetCurrentUpgradeIndex(string upgradeId) => repository.GetUpgradeLevel(upgradeId);

    public bool CanUpgrade(string upgradeId) => GetCurrentUpgradeIndex(upgradeId) < GetMaxUpgradesCount(upgradeId);

    public async Task<IReadOnlyList<IPriceResult>> Upgrade(string upgradeId, string placement)
    {
        // Separates misuse from lack of funds: a finished upgrade throws, while prices that cannot
        // be paid come back as failed results, one for each price.
        if (!CanUpgrade(upgradeId)) throw new ArgumentException($"Can not upgrade {upgradeId}");
        var level = GetCurrentUpgradeIndex(upgradeId);
        var prices = GetUpgradePrice(upgradeId, level);
        // Nothing gives back the other prices if one cannot be paid.
        if (!pricesService.CanPurchase(prices, placement))
            return [.. prices.Select(price => new PriceResultFail(price, placement, "", "The step cannot be paid.", -1))];

        var results = await pricesService.PurchaseAsync(prices, placement);
        // An empty result list contains no failure, so it raises the level too.
        if (!results.Any(result => result is PriceResultFail)) repository.SetUpgradeLevel(upgradeId, level + 1);
        return results;
    }

    /// <summary>
    /// Takes any registered step, also one already bought or not yet reached, and throws outside 0
    /// to count - 1.
    /// </summary>
    public IReadOnlyList<IPrice> GetUpgradePrice(string upgradeId, int upgradeIndex)
    {
        var steps = GetUpgradePrices(upgradeId);
        return upgradeIndex >= 0 && upgradeIndex < steps.Count
            ? steps[upgradeIndex] : throw new ArgumentException($"Upgrade level {upgradeIndex} of {upgradeId} is out of range");
    }

    public void RegisterUpgradePrices(string itemId, IReadOnlyList<IReadOnlyList<IPrice>> prices)
    {
        // A second registration throws and keeps the first prices, so each id may be registered
        // only once per service instance.
        if (!pricesMap.TryAdd(itemId, prices))
            throw new ArgumentException($"Item prices with id {itemId} already registered");
    }

    public IReadOnlyList<IReadOnlyList<IPrice>> GetUpgradePrices(string upgradeId) =>
        pricesMap.TryGetValue(upgradeId, out var prices)
            ? prices : throw new ArgumentException($"Upgrade prices with id {upgradeId} is not registered");
}

public static class UpgradeServiceExtension
{
    /// <summary>Returns whether every payment has succeeded.</summary>
    public static async Task<bool> Upgrade(this IUpgradeService upgradeService, string upgradeId, string placement) =>
        (await upgradeService.Upgrade(upgradeId, placement)).All(result => result is PriceResultSuccess);
}
