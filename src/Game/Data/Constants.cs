/*
 * Groups string constants by area, as nested static classes without state. DataContentService
 * imports the config names through a static using and passes them on as section names, which also
 * serve as its cache keys. The one method here builds a placement tag from a prefix and an offer
 * id. Constants are copied into the code that refers to them at compile time, so an assembly that
 * uses a changed value must be rebuilt.
 */
namespace Skirmish.Data;

/// <summary>Shared keys. Saves, content and analytics depend on the exact values, misspellings included.</summary>
public static partial class Constants
{
    /// <summary>
    /// DataContentService caches a section under its name and casts it to the type asked for, so
    /// the values it uses must stay distinct. Some sections, such as "core_config" and
    /// "adaptive_ai_config", are named by literals in that service instead.
    /// </summary>
    public static class ConfigConstants
    {
        public const string BATTLE_PASS_CONFIG = "battle_pass";
        public const string ACTIVITY_SERVICE_CONFIG = "activities_config";
        public const string RACE_EVENT_CONFIG = "race_event_config";
        public const string SHOPS_CONFIG = "shops_config";
        public const string ACCOUNT_LEVEL_CONFIG = "account_level_settings";
        public const string META_CONFIG = "meta_config";
        public const string MAIN_LAYOUT_CONFIG = "main_screen";
        public const string LEVEL_CHESTS_CONFIG = "level_chest_settings";
        public const string TUTORIAL_SETTINGS = "tutorial_settings";
        public const string DAILY_QUESTS_CONFIG = "daily_quests";
        public const string WEEKLY_QUESTS_CONFIG = "weekly_quests";
        public const string FRONT_LINE_SUPPLIES_CONFIG = "front_line_supplies_configs";
        public const string LEVELS_CONFIG = "levels";
        public const string UNIT_UPGRADES_CONFIGS = "units_upgrades";
        public const string COMBAT_POWER_CONFIG = "combat_power_settings";
        public const string UNITS_CONFIGS = "units";
        public const string AUTO_BATTLER_CONFIG = "autobattler";
        public const string QUALITY_SETTINGS_CONFIG = "quality_settings";
        public const string ECONOMIC_SETTINGS_CONFIG = "economic_settings";
        public const string PROFIT_CONFIG = "profit_settings";
        public const string OFFERS_CONFIG = "offers";
        public const string VIP_CONFIG = "vip";
        public const string PROGRESSIVE_OFFERS = "progressive_offers";
        public const string DYNAMIC_COMPLEXITY = "dynamic_complexity";
        public const string GAME_PROFILE_COLLECTION = "game_profile_collection";
        public const string CLOUD_SAVE_CONFIG = "cloud_save";
        public const string AUTHENTICATION = "authentication";
        public const string RELIC_SUMMON_CONFIG = "relic_summon";
    }

    public static class Keys
    {
        public const string LEVEL_CHEST_KEY = "level_chest";
        public const string QUESTS_KEY = "quests";
    }

    public static class SoundsPlacements
    {
        public const string HELICOPTER_MOVE = "unit_helicopter_move";
    }

    public static class ActivitiesNames
    {
        public const string RACE_EVENT = "race_event_activity";
    }

    public static class TagConstants
    {
        public const string UNDEFINED_TAG = "undefined_tag";
        public const string PLACEMENT_TAG_FORMAT = "{0}/{1}";

        /// <summary>
        /// GetTag("shop", "starter") gives "shop/starter". A null argument is formatted as empty
        /// text, so a null prefix gives "/starter".
        /// </summary>
        public static string GetTag(string tagPrefix, string offerId) => string.Format(PLACEMENT_TAG_FORMAT, tagPrefix, offerId);
    }

    public static class Notifications
    {
        public const string AUTO_BATTLER_IDLE_INCOME = "auto_battler_idle_income";
        public const string AUTO_BATTLER_LEVEL_CHEST = "auto_battler_level_chest";
        /// <summary>
        /// Has the same text as the config section constant of this name but is a separate key:
        /// changing one leaves the other as it was.
        /// </summary>
        public const string AUTHENTICATION = "authentication";
    }

    public static class Analytics
    {
        public const string ARENA_EVENT_TYPE = "arena";
        public const string AUTO_BATTLER_EVENT_TYPE = "auto_battler";
    }
}
