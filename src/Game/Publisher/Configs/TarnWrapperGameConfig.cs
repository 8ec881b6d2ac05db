/*
 * Holds the configuration values along with the defaults that a new instance starts with. Numbers
 * and switches can be read directly; the string fields contain JSON text that starts as an empty
 * object or array, so it can be parsed before real content arrives. The fields are public and
 * writable, so a change is seen by all who hold the same instance.
 */
namespace Skirmish.Publisher.Configs;

/// <summary>
/// The game configuration: plain values, and JSON sections that each feature parses itself. Field names are the JSON keys and
/// file names, so they must not change.
/// </summary>
public class TarnWrapperGameConfig
{
    public bool ad_banner_enable = false;
    public int enable_ability_after_level = 5;
    public int show_inter_after_level = 3;
    public int show_rateus_after_level = 2;
    public int show_custom_rate_us = 1;
    public int show_map_progression_before_level = 1;
    public bool show_all_offers = false;
    public int settings_music_default_value = 1;
    public int settings_sound_default_value = 1;
    public int count_coins_per_building = 10;

    /// <summary>
    /// From here on the fields are JSON text. They start as "{}" rather than null, so a parser gets
    /// a valid object without entries.
    /// </summary>
    public string core_config = "{}";
    public string levels = "{}";
    public string units = "{}";
    public string units_upgrades = "{}";
    public string combat_power_settings = "{}";
    public string store = "{}";
    public string rare_chest = "{}";
    public string epic_chest = "{}";
    public string offers = "{}";
    public string dynamic_complexity = "{}";
    public string tutorial_settings = "{}";
    public string level_chest_settings = "{}";
    public string economic_settings = "{}";
    public string account_level_settings = "{}";
    public string unit_rent_settings = "{}";
    public string adaptive_ai_config = "{}";
    public string arena = "{}";
    public string profile_settings = "{}";
    public string profit_settings = "{}";
    public string counterattack_settings = "{}";
    public string biome_config = "{}";
    public string daily_quests = "{}";
    public string weekly_quests = "{}";
    /// <summary>
    /// The root is an array here, as in activities_config and ui_versions, so the parser must
    /// expect a list; an object default would not deserialize into one.
    /// </summary>
    public string in_apps = "[]";
    public string battle_pass = "{}";
    public string activities_config = "[]";
    public string race_event_config = "{}";
    public string show_offers = "{}";
    public string main_screen = "{}";
    public string growth_funds = "{}";
    public string progressive_offers = "{}";
    public string shops_config = "{}";
    public string meta_config = "{}";
    public string ui_versions = "[]";
    /// <summary>
    /// The inner space means nothing to a JSON parser, but a text comparison with "{}" would fail.
    /// </summary>
    public string front_line_supplies_configs = "{ }";
    public string autobattler = "{}";
    public string idle_incomes = "{}";
    public string quality_settings = "{}";
    public string vip = "{}";
    public string cloud_save = "{}";
    public string authentication = "{}";
    public string game_profile_collection = "{}";
    public string relic_summon = "{}";
}
