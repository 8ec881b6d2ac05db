/*
 * Names the places where ads, currency changes, offers and race event steps occur, grouped by
 * purpose into nested classes. Most entries are finished texts, but some are templates with a {0}
 * placeholder or short names that still need a prefix. The helper methods beside them build the
 * final text. Callers should use the constants rather than retype them, since a text does not
 * always follow from its constant's name.
 */
namespace Skirmish.Data;

public static partial class Constants
{
    public static class AdPlacements
    {
        /// <summary>
        /// This and the following entries up to LEVEL_ARENA_FAILED already carry their full prefix,
        /// ad_rewarded_ or ad_interstitial_, and are used as they stand.
        /// </summary>
        public const string WIN_MULTIPLIER_REWARD = "ad_rewarded_xcoins";
        public const string ABILITY_REWARD = "ad_rewarded_get_ability";
        public const string ARENA_MULTIPLY_REWARDS = "ad_rewarded_arena_xrewards";
        public const string AUTO_BATTLER_XREWARD = "ad_rewarded_autobattler_xreward";
        public const string LEVEL_END = "ad_interstitial_level_completed";
        public const string AUTO_BATTLER_LEVEL_END = "ad_interstitial_autobattler_level_completed";
        public const string LEVEL_FAILED = "ad_interstitial_level_failed";
        public const string LEVEL_ARENA_END = "ad_interstitial_level_arena_completed";
        public const string LEVEL_ARENA_FAILED = "ad_interstitial_level_arena_failed";
        /// <summary>
        /// A short name without the ad prefix, like the next one; GetRewardedPlacement turns it
        /// into "ad_rewarded_unit_rent".
        /// </summary>
        public const string UNIT_RENT_REWARDED_OFFER = "unit_rent";
        public const string LEVEL_CHEST_REWARDED_OFFER = "level_chest";

        /// <summary>
        /// Adds the prefix without checking for it. Pass a short name such as "level_chest"; a full
        /// one such as WIN_MULTIPLIER_REWARD would come out as "ad_rewarded_ad_rewarded_xcoins".
        /// </summary>
        public static string GetRewardedPlacement(string placement) => "ad_rewarded_" + placement;
    }

    /// <summary>Where a currency was earned or spent.</summary>
    public static class EconomicPlacements
    {
        public const string LEVEL_COMPLETE = "level_completed";
        public const string WIN_X_DIAMONDS = "win_xdiamonds";
        public const string WIN_X_COINS = "win_xcoins";
        public const string ABILITY_SPEND = "use_ability";
        public const string CHEST_OPEN = "chest_open";
        public const string UPGRADE_UNIT = "upgrade_unit";
        public const string GARAGE_PLACEMENT = "garage";
        /// <summary>
        /// Has the same text as AdPlacements.LEVEL_CHEST_REWARDED_OFFER but is independent of it,
        /// so changing one leaves the other as it was.
        /// </summary>
        public const string LEVEL_CHEST = "level_chest";
        public const string RESTORE_PURCHASES = "restore_purchases";
        public const string ARENA_BUY_ATTEMPT = "arena_buy_attempt";
        public const string ARENA_BUY_REFRESH = "arena_buy_refresh";
        public const string ARENA_DAILY_REWARD = "arena_daily_reward";
        public const string ARENA_SEASON_REWARD = "arena_season_reward";
        public const string ARENA_WIN = "arena_win";
        public const string ARENA_LOSE = "arena_lose";
        public const string BUY_PROGRESSIVE_OFFER = "progressive_offer";
        public const string IDLE_INCOME_CLAIM = "idle_income_claim";
        public const string BP_LEVEL_REWARD = "battle_pass_level_reward";
        public const string BP_RENEWABLE_REWARD = "battle_pass_renewable_reward";
        /// <summary>
        /// A template, not a finished name: {0} stands for the column id, which
        /// GetBattlePassColumnBuyPlacement fills in.
        /// </summary>
        public const string BP_COLUMN_BUY = "{0}_column_buy";
        public const string RE_WIN_REWARD = "race_event_win_reward";

        /// <summary>
        /// A column id of "gold" gives "gold_column_buy".
        /// </summary>
        public static string GetBattlePassColumnBuyPlacement(string columnId) => string.Format(BP_COLUMN_BUY, columnId);
    }

    /// <summary>Where an offer was shown or an event reward was granted.</summary>
    public static class EventPlacements
    {
        public const string TUTORIAL_PLACEMENT = "tutorial";
        public const string WIN_OFFER_SHOWN = "popup_win";
        public const string WIN_DELAY_OFFER_SHOWN = "popup_win_delay";
        public const string FAIL_OFFER_SHOWN = "popup_fail";
        public const string SHOP_OFFER_SHOWN = "shop";
        /// <summary>
        /// A template whose {0} takes the reward's number counted from 1;
        /// GrowthFundClaimRewardPlacement does the conversion.
        /// </summary>
        public const string CLAIM_GROWTH_FUND_REWARD = "growth_fund_claim_reward_{0}";
        public const string MAIN_BUTTON_SHOW_OFFER = "main_button";
        public const string APP_LAUNCH_PLACEMENT = "app_launch";
        public const string AUTO_BATTLER_WIN_PLACEMENT = "auto_battler_level_win";
        public const string AUTO_BATTLER_WIN_X_REWARDS_PLACEMENT = "auto_battler_level_win_x_rewards";
        /// <summary>
        /// Also a template, but without a helper here: the caller has to format it and decides
        /// whether counting starts at 0 or 1.
        /// </summary>
        public const string AUTO_BATTLER_LEVEL_CHEST_PLACEMENT_FORMAT = "auto_battler_chest_{0}";
        public const string AUTO_BATTLER_IDLE_INCOME_PLACEMENT = "auto_battler_patrol";
        public const string VIP_ICON_BUTTON = "vip_icon_button";

        /// <summary>
        /// Takes a zero-based index, so 0 gives "growth_fund_claim_reward_1". A caller that already
        /// counts from 1 would be off by one.
        /// </summary>
        public static string GrowthFundClaimRewardPlacement(int index) => string.Format(CLAIM_GROWTH_FUND_REWARD, index + 1);
    }

    /// <summary>
    /// Mixes names of the event itself, its windows and its outcomes; all are plain texts that need
    /// no formatting.
    /// </summary>
    public static class RaceEventAnalyticPlacements
    {
        public const string RACE_EVENT_NAME = "race_event";
        public const string RACE_EVENT_OVER = "race_event_over";
        public const string START_STAGE_WINDOW_NAME = "start_stage_window";
        public const string RACE_EVENT_WINDOW_NAME = "race_event_window";
        public const string RACE_EVENT_INFO_WINDOW_NAME = "race_event_indo_window";
        public const string TIME_TO_LOOSE = "loose_time";
        public const string BOT_WIN = "bot_win";
        public const string NEVER_STARTED = "race_event_never_started";
        public const string RACE_EVENT_RESTARTED = "race_event_restarted";
        public const string RACE_EVENT_NO_COMPLETED = "race_event_no_completed";
    }
}
