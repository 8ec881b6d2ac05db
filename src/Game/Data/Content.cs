/*
 * Holds the loaded content in memory and picks the level to play from it. Db.SyncContent assigns
 * the members one after another, with awaits in between, so a reader that runs during loading can
 * find some set and others still null. GetCurrentLevel turns an ever-growing level counter into an
 * entry of one of the two level lists.
 */
using Skirmish.Data.Battles;
using Skirmish.Data.Catalog;
using Skirmish.Data.Commanders;
using Skirmish.Data.Levels;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;

namespace Skirmish.Data;

/// <summary>The static content. All members are null until <see cref="Db.SyncContent"/> has completed.</summary>
public sealed class Content
{
    public IReadOnlyList<Level> TutorialLevels { get; internal set; } = null!;
    public IReadOnlyList<Level> Levels { get; internal set; } = null!;
    public IReadOnlyList<Commander> Commanders { get; internal set; } = null!;
    /// <summary>
    /// Keyed by unit id. A duplicate id in the config makes Db.SyncContent throw while it builds
    /// the dictionary.
    /// </summary>
    public IReadOnlyDictionary<string, UnitData> Units { get; internal set; } = null!;
    /// <summary>
    /// Keyed by rarity, so there can be one upgrade table per rarity.
    /// </summary>
    public IReadOnlyDictionary<RareType, UpgradeUnitsData> Upgrades { get; internal set; } = null!;
    public IReadOnlyDictionary<string, LootBox> LootBoxes { get; internal set; } = null!;
    public BuildingGlobalSettings BuildingGlobalSettings { get; internal set; } = null!;
    public PlayersSettings PlayersSettings { get; internal set; } = null!;
    public EconomicSettings EconomicSettings { get; internal set; } = null!;
    public CoreSettings CoreSettings { get; internal set; } = null!;
    public CombatPowerSettings CombatPowerSettings { get; internal set; } = null!;
    public DynamicComplexitySettings DynamicComplexity { get; internal set; } = null!;
    public EconomicSettingsRemote EconomicSettingsRemote { get; internal set; } = null!;
    public AccountLevelSettings AccountLevelSettings { get; internal set; } = null!;
    public AdaptiveAiConfig AdaptiveAiConfig { get; internal set; } = null!;
}

public static class ContentExtensions
{
    /// <summary>The lists repeat after their last level. Returns null for a negative index or an empty list.</summary>
    public static Level? GetCurrentLevel(this Content? content, int current, bool isTutorial)
    {
        if (content?.Levels is not { Count: > 0 } || current < 0) return null;
        var levels = isTutorial ? content.TutorialLevels : content.Levels;
        if (levels.Count == 0) return null;
        // With 10 levels, a counter of 12 gives index 2, the third level.
        var level = levels[current % levels.Count];
        // The repeated name applies from the second round on. The with expression makes a copy, so
        // the level in the list keeps its first-round name.
        return current < levels.Count || level.RepeatedName == null ? level : level with { Name = level.RepeatedName };
    }
}
