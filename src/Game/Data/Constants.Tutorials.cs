/*
 * Collects the fixed texts that tutorials depend on: their ids, the keys under which their
 * progress is stored, and the paths of their prefabs. The three groups are independent, and
 * nothing here derives one from another. A new tutorial therefore needs its own entry in each
 * group that it uses.
 */
namespace Skirmish.Data;

public static partial class Constants
{
    /// <summary>
    /// These ids are not storage keys and cannot be turned into them by a rule:
    /// "quests_chest_tutorial" is the id, while the matching flag is
    /// "is_quest_chest_tutorial_showed_key".
    /// </summary>
    public static class ManualMetaTutorialsID
    {
        public const string LEVEL_CHEST_TUTORIAL = "level_chest_tutorial";
        public const string QUESTS_CHEST_TUTORIAL = "quests_chest_tutorial";
        public const string ARENA_TUTORIAL = "arena_tutorial";
        public const string AUTO_BATTLER_TUTORIAL = "auto_battler_tutorial";
    }

    /// <summary>Storage keys of the completion flags.</summary>
    public static class TutorialConstants
    {
        public const string DEBUG_SKIP_ALL_TUTORIAL = "debug_skip_all_tutorial";
        /// <summary>
        /// The text, not the constant's name, identifies the stored flag. Renaming the constant is
        /// harmless, but changing the text would leave flags saved under the old key unread, and
        /// the tutorial would count as not shown.
        /// </summary>
        public const string IS_SHOP_TUTORIAL_SHOWED_KEY = "is_shop_tutoria_showed";
        public const string IS_QUESTS_TUTORIAL_SHOWED_KEY = "is_quest_tutorial_showed_key";
        public const string IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY = "is_quest_chest_tutorial_showed_key";
        public const string IS_FLS_QUEST_CLAIMED_TUTORIAL_COMPLETED_KEY = "is_fls_quest_claimed_tutorial_completed_key";
        public const string IS_FLS_CHEST_CLAIMED_TUTORIAL_COMPLETED_KEY = "is_fls_chest_claimed_tutorial_completed_key";
        public const string IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY = "is_auto_battler_button_tutorial_completed_key";
        public const string IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY = "is_auto_battler_main_tutorial_completed_key";
        public const string IS_AUTO_BATTLER_REMOVE_UNIT_TUTORIAL_COMPLETED_KEY =
            "is_auto_battler_remove_unit_tutorial_completed_key";
        public const string IS_AUTO_BATTLER_CHANGE_ABILITY_UNIT_TUTORIAL_COMPLETED_KEY =
            "is_auto_battler_change_ability_unit_tutorial_completed_key";
        public const string IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY =
            "is_auto_battler_use_ability_tutorial_completed_key";
        public const string IS_AUTO_BATTLER_INCOME_TUTORIAL_COMPLETED_KEY = "is_auto_battler_income_tutorial_completed_key";
    }

    /// <summary>
    /// Each path includes folder and extension and has to change together with the prefab it names.
    /// </summary>
    public static class TutorialUiPathConstants
    {
        public const string LEVEL_CHEST_TUTORIAL_CANVAS = "Tutorial/TakeLevelChestTutorialCanvas.prefab";
        public const string BLACKOUT_VIEW = "Tutorial/Blackout.prefab";
        /// <summary>
        /// The hand view and the hand below are two separate prefabs, so their paths are not
        /// interchangeable.
        /// </summary>
        public const string TUTORIAL_HAND_VIEW = "Tutorial/TutorialHandView.prefab";
        public const string TUTORIAL_HAND = "Tutorial/TutorialHand.prefab";
        public const string TUTORIAL_CANVAS = "Tutorial/TutorialCanvas.prefab";
        /// <summary>
        /// Lies in the Garage folder, so a common "Tutorial/" prefix cannot be assumed; ON_TAP_VFX
        /// lies in VFX.
        /// </summary>
        public const string TUTORIAL_GARAGE_CARD_HAND_VIEW = "Garage/GarageCardTutorialHand.prefab";
        public const string PATH_LINE = "Tutorial/TutorialPathLine.prefab";
        public const string BUILDING_HIGHLIGHT_VFX = "Tutorial/BuildingHighlight.prefab";
        public const string ON_TAP_VFX = "VFX/FX_AbilityTutorial.prefab";
    }
}
