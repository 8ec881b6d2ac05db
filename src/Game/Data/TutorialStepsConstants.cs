/*
 * Supplies the two values of a TutorialStepEvent: a step name from Steps and a three-digit number
 * from Numbers. No type links the two lists, so the caller has to pick matching constants, such as
 * PLAY_BUTTON_NAME with PLAY_BUTTON_NUMBER. The values are compile-time constants, so another
 * assembly that uses them keeps the old ones until it is rebuilt.
 */
namespace Skirmish.Data;

/// <summary>Tutorial analytics steps. Reports depend on the exact values, misspellings included.</summary>
public static class TutorialStepsConstants
{
    /// <summary>
    /// A name alone does not identify a step, because "boss" occurs twice; the number tells the two
    /// apart. Letter case is part of the value too: "Missile_launcher_win" and "Ice_buffer" start
    /// with a capital.
    /// </summary>
    public static class Steps
    {
        public const string FIRST_BATTLE_NAME = "cutscene_first_battle";
        public const string PLAY_BUTTON_NAME = "play_button";
        /// <summary>
        /// Goes with AI_STRIKE_LEVEL_NUMBER, "030", whose identifier is spelled differently, so a
        /// search for this prefix does not find it.
        /// </summary>
        public const string AIR_STRIKE_LEVEL_NAME = "air_strike";
        public const string MULTIPLE_UNITS_NAME = "multiple_untis";
        /// <summary>
        /// A composite format, not a finished name: string.Format with 1 gives "level_chest_1",
        /// which goes with LEVEL_CHEST_1_NUMBER, and 2 gives "level_chest_2", which goes with
        /// LEVEL_CHEST_2_NUMBER.
        /// </summary>
        public const string LEVEL_CHEST_NAME_FORMAT = "level_chest_{0}";
        public const string HELICOPTER_EQUIP_NAME = "helicopter_equip";
        public const string UNIT_UPGRADE_NAME = "garage_unit_upgrade";
        public const string HELICOPTER_INTERACTION_LEVEL_NAME = "helicopter_interaction";
        public const string ENEMIES_LEVEL_NAME = "enemies";
        public const string RATE_US_NAME = "rate_us";
        public const string MINE_LEVEL_NAME = "mine";
        public const string HOVERCRAFT_EQUIP_NAME = "hovercraft_equip";
        public const string HOVERCRAFT_INTERACTION_LEVEL_NAME = "hovercraft_interaction";
        public const string MISSILE_LAUNCHER_SHOW_LEVEL_NAME = "missile_launcher_show";
        public const string MISSILE_LAUNCHER_WIN_LEVEL_NAME = "Missile_launcher_win";
        public const string SHOP_NAME = "shop";
        public const string CHANGE_UNIT_NAME = "garage_change_unit";
        public const string BOSS_LEVEL_NAME = "boss";
        public const string SHOOTING_LEVEL_NAME = "shooting";
        public const string LEVEL_LEVEL_NAME = "level";
        public const string DAILY_WEEKLY_QUESTS_NAME = "daily_weekly_quests";
        public const string ONE_VS_ONE_FIRE_LEVEL_NAME = "1vs1_fire";
        public const string FIRE_MOVE_LEVEL_NAME = "fire_move";
        public const string ISLAND_RACE_NAME = "island_race";
        public const string MACHINE_GUN_TURRET_LEVEL_NAME = "machine_gun_turret";
        public const string BUFFER_EQUIP_NAME = "buffer_equip";
        public const string BUFFER_INTERACTION_LEVEL_NAME = "buffer_interaction";
        public const string ICE_LEVEL_NAME = "ice";
        public const string BATTLE_PASS_NAME = "battle_pass";
        public const string ICE_BUFFER_LEVEL_NAME = "Ice_buffer";
        public const string LEVEL_M_LEVEL_NAME = "level_m";
        /// <summary>
        /// Equal to BOSS_LEVEL_NAME, so reports can separate the two steps only by their numbers,
        /// 170 and 330.
        /// </summary>
        public const string SECOND_BOSS_LEVEL_NAME = "boss";
        public const string LEVEL_N_LEVEL_NAME = "level_n";
        public const string ARENA_FIRST_NAME = "arena_first";
    }

    /// <summary>
    /// The leading zeros give the numbers equal length, so that sorting them as text matches their
    /// numeric order: "090" comes before "100", while "90" would come after it. The gaps let a step
    /// sit between two others without renumbering, as 065 does between 060 and 070.
    /// </summary>
    public static class Numbers
    {
        public const string FIRST_BATTLE_NUMBER = "010";
        public const string PLAY_BUTTON_NUMBER = "020";
        public const string AI_STRIKE_LEVEL_NUMBER = "030";
        public const string MULTIPLE_UNITS_NUMBER = "040";
        public const string LEVEL_CHEST_1_NUMBER = "050";
        /// <summary>
        /// Declared next to the first chest, but its value places it later, between
        /// MINE_LEVEL_NUMBER (100) and HOVERCRAFT_EQUIP_NUMBER (120).
        /// </summary>
        public const string LEVEL_CHEST_2_NUMBER = "110";
        public const string HELICOPTER_EQUIP_NUMBER = "060";
        public const string UNIT_UPGRADE_NUMBER = "065";
        public const string HELICOPTER_INTERACTION_LEVEL_NUMBER = "070";
        public const string ENEMIES_LEVEL_NUMBER = "080";
        public const string RATE_US_NUMBER = "090";
        public const string MINE_LEVEL_NUMBER = "100";
        public const string HOVERCRAFT_EQUIP_NUMBER = "120";
        public const string HOVERCRAFT_INTERACTION_LEVEL_NUMBER = "130";
        public const string MISSILE_LAUNCHER_SHOW_LEVEL_NUMBER = "140";
        public const string MISSILE_LAUNCHER_WIN_LEVEL_NUMBER = "150";
        public const string SHOP_NUMBER = "160";
        public const string CHANGE_UNIT_NUMBER = "165";
        public const string BOSS_LEVEL_NUMBER = "170";
        public const string SHOOTING_LEVEL_NUMBER = "190";
        public const string LEVEL_LEVEL_NUMBER = "200";
        public const string DAILY_WEEKLY_QUESTS_NUMBER = "210";
        public const string ONE_VS_ONE_FIRE_LEVEL_NUMBER = "220";
        public const string FIRE_MOVE_LEVEL_NUMBER = "230";
        public const string ISLAND_RACE_NUMBER = "240";
        public const string MACHINE_GUN_TURRET_LEVEL_NUMBER = "250";
        public const string BUFFER_EQUIP_NUMBER = "270";
        public const string BUFFER_INTERACTION_LEVEL_NUMBER = "280";
        public const string ICE_LEVEL_NUMBER = "290";
        public const string BATTLE_PASS_NUMBER = "300";
        public const string ICE_BUFFER_LEVEL_NUMBER = "310";
        public const string LEVEL_M_LEVEL_NUMBER = "320";
        public const string SECOND_BOSS_LEVEL_NUMBER = "330";
        public const string LEVEL_N_LEVEL_NUMBER = "350";
        public const string ARENA_FIRST_NUMBER = "360";
    }
}
