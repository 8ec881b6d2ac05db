using Newtonsoft.Json;
using Skirmish.Publisher.Kit;
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Analytics;

/// <summary>Maps each analytics event to the publisher SDK's call name and parameter order.</summary>
public sealed class AnalyticsManager : IAnalyticsManager
{
    public string? UserId { get; set; }

    public void TrackEvent(string eventName, string eventParam, string eventParam2 = "") =>
        SendEvent(eventName, extra1: eventParam, extra2: eventParam2);

    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam) =>
        SendEvent(eventName, eventParam1, eventParam2, eventParam);

    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        SendEvent(eventName, eventParam1, eventParam2, eventParam3, eventParam4);

    public void TrackEvent(string eventName, string name, int metric, int metric2, ExtraData? extraData) =>
        SendEvent(eventName, metric, metric2, name, Json(extraData));

    public void TrackTagEvent(
        string eventName, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        SendTagEvent(eventName, tag, eventParam1, eventParam2, eventParam3, eventParam4);

    public void TrackLevelStarted(int level, string levelName = "") => SendLevel("trackLevelStarted", level, levelName);

    public void TrackLevelStarted(int level, string levelName, ExtraData? extraData) =>
        SendLevel("trackLevelStarted", level, levelName, Json(extraData));

    public void TrackLevelCompleted(int level, string levelName = "") => SendLevel("trackLevelCompleted", level, levelName);

    public void TrackLevelCompleted(int level, string levelName, ExtraData? extraData) =>
        SendLevel("trackLevelCompleted", level, levelName, Json(extraData));

    public void TrackLevelFailed(int level, string levelName = "") => SendLevel("trackLevelFailed", level, levelName);

    public void TrackLevelFailed(int level, string levelName, ExtraData? extraData) =>
        SendLevel("trackLevelFailed", level, levelName, Json(extraData));

    public void TrackLevelExtraStarted(string levelType, int sequenceNumber) =>
        SendExtraLevel("trackLevelExtraStarted", levelType, sequenceNumber);

    public void TrackLevelExtraStarted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        SendExtraLevel("trackLevelExtraStarted", $"{levelType}_{levelName}", sequenceNumber, Json(extraData));

    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber) =>
        SendExtraLevel("trackLevelExtraCompleted", levelType, sequenceNumber);

    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        SendExtraLevel("trackLevelExtraCompleted", $"{levelType}_{levelName}", sequenceNumber, Json(extraData));

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber) =>
        SendExtraLevel("trackLevelExtraFailed", levelType, sequenceNumber);

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        SendExtraLevel("trackLevelExtraFailed", $"{levelType}_{levelName}", sequenceNumber, Json(extraData));

    public void TrackChunkStarted(string chunkName, int sequenceNumber, ExtraData? extraData = null) =>
        Halvor.track("trackChunkStarted", new { name = chunkName, sequenceNumber, customData = extraData });

    public void TrackChunkCompleted(ExtraData? extraData = null) =>
        Halvor.track("trackChunkCompleted", new { customData = extraData });

    public void TrackChunkFailed(ExtraData? extraData = null) => Halvor.track("trackChunkFailed", new { customData = extraData });

    public void TrackTutorialStep(string tutorialName, int step) => TrackTutorialStep(tutorialName, $"{step}");

    public void TrackTutorialStep(string tutorialName, string stepName) =>
        Halvor.track("trackTutorialStep", new { tutorialName, stepName });

    public void TrackTutorialCompleted() => Halvor.track("trackTutorialCompleted");

    public void TrackItem(string itemName) => Halvor.track("trackItem", new { item = itemName });

    public void TrackItem(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        SendEvent("item", ownedItems, (int)gameItemSourceType, itemName, extraData == null ? "" : Json(extraData));

    public void TrackItemLoss(string itemName) =>
        Halvor.track("trackItemLoss", new { item = itemName, ownedItems = 0, sourceId = GameItemSourceType.Free });

    public void TrackItemLoss(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        SendEvent("item_loss", ownedItems, (int)gameItemSourceType, itemName, extraData == null ? "" : Json(extraData));

    public void TrackItemMerge(string itemName, int fromRarity, int toRarity, ExtraData? extraData) =>
        SendTagEvent("item_merge", itemName, fromRarity, toRarity);

    public void TrackItemEquip(string itemName, int rarity, ExtraData? extraData) =>
        SendTagEvent("item_equip", itemName, rarity, extra1: Json(extraData));

    public void TrackItemUnequip(string itemName, int rarity, ExtraData? extraData) =>
        SendTagEvent("item_unequip", itemName, rarity, extra1: Json(extraData));

    public void TrackSoftIncome(int amount, int total) => SendCurrency("trackSoftIncome", amount, total);

    public void TrackSoftIncome(string place, string currencyName, int amount, int total) =>
        SendCurrency("trackSoftIncome", amount, total, place, currencyName);

    public void TrackSoftOutcome(int amount, int total) => SendCurrency("trackSoftOutcome", amount, total);

    public void TrackSoftOutcome(string place, string currencyName, int amount, int total) =>
        SendCurrency("trackSoftOutcome", amount, total, place, currencyName);

    public void TrackHardIncome(int amount, int total) => SendCurrency("trackHardIncome", amount, total);

    public void TrackHardIncome(string place, string currencyName, int amount, int total) =>
        SendCurrency("trackHardIncome", amount, total, place, currencyName);

    public void TrackHardOutcome(int amount, int total) => SendCurrency("trackHardOutcome", amount, total);

    public void TrackHardOutcome(string place, string currencyName, int amount, int total) =>
        SendCurrency("trackHardOutcome", amount, total, place, currencyName);

    public void TrackLivesIncome(int amount, int total, string place) => SendEvent("lives_income", amount, total, place);

    public void TrackLivesOutcome(int amount, int total, string place)
    {
        SendEvent("lives_outcome", amount, total, place);
        if (total - amount < 1) SendEvent("lives_loss");
    }

    public void TrackBattlePassStarted(string battlePassName, int battlePassNumber) =>
        SendEvent("battle_pass_started", battlePassNumber, 0, battlePassName);

    public void TrackBattlePassUnlocked(string battlePassName) => SendEvent("battle_pass_unlocked", extra1: battlePassName);

    public void TrackBattlePassProgress(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        SendEvent("battle_pass_progress", stepNumber, timeFromStartMin, battlePassName, receivedFrom);

    public void TrackBattlePassRewardTaken(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        SendEvent("battle_pass_reward_taken", stepNumber, timeFromStartMin, battlePassName, receivedFrom);

    public void TrackBattlePassUpgrade(string newBattlePassName, int stepNumber, int timeFromStartMin) =>
        SendEvent("battle_pass_upgrade", stepNumber, timeFromStartMin, newBattlePassName);

    public void TrackBattlePassScrolled(string battlePassName, int stepNumber, int timeFromStartMin) =>
        SendEvent("battle_pass_scrolled", stepNumber, timeFromStartMin, battlePassName);

    public void TrackBattlePassFirstShow(string battlePassName, int stepNumber, int timeFromStartMin) =>
        SendEvent("battle_pass_first_show", stepNumber, timeFromStartMin, battlePassName);

    public void TrackBattlePassClick(string battlePassName, int stepNumber, int timeFromStartMin) =>
        SendEvent("battle_pass_click", stepNumber, timeFromStartMin, battlePassName);

    public void TrackBattlePassFinished(string battlePassName, int stepCount, int timeFromStartMin) =>
        SendEvent("battle_pass_finished", stepCount, timeFromStartMin, battlePassName);

    public void TrackBattlePassFailed(string battlePassName, int stepNumber) =>
        SendEvent("battle_pass_failed", stepNumber, 0, battlePassName);

    public void TrackApplicationLoaded() => Halvor.track("trackApplicationLoaded");
    public void TrackScreen(string screen) => Halvor.track("trackScreen", new { screen });
    public void TrackClick(string screen, string element) => Halvor.track("trackClick", new { screen, element });

    public void TrackRewardedOffer(string place) => Halvor.track("trackRewardedOffer", new { place, extra = "" });
    public void TrackPurchase(object product, string placement = "") => Halvor.track("trackPurchase", new { product, placement });

    public void TrackOfferList(IEnumerable<string> offerNameList) => SendEvent("offers", extra1: string.Join(',', offerNameList));

    public void TrackOfferAvailable(string offerName, int remainingTime) =>
        SendEvent("offer_available", remainingTime, extra1: offerName);

    public void TrackOfferUnavailable(string offerName) => SendEvent("offer_unavailable", extra1: offerName);

    public void TrackOfferShown(string offerName, string place, int remainingTime) =>
        SendEvent("offer_shown", remainingTime, 0, offerName, place);

    public void TrackOfferClosed(string offerName, string place, int remainingTime) =>
        SendEvent("offer_closed", remainingTime, 0, offerName, place);

    public void TrackOfferPurchaseAttempt(string offerName, string place, int remainingTime) =>
        SendEvent("offer_purchase_attempt", remainingTime, 0, offerName, place);

    public void TrackOfferPurchaseSuccess(string offerName, string place, int remainingTime) =>
        SendEvent("offer_purchase_success", remainingTime, 0, offerName, place);

    public void TrackOfferPurchaseFailed(string offerName, string place, int remainingTime) =>
        SendEvent("offer_purchase_fail", remainingTime, 0, offerName, place);

    public void TrackPlatformAuth(CloudPlatformType platformType, string? error) =>
        SendEvent("crv_auth_platform", extra1: Json(AddIfNotEmpty(new() { ["type"] = LowerName(platformType) }, "error", error)));

    public void TrackCloudAuth(CloudPlatformType platformType, string userId, string? error)
    {
        UserId = userId;
        SendEvent("nakama_token", extra1: userId);
        SendCloudEvent("crv_auth_nakama", new() { ["type"] = LowerName(platformType) }, error);
    }

    public void TrackCloudPlatformLink(CloudPlatformType platformType, string? error) =>
        SendCloudEvent("crv_link_platform", new() { ["type"] = LowerName(platformType) }, error);

    public void TrackCloudShowProgressSelection(string reason) =>
        SendCloudEvent("crv_show_progress_selection", new() { ["reason"] = reason.ToLowerInvariant() });

    public void TrackCloudSelectProgress(CloudResult result, string? error) =>
        SendCloudEvent("crv_select_progress", new() { ["result"] = LowerName(result) }, error);

    public void TrackCloudStorageReadError(string? error) => SendCloudEvent("crv_read_storage_error", [], error);
    public void TrackCloudStorageWriteError(string? error) => SendCloudEvent("crv_write_storage_error", [], error);

    public void TrackMigrationToLocalStorageStarted(ExtraData? extraData) =>
        SendEvent("ls_migration_started", extra1: Json(extraData));

    public void TrackMigrationToLocalStorageCompleted() => SendEvent("ls_migration_completed");

    public void TrackMigrationToLocalStorageFailed(string? error) =>
        SendEvent("ls_migration_failed", extra1: Json(AddIfNotEmpty([], "error", error)));

    public void TrackInGameEventAvailable(string inGameEventName) =>
        SendEvent("event_is_available", extra1: Json(AddIfNotEmpty([], "event_name", inGameEventName)));

    public void TrackInGameEventScreenOpen(string inGameEventName, string screenName) =>
        SendEvent("event_screen_open", extra1: Json(AddIfNotEmpty([], "event_name", inGameEventName)), extra2: screenName);

    public void TrackInGameEventStarted(string inGameEventName) =>
        SendEvent("event_started", extra1: Json(AddIfNotEmpty([], "event_name", inGameEventName)));

    public void TrackInGameEventMilestone(
        string inGameEventName, int inGameEventSpendTime, string milestoneName, ExtraData? progressState) =>
        SendEvent("event_milestone", inGameEventSpendTime, 0,
            Json(AddIfNotEmpty(new ExtraData(progressState ?? []), "event_name", inGameEventName)), milestoneName);

    public void TrackInGameEventResult(
        string inGameEventName, int inGameEventDurationTime, string milestoneName, string? completionType,
        ExtraData? progressState)
    {
        var state = AddIfNotEmpty(new ExtraData(progressState ?? []), "event_name", inGameEventName);
        state["event_time"] = inGameEventDurationTime;
        SendEvent("event_result", extra1: Json(AddIfNotEmpty(state, "completion_type", completionType)), extra2: milestoneName);
    }

    private static void SendEvent(string eventName, long param1 = 0, long param2 = 0, string extra1 = "", string extra2 = "") =>
        Halvor.track("trackEvent",
            new { eventName, eventParam1 = param1, eventParam2 = param2, eventExtra1 = extra1, eventExtra2 = extra2 });

    private static void SendTagEvent(
        string eventName, string tag, long param1, long param2 = 0, string extra1 = "", string extra2 = "") =>
        Halvor.track("trackTagEvent",
            new { eventName, tag, eventParam1 = param1, eventParam2 = param2, eventExtra1 = extra1, eventExtra2 = extra2 });

    private static void SendLevel(string call, int level, string tag, string extra1 = "") =>
        Halvor.track(call, new { tag, level, score = 0, extra1 });

    private static void SendExtraLevel(string call, string tag, int number, string extra1 = "") =>
        Halvor.track(call, new { tag, score = 0, number, extra1, extra2 = "" });

    private static void SendCurrency(string call, int amount, int total, string place = "", string extra = "") =>
        Halvor.track(call, new { amount, total, place, extra });

    private void SendCloudEvent(string eventName, ExtraData data, string? error = null)
    {
        data["crv_id"] = UserId;
        SendEvent(eventName, extra1: Json(AddIfNotEmpty(data, "error", error)));
    }

    private static ExtraData AddIfNotEmpty(ExtraData data, string name, string? text)
    {
        if (!string.IsNullOrEmpty(text)) data[name] = text;
        return data;
    }

    private static string Json(ExtraData? data) => JsonConvert.SerializeObject(data);
    private static string LowerName(Enum member) => member.ToString().ToLowerInvariant();
}
