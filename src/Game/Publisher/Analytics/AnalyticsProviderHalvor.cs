/*
 * Turns the game's analytics calls into static calls on Halvor; the class itself keeps no state
 * between calls. Some events have an SDK call of their own, such as trackLevelStarted, while the
 * others go through trackEvent or trackTagEvent with a fixed event name and must fit their values
 * into the number and text positions there. Data without a position of its own travels as JSON
 * text from Json, often after AddIfNotEmpty has put in optional keys. Cloud events that carry
 * crv_id are built by SendCloudEvent. Event names, keys and argument positions are what the SDK
 * receives, so changing one changes the data sent.
 */
using Newtonsoft.Json;
using Skirmish.Publisher.Kit;
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Analytics;

/// <summary>Maps each analytics event to the publisher SDK's call name and parameter order.</summary>
public sealed class AnalyticsProviderHalvor : IAnalyticsProvider
{
    public void TrackEvent(string eventName, string eventParam, string eventParam2 = "") =>
        Halvor.trackEvent(eventName, eventParam, eventParam2);

    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam) =>
        Halvor.trackEvent(eventName, eventParam1, eventParam2, eventParam);

    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        Halvor.trackEvent(eventName, eventParam1, eventParam2, eventParam3, eventParam4);

    /// <summary>
    /// The SDK call takes the numbers before the texts, so name moves behind both metrics: ("boss",
    /// "troll", 3, 7, data) is sent as "boss", 3, 7, "troll", JSON. A null extraData arrives as the
    /// text "null", because Json serializes it like any other value.
    /// </summary>
    public void TrackEvent(string eventName, string name, int metric, int metric2, ExtraData? extraData) =>
        Halvor.trackEvent(eventName, metric, metric2, name, Json(extraData));

    public void TrackTagEvent(
        string eventName, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        Halvor.trackTagEvent(eventName, tag, eventParam1, eventParam2, eventParam3, eventParam4);

    /// <summary>
    /// The name comes first in the SDK call and the number second, the reverse of this signature;
    /// the other level methods swap them in the same way.
    /// </summary>
    public void TrackLevelStarted(int level, string levelName = "") => Halvor.trackLevelStarted(levelName, level);

    /// <summary>
    /// The JSON is the fourth argument, so a 0 has to fill the third position, which the shorter
    /// overload leaves out.
    /// </summary>
    public void TrackLevelStarted(int level, string levelName, ExtraData? extraData) =>
        Halvor.trackLevelStarted(levelName, level, 0, Json(extraData));

    public void TrackLevelCompleted(int level, string levelName = "") => Halvor.trackLevelCompleted(levelName, level, 0);

    public void TrackLevelCompleted(int level, string levelName, ExtraData? extraData) =>
        Halvor.trackLevelCompleted(levelName, level, 0, Json(extraData));

    public void TrackLevelFailed(int level, string levelName = "") => Halvor.trackLevelFailed(levelName, level, 0);

    public void TrackLevelFailed(int level, string levelName, ExtraData? extraData) =>
        Halvor.trackLevelFailed(levelName, level, 0, Json(extraData));

    public void TrackLevelExtraStarted(string levelType, int sequenceNumber) =>
        Halvor.trackLevelExtraStarted(levelType, sequenceNumber, "", "");

    /// <summary>
    /// The SDK call has no separate position for the level name, so it is joined to the type:
    /// "bonus" and "cave" become "bonus_cave". The shorter overload sends the bare type, so the two
    /// overloads report under different names.
    /// </summary>
    public void TrackLevelExtraStarted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        Halvor.trackLevelExtraStarted($"{levelType}_{levelName}", sequenceNumber, Json(extraData), "");

    /// <summary>
    /// Unlike the started call, the completed and failed calls take another number before
    /// sequenceNumber. The 0 keeps sequenceNumber in third place; without it the value would land
    /// one position too early.
    /// </summary>
    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber) =>
        Halvor.trackLevelExtraCompleted(levelType, 0, sequenceNumber, "", "");

    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        Halvor.trackLevelExtraCompleted($"{levelType}_{levelName}", 0, sequenceNumber, Json(extraData), "");

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber) =>
        Halvor.trackLevelExtraFailed(levelType, 0, sequenceNumber, "", "");

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        Halvor.trackLevelExtraFailed($"{levelType}_{levelName}", 0, sequenceNumber, Json(extraData), "");

    /// <summary>
    /// The chunk calls hand over the dictionary itself, not JSON text, and pass a null on as null.
    /// </summary>
    public void TrackChunkStarted(string chunkName, int sequenceNumber, ExtraData? extraData = null) =>
        Halvor.trackChunkStarted(chunkName, sequenceNumber, extraData);

    public void TrackChunkCompleted(ExtraData? extraData = null) => Halvor.trackChunkCompleted(extraData);

    public void TrackChunkFailed(ExtraData? extraData = null) => Halvor.trackChunkFailed(extraData);

    /// <summary>
    /// The number is formatted as text and goes through the string overload, so step 3 and the step
    /// name "3" produce the same event.
    /// </summary>
    public void TrackTutorialStep(string tutorialName, int step) => TrackTutorialStep(tutorialName, $"{step}");

    public void TrackTutorialStep(string tutorialName, string stepName) =>
        Halvor.trackTutorialStep(tutorialName, stepName);

    public void TrackTutorialCompleted() => Halvor.trackTutorialCompleted();

    public void TrackItem(string itemName) => Halvor.trackItem(itemName);

    /// <summary>
    /// Sent as a generic event so that the owned count and the source fit in: ("sword", Ads, 3,
    /// null) gives the numbers 3 and 2, since Ads has the value 2. The source travels as its
    /// number, so reordering GameItemSourceType would change the meaning of the data. Null
    /// extraData is caught here because Json would turn it into the text "null".
    /// </summary>
    public void TrackItem(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        Halvor.trackEvent("item", ownedItems, (int)gameItemSourceType, itemName, extraData == null ? "" : Json(extraData));

    /// <summary>
    /// SourceType is the SDK's own enum, not GameItemSourceType. The customData argument is named
    /// to show what the null is for.
    /// </summary>
    public void TrackItemLoss(string itemName) => Halvor.trackItemLoss(itemName, 0, SourceType.Free, customData: null);

    /// <summary>
    /// Arranged like the detailed TrackItem: owned count, source number, item name, then the JSON,
    /// with null caught before Json sees it.
    /// </summary>
    public void TrackItemLoss(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        Halvor.trackEvent("item_loss", ownedItems, (int)gameItemSourceType, itemName, extraData == null ? "" : Json(extraData));

    public void TrackItemMerge(string itemName, int fromRarity, int toRarity, ExtraData? extraData) =>
        Halvor.trackTagEvent("item_merge", itemName, fromRarity, toRarity, "", "");

    /// <summary>
    /// The item name serves as the tag, the rarity as the first number and the JSON as the first
    /// text. Null extraData is not caught here, so it is sent as the text "null".
    /// </summary>
    public void TrackItemEquip(string itemName, int rarity, ExtraData? extraData) =>
        Halvor.trackTagEvent("item_equip", itemName, rarity, 0, Json(extraData), "");

    public void TrackItemUnequip(string itemName, int rarity, ExtraData? extraData) =>
        Halvor.trackTagEvent("item_unequip", itemName, rarity, 0, Json(extraData), "");

    public void TrackSoftIncome(int amount, int total) => Halvor.trackSoftIncome(amount, total);

    /// <summary>
    /// Place and currency lead in this signature but follow the numbers in the SDK call. The four
    /// income and outcome methods with a place all reorder their arguments like this.
    /// </summary>
    public void TrackSoftIncome(string place, string currencyName, int amount, int total) =>
        Halvor.trackSoftIncome(amount, total, place, currencyName);

    public void TrackSoftOutcome(int amount, int total) => Halvor.trackSoftOutcome(amount, total);

    public void TrackSoftOutcome(string place, string currencyName, int amount, int total) =>
        Halvor.trackSoftOutcome(amount, total, place, currencyName);

    public void TrackHardIncome(int amount, int total) => Halvor.trackHardIncome(amount, total);

    public void TrackHardIncome(string place, string currencyName, int amount, int total) =>
        Halvor.trackHardIncome(amount, total, place, currencyName);

    public void TrackHardOutcome(int amount, int total) => Halvor.trackHardOutcome(amount, total);

    public void TrackHardOutcome(string place, string currencyName, int amount, int total) =>
        Halvor.trackHardOutcome(amount, total, place, currencyName);

    public void TrackLivesIncome(int amount, int total, string place) => Halvor.trackEvent("lives_income", amount, total, place);

    /// <summary>
    /// Sends one event for the lives spent and, depending on the numbers, a second one without
    /// parameters.
    /// </summary>
    public void TrackLivesOutcome(int amount, int total, string place)
    {
        Halvor.trackEvent("lives_outcome", amount, total, place);
        // The loss event follows when total minus amount is 0 or less: total 1 and amount 1 give 0
        // and send it, total 3 and amount 1 give 2 and do not. Callers must therefore pass a total
        // from which amount can still be subtracted.
        if (total - amount < 1) Halvor.trackEvent("lives_loss");
    }

    /// <summary>
    /// The pass number takes the first number position, and 0 fills the second so that the name
    /// lands in the text position.
    /// </summary>
    public void TrackBattlePassStarted(string battlePassName, int battlePassNumber) =>
        Halvor.trackEvent("battle_pass_started", battlePassNumber, 0, battlePassName);

    public void TrackBattlePassUnlocked(string battlePassName) =>
        Halvor.trackEvent("battle_pass_unlocked", battlePassName);

    /// <summary>
    /// The step goes first and the minutes second, as in the other battle pass events that have
    /// both. The two texts swap places: the pass name is sent before receivedFrom, although
    /// receivedFrom comes first here.
    /// </summary>
    public void TrackBattlePassProgress(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_progress", stepNumber, timeFromStartMin, battlePassName, receivedFrom);

    public void TrackBattlePassRewardTaken(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_reward_taken", stepNumber, timeFromStartMin, battlePassName, receivedFrom);

    public void TrackBattlePassUpgrade(string newBattlePassName, int stepNumber, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_upgrade", stepNumber, timeFromStartMin, newBattlePassName);

    public void TrackBattlePassScrolled(string battlePassName, int stepNumber, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_scrolled", stepNumber, timeFromStartMin, battlePassName);

    public void TrackBattlePassFirstShow(string battlePassName, int stepNumber, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_first_show", stepNumber, timeFromStartMin, battlePassName);

    public void TrackBattlePassClick(string battlePassName, int stepNumber, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_click", stepNumber, timeFromStartMin, battlePassName);

    /// <summary>
    /// The first number is the step count here, where the other timed battle pass events send the
    /// current step.
    /// </summary>
    public void TrackBattlePassFinished(string battlePassName, int stepCount, int timeFromStartMin) =>
        Halvor.trackEvent("battle_pass_finished", stepCount, timeFromStartMin, battlePassName);

    public void TrackBattlePassFailed(string battlePassName, int stepNumber) =>
        Halvor.trackEvent("battle_pass_failed", stepNumber, 0, battlePassName);

    public void TrackApplicationLoaded() => Halvor.trackApplicationLoaded();
    public void TrackScreen(string screen) => Halvor.trackScreen(screen);
    public void TrackClick(string screen, string element) => Halvor.trackClick(screen, element);

    public void TrackRewardedOffer(string place) => Halvor.trackRewardedOffer(place, "");
    public void TrackPurchase(object product, string placement = "") => Halvor.trackPurchase(product, placement);

    /// <summary>
    /// One event carries the whole list as comma-separated text: "gold" and "gems" become
    /// "gold,gems". The sequence is enumerated once, during the call; a null sequence throws.
    /// </summary>
    public void TrackOfferList(IEnumerable<string> offerNameList) =>
        Halvor.trackEvent("offers", string.Join(',', offerNameList));

    public void TrackOfferAvailable(string offerName, int remainingTime) =>
        Halvor.trackEvent("offer_available", remainingTime, offerName, "");

    public void TrackOfferUnavailable(string offerName) => Halvor.trackEvent("offer_unavailable", offerName);

    public void TrackOfferShown(string offerName, string place, int remainingTime) =>
        Halvor.trackEvent("offer_shown", remainingTime, offerName, place);

    /// <summary>
    /// The 0 fills the second number position, so offer name and place land in the two text
    /// positions. The three purchase events below use the same layout.
    /// </summary>
    public void TrackOfferClosed(string offerName, string place, int remainingTime) =>
        Halvor.trackEvent("offer_closed", remainingTime, 0, offerName, place);

    public void TrackOfferPurchaseAttempt(string offerName, string place, int remainingTime) =>
        Halvor.trackEvent("offer_purchase_attempt", remainingTime, 0, offerName, place);

    public void TrackOfferPurchaseSuccess(string offerName, string place, int remainingTime) =>
        Halvor.trackEvent("offer_purchase_success", remainingTime, 0, offerName, place);

    public void TrackOfferPurchaseFailed(string offerName, string place, int remainingTime) =>
        Halvor.trackEvent("offer_purchase_fail", remainingTime, 0, offerName, place);

    /// <summary>
    /// There is no user id at this point, so the event bypasses SendCloudEvent, which would add a
    /// crv_id key. GPGS without an error gives {"type":"gpgs"}; an error adds a second key.
    /// </summary>
    public void TrackPlatformAuth(CloudPlatformType platformType, string? error) =>
        Halvor.trackEvent("crv_auth_platform",
            Json(AddIfNotEmpty(new() { ["type"] = LowerName(platformType) }, "error", error)));

    /// <summary>
    /// Reports one log-in as two events, in this order, whether or not there is an error.
    /// </summary>
    public void TrackCloudAuth(CloudPlatformType platformType, string userId, string? error)
    {
        // The value sent is the user id, as plain text rather than JSON.
        Halvor.trackEvent("nakama_token", userId);
        SendCloudEvent("crv_auth_nakama", new() { ["type"] = LowerName(platformType) }, userId, error);
    }

    public void TrackCloudPlatformLink(CloudPlatformType platformType, string? userId, string? error) =>
        SendCloudEvent("crv_link_platform", new() { ["type"] = LowerName(platformType) }, userId, error);

    /// <summary>
    /// The reason is lowercased to match the enum texts of the other cloud events; it must not be
    /// null. With no error argument, the payload has just reason and crv_id.
    /// </summary>
    public void TrackCloudShowProgressSelection(string reason, string? userId) =>
        SendCloudEvent("crv_show_progress_selection", new() { ["reason"] = reason.ToLowerInvariant() }, userId);

    public void TrackCloudSelectProgress(CloudResult result, string? userId, string? error) =>
        SendCloudEvent("crv_select_progress", new() { ["result"] = LowerName(result) }, userId, error);

    /// <summary>
    /// The dictionary starts empty because SendCloudEvent supplies everything this event holds:
    /// crv_id and, if there is one, the error.
    /// </summary>
    public void TrackCloudStorageReadError(string? userId, string? error) =>
        SendCloudEvent("crv_read_storage_error", [], userId, error);

    public void TrackCloudStorageWriteError(string? userId, string? error) =>
        SendCloudEvent("crv_write_storage_error", [], userId, error);

    public void TrackMigrationToLocalStorageStarted(ExtraData? extraData) =>
        Halvor.trackEvent("ls_migration_started", Json(extraData));

    public void TrackMigrationToLocalStorageCompleted() => Halvor.trackEvent("ls_migration_completed");

    /// <summary>
    /// Without an error text the event is still sent, with {} as its payload.
    /// </summary>
    public void TrackMigrationToLocalStorageFailed(string? error) =>
        Halvor.trackEvent("ls_migration_failed", Json(AddIfNotEmpty([], "error", error)));

    public void TrackInGameEventAvailable(string inGameEventName) =>
        Halvor.trackEvent("event_is_available", Json(AddIfNotEmpty([], "event_name", inGameEventName)));

    /// <summary>
    /// The zeros fill the number positions, so that the JSON and the screen name can both be sent
    /// as texts.
    /// </summary>
    public void TrackInGameEventScreenOpen(string inGameEventName, string screenName) =>
        Halvor.trackEvent("event_screen_open", 0, 0, Json(AddIfNotEmpty([], "event_name", inGameEventName)), screenName);

    public void TrackInGameEventStarted(string inGameEventName) =>
        Halvor.trackEvent("event_started", Json(AddIfNotEmpty([], "event_name", inGameEventName)));

    /// <summary>
    /// The spent time is sent as a number, next to the JSON. The progress is copied first, so
    /// adding event_name does not alter the caller's dictionary; a null progress counts as empty.
    /// </summary>
    public void TrackInGameEventMilestone(
        string inGameEventName, int inGameEventSpendTime, string milestoneName, ExtraData? progressState) =>
        Halvor.trackEvent("event_milestone", inGameEventSpendTime, 0,
            Json(AddIfNotEmpty(new ExtraData(progressState ?? []), "event_name", inGameEventName)), milestoneName);

    /// <summary>
    /// The duration goes into the JSON as event_time, and both number positions get 0, whereas
    /// TrackInGameEventMilestone sends its time as a number.
    /// </summary>
    public void TrackInGameEventResult(
        string inGameEventName, int inGameEventDurationTime, string milestoneName, string? completionType,
        ExtraData? progressState)
    {
        // Working on a copy keeps the keys added below out of the caller's dictionary. They are
        // written after the copy, so they replace entries of the same name in progressState.
        var state = AddIfNotEmpty(new ExtraData(progressState ?? []), "event_name", inGameEventName);
        state["event_time"] = inGameEventDurationTime;
        Halvor.trackEvent("event_result", 0, 0, Json(AddIfNotEmpty(state, "completion_type", completionType)), milestoneName);
    }

    /// <summary>
    /// Completes a cloud event's data and sends it as JSON. It writes into the dictionary it gets,
    /// so callers pass one created for this call.
    /// </summary>
    private static void SendCloudEvent(string eventName, ExtraData data, string? userId, string? error = null)
    {
        // Set even when userId is null: the key then appears as null in the JSON, while an absent
        // error leaves no key at all.
        data["crv_id"] = userId;
        Halvor.trackEvent(eventName, Json(AddIfNotEmpty(data, "error", error)));
    }

    /// <summary>
    /// Changes data itself and returns the same instance, which lets calls be nested inside Json. A
    /// null or empty text leaves data as it was; otherwise an existing entry of that name is
    /// overwritten.
    /// </summary>
    private static ExtraData AddIfNotEmpty(ExtraData data, string name, string? text)
    {
        if (!string.IsNullOrEmpty(text)) data[name] = text;
        return data;
    }

    /// <summary>
    /// A null dictionary gives the four-letter text "null", not a null string, so callers that want
    /// something else must check first.
    /// </summary>
    private static string Json(ExtraData? data) => JsonConvert.SerializeObject(data);
    /// <summary>
    /// The member name itself becomes the sent text, as in Server to "server", so renaming an enum
    /// member changes the data. The invariant culture keeps the text the same under any device
    /// language.
    /// </summary>
    private static string LowerName(Enum member) => member.ToString().ToLowerInvariant();
}
