/*
 * Loads the unit definitions and the upgrade tables per rare type, and derives upgraded units,
 * costs and reachable levels from them. Initialize must run first, since the two public
 * dictionaries are null until then. The other methods find a unit's table through its rare type,
 * and an unknown id throws a KeyNotFoundException.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Prices;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Data.Units;

public sealed class UnitUpgradeService(IConfigDataService configDataService, IPricesService pricesService)
    : IUnitUpgradeService, IInitializable
{
    private Dictionary<RareType, ExperienceByRareType> experiencePerToken = [];

    public IReadOnlyDictionary<RareType, UpgradeUnitsData> Upgrades { get; private set; } = null!;
    public IReadOnlyDictionary<string, UnitData> Units { get; private set; } = null!;

    public void Initialize()
    {
        var units = configDataService.GetRequired<UnitsWrapper>(UNITS_CONFIGS).Units;
        var tables = configDataService.GetRequired<UnitsUpgradesWrapper>(UNIT_UPGRADES_CONFIGS).Upgrades;
        Units = Index(units, unit => unit.Id, UNITS_CONFIGS, "id");
        Upgrades = Index(tables, table => table.RareType, UNIT_UPGRADES_CONFIGS, "rareType");
        // Checked at startup so that GetTable can later index by any loaded unit's rare type
        // without a test.
        if (Array.Find(units, unit => !Upgrades.ContainsKey(unit.RareType)) is { } unit)
            throw new AssetException($"\"config/{UNIT_UPGRADES_CONFIGS}.json\" has no table for the 'rareType' of {unit.Id}.");
        // For a repeated rare type the first row wins, whereas Index throws for repeated units and
        // tables.
        experiencePerToken = (configDataService.GetOrDefault<AccountLevelSettings>(ACCOUNT_LEVEL_CONFIG) ?? new())
            .ExperienceByRareType.DistinctBy(row => row.RareType).ToDictionary(row => row.RareType);
    }

    public UnitUpgradeState CurrentUnitState(UserUnit userUnit) =>
        TargetUnitState(userUnit.Id, userUnit.Level, userUnit.Level + 1);

    public UnitUpgradeState TargetUnitState(string id, int currentLevel, int targetLevel)
    {
        var table = GetTable(id);
        // The row at index n holds the price of going from level n to n + 1, so 3 to 5 takes rows
        // 3 and 4. A target at or below the current level, or rows beyond the end of the table,
        // add nothing to the cost.
        var steps = table.LevelUpDataArray.Take(targetLevel).Skip(currentLevel).ToArray();
        var tokens = steps.Sum(step => step.TokenPrice.Amount);
        var coins = steps.Sum(step => step.CoinsPrice.Value);
        // Experience follows the tokens spent: 30 tokens at 2 each give 60, and a rare type
        // without a row gives 0.
        var experience = tokens * (experiencePerToken.GetValueOrDefault(table.RareType)?.Amount ?? 0);
        return new UnitUpgradeState(
            id, new TokenPrice(tokens, id), new CoinsPrice(coins), new AccountLevelExpReward(experience),
            currentLevel >= table.MaxLevel, pricesService);
    }

    public UpgradedUnitData GetUpgradedUnit(string id, int level) => Units[id].GetUpgradedUnit(GetTable(id), level);

    public int GetLevelByTokens(string id, int currentLevel, int tokens)
    {
        var table = GetTable(id);
        for (var level = currentLevel; level < table.MaxLevel; level++)
        {
            // With 50 tokens at level 3 and prices of 20 and 40, 30 remain after the first step
            // and -10 after the second, so the result is 4. A remainder of exactly 0 still pays
            // for the step. A negative level uses the first row.
            tokens -= table.LevelUpDataArray[Math.Max(level, 0)].TokenPrice.Amount;
            if (tokens < 0) return level;
        }
        return table.MaxLevel;
    }

    private static Dictionary<TKey, T> Index<TKey, T>(T[] rows, Func<T, TKey> getKey, string section, string member)
        where TKey : notnull
    {
        // Rows are added in order and never removed, which keeps the content order that
        // IUnitUpgradeService promises for Units.
        var index = new Dictionary<TKey, T>();
        foreach (var row in rows)
            if (!index.TryAdd(getKey(row), row))
                throw new AssetException($"\"config/{section}.json\" repeats the '{member}' {getKey(row)}.");
        return index;
    }

    private UpgradeUnitsData GetTable(string id) => Upgrades[Units[id].RareType];
}
