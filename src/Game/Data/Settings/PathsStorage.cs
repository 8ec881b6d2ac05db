/*
 * Builds the settings keys once, as static fields, by passing their parts through Combine, so that
 * they have the same form on every platform.
 */
namespace Skirmish.Data.Settings;

/// <summary>The asset keys of the settings files.</summary>
public static class PathsStorage
{
    public static readonly string buildingSettingsPath = Combine("Settings", "BuildingGlobalSettings.asset");
    public static readonly string playersSettingsPath = Combine("Settings", "PlayersSettings.asset");
    public static readonly string connectionViewConfig = Combine("Settings", "ConnectionViewConfig.asset");
    public static readonly string economicSettingsPath = Combine("Settings", "EconomicSettings.asset");
    public static readonly string coreSettingsPath = Combine("Settings", "CoreSettings.asset");
    public static readonly string commandersPath = Combine("Settings", "Commanders", "Commanders.json");

    /// <summary>
    /// Joins with '/' and also turns backslashes inside a part into '/': "Settings\A" and "B.json"
    /// give "Settings/A/B.json". An empty part is kept and leaves a double slash.
    /// </summary>
    public static string Combine(params IEnumerable<string> parts) => string.Join('/', parts).Replace('\\', '/');
}
