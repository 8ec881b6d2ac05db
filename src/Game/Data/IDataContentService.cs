/*
 * Gives typed, read-only access to the kinds of static content the game needs, from levels and
 * units to economy and AI settings. Most accessors return a task and have to be awaited. Units,
 * upgrades, dynamic complexity and account level settings are returned directly, so synchronous
 * code such as a reward calculation can use them without waiting.
 */
using Skirmish.Data.Battles;
using Skirmish.Data.Catalog;
using Skirmish.Data.Commanders;
using Skirmish.Data.Levels;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;

namespace Skirmish.Data;

/// <summary>Typed access to the static content. Results are read once and shared: do not modify them.</summary>
public interface IDataContentService
{
    Task<IEnumerable<Level>> GetLevels();
    Task<IEnumerable<Level>> GetTutorialLevels();
    Task<IEnumerable<Commander>> GetCommanders();
    IEnumerable<UnitData> GetUnits();
    IEnumerable<UpgradeUnitsData> GetUpgrades();
    Task<IEnumerable<LootBox>> GetLootBoxes();
    Task<BuildingGlobalSettings> GetBuildingGlobalSettings();
    Task<PlayersSettings> GetPlayersSettings();
    Task<EconomicSettings> GetEconomicSettings();
    Task<CoreSettings> GetCoreSettings();
    Task<CoreConfig> GetCoreConfig();
    Task<CombatPowerSettings> GetCombatPowerSettings();
    DynamicComplexitySettings GetDynamicComplexitySettings();
    Task<EconomicSettingsRemote> GetEconomicSettingsRemote();
    AccountLevelSettings GetAccountLevelSettings();
    Task<ConnectionViewConfig> GetConnectionViewConfig();
    Task<AdaptiveAiConfig> GetAdaptiveAiConfig();
}
