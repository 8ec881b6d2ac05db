/*
 * Loads content from two sources: config sections through the config service, and assets through
 * the host's asset catalog. Required and Optional read sections and differ in what happens when
 * nothing usable is found; Asset and OptionalAsset do the same for assets. Sections and optional
 * assets share one cache, fallbacks included, so repeated calls on an instance return the same
 * objects. Db.SyncContent calls most of the getters and copies the results into Content.
 */
using Skirmish.Data.Battles;
using Skirmish.Data.Catalog;
using Skirmish.Data.Commanders;
using Skirmish.Data.Levels;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Framework.Values;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Data;

/// <summary>
/// Content that a battle needs throws when it is invalid. Other content is logged and replaced by its defaults.
/// </summary>
public sealed class DataContentService : IDataContentService
{
    private readonly IConfigDataService configs = new ConfigServiceFactory(new AutoBattlerAbilityConverter()).Create();
    /// <summary>
    /// Keyed by section name or asset path. Values are cast back on reading, so a key must be used
    /// with one type only.
    /// </summary>
    private readonly Dictionary<string, object?> cache = [];
    /// <summary>
    /// Null until the first GetLootBoxes call. Keeping the list means that a duplicate chest id is
    /// logged once per instance, not on each call.
    /// </summary>
    private IEnumerable<LootBox>? lootBoxes;

    /// <summary>
    /// Both level lists live in one section, which the cache lets them share.
    /// </summary>
    private LevelsWrapper Levels => Required<LevelsWrapper>(LEVELS_CONFIG);

    /// <summary>
    /// The method is not async, so an invalid section throws from the call itself and not from
    /// awaiting the task.
    /// </summary>
    public Task<IEnumerable<Level>> GetLevels() => Task.FromResult(Levels.Levels.AsEnumerable());

    public Task<IEnumerable<Level>> GetTutorialLevels() => Task.FromResult(Levels.TutorialLevels.AsEnumerable());

    public async Task<IEnumerable<Commander>> GetCommanders() =>
        (await OptionalAsset(PathsStorage.commandersPath, new CommandersWrapper())).Commanders;

    public IEnumerable<UnitData> GetUnits() => Required<UnitsWrapper>(UNITS_CONFIGS).Units;

    public IEnumerable<UpgradeUnitsData> GetUpgrades() => Required<UnitsUpgradesWrapper>(UNIT_UPGRADES_CONFIGS).Upgrades;

    public Task<IEnumerable<LootBox>> GetLootBoxes() => Task.FromResult(lootBoxes ??= ReadLootBoxes());

    public Task<BuildingGlobalSettings> GetBuildingGlobalSettings() =>
        Asset<BuildingGlobalSettings>(PathsStorage.buildingSettingsPath);

    public Task<PlayersSettings> GetPlayersSettings() => Asset<PlayersSettings>(PathsStorage.playersSettingsPath);

    public Task<EconomicSettings> GetEconomicSettings() =>
        OptionalAsset(PathsStorage.economicSettingsPath, new EconomicSettings(WinRewardMultiplier: 1));

    public Task<CoreSettings> GetCoreSettings() => Asset<CoreSettings>(PathsStorage.coreSettingsPath);

    public Task<CoreConfig> GetCoreConfig() => Task.FromResult(Optional("core_config", new CoreConfig()));

    public Task<CombatPowerSettings> GetCombatPowerSettings() =>
        Task.FromResult(Optional(COMBAT_POWER_CONFIG, new CombatPowerSettings()));

    public DynamicComplexitySettings GetDynamicComplexitySettings() =>
        Optional(DYNAMIC_COMPLEXITY, new DynamicComplexitySettings());

    public Task<EconomicSettingsRemote> GetEconomicSettingsRemote() =>
        Task.FromResult(Optional(ECONOMIC_SETTINGS_CONFIG, new EconomicSettingsRemote()));

    public AccountLevelSettings GetAccountLevelSettings() => Optional(ACCOUNT_LEVEL_CONFIG, new AccountLevelSettings());

    public Task<ConnectionViewConfig> GetConnectionViewConfig() => Asset<ConnectionViewConfig>(PathsStorage.connectionViewConfig);

    public Task<AdaptiveAiConfig> GetAdaptiveAiConfig() =>
        Task.FromResult(Optional<AdaptiveAiConfig>("adaptive_ai_config", new()));

    // "rare_chest" holds the game's common chest and "epic_chest" its rare one.
    private List<LootBox> ReadLootBoxes()
    {
        List<LootBox> boxes = [];
        foreach (var section in (string[])["rare_chest", "epic_chest"])
        {
            // A chest without a usable section is skipped, so the result holds between zero and
            // two chests.
            if (configs.GetOrDefault<LootBox>(section) is not { } box) continue;
            // Ids must be unique because Db.SyncContent builds a dictionary from them, which
            // throws on a duplicate. The first section wins, so "rare_chest" takes precedence over
            // "epic_chest".
            if (boxes.TrueForAll(other => other.Id != box.Id)) boxes.Add(box);
            else Host.Current.Log.Error($"\"config/{section}.json\" is ignored: its 'id' {box.Id} belongs to another chest.");
        }
        return boxes;
    }

    private T Required<T>(string section) where T : class => (T)cache.GetOrAdd(section, configs.GetRequired<T>)!;

    /// <summary>
    /// The fallback is cached like a loaded value, so later calls get the first fallback and ignore
    /// the new one they pass.
    /// </summary>
    private T Optional<T>(string section, T fallback) where T : class =>
        (T)cache.GetOrAdd(section, key => configs.GetOrDefault<T>(key) ?? fallback)!;

    // The asset catalog caches the loaded asset.
    private static async Task<T> Asset<T>(string key) where T : class => (await Host.Current.Assets.Load<T>(key)).Value;

    /// <summary>
    /// After a failed load the fallback stays cached, so the asset is neither requested nor logged
    /// again by this instance. Only AssetException is handled; another exception reaches the caller
    /// and leaves the key uncached.
    /// </summary>
    private async Task<T> OptionalAsset<T>(string key, T fallback) where T : class
    {
        if (cache.TryGetValue(key, out var cached)) return (T)cached!;
        try { cache[key] = await Asset<T>(key); }
        catch (AssetException error)
        {
            Host.Current.Log.Error(error.Message);
            cache[key] = fallback;
        }
        return (T)cache[key]!;
    }
}
