using Newtonsoft.Json;
using Skirmish.Data.Prices;

namespace Skirmish.Data.Units;

/// <summary>The upgrade table of one rarity. Step i is the price of going from level i to level i + 1.</summary>
public sealed class UpgradeUnitsData(
    RareType rareType, UpgradeUnitsData.UnitLevelUpData[]? levelUpDataArray, UnitParameters? coefficients)
{
    public RareType RareType { get; set; } = rareType;
    public UnitLevelUpData[] LevelUpDataArray { get; set; } = levelUpDataArray ?? [];

    /// <summary>Growth of the stats per level.</summary>
    public UnitParameters? Coefficients { get; set; } = coefficients;

    [JsonIgnore] public int MaxLevel => LevelUpDataArray.Length;

    public sealed class UnitLevelUpData(CoinsPrice? coinsPrice = null, TokenPrice? tokenPrice = null)
    {
        public CoinsPrice CoinsPrice { get; } = coinsPrice ?? new();
        public TokenPrice TokenPrice { get; } = tokenPrice ?? new();
    }
}

public sealed record UnitsUpgradesWrapper([property: RequiredContent] UpgradeUnitsData[] Upgrades);
