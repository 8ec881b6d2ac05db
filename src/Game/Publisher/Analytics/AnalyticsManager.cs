/*
 * Passes analytics calls to a single IAnalyticsProvider and keeps no events itself. Its one piece
 * of state is UserId, which TrackCloudAuth sets and the later cloud events for linking, progress
 * selection and storage errors add to their arguments. Callers of those events therefore pass no
 * id, but the log-in must be reported first, or UserId set directly, for them to carry one. The
 * other methods forward their arguments unchanged, so units, totals and names are the caller's
 * responsibility.
 */
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Analytics;

/// <summary>Adds the id of the last logged-in user to the cloud events.</summary>
public sealed class AnalyticsManager(IAnalyticsProvider provider) : IAnalyticsManager
{
    /// <summary>
    /// Null until a log-in is reported or a caller sets it. Cloud events read it at the moment of
    /// the call, so earlier ones are sent with null.
    /// </summary>
    public string? UserId { get; set; }

    /// <summary>
    /// The type of the second argument separates the overloads: a string followed by at most one
    /// more string comes here.
    /// </summary>
    public void TrackEvent(string eventName, string eventParam, string eventParam2 = "") =>
        provider.TrackEvent(eventName, eventParam, eventParam2);

    /// <summary>
    /// Chosen when two numbers follow the event name and one string ends the call. A fifth argument
    /// selects the next overload instead.
    /// </summary>
    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam) =>
        provider.TrackEvent(eventName, eventParam1, eventParam2, eventParam);

    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        provider.TrackEvent(eventName, eventParam1, eventParam2, eventParam3, eventParam4);

    /// <summary>
    /// A string before the two numbers selects this overload. The extra data has no default, so
    /// callers without any must pass null.
    /// </summary>
    public void TrackEvent(string eventName, string name, int metric, int metric2, ExtraData? extraData) =>
        provider.TrackEvent(eventName, name, metric, metric2, extraData);

    /// <summary>
    /// The tag comes second, ahead of the numbers. Several parameters share a type, so swapped
    /// arguments would still compile.
    /// </summary>
    public void TrackTagEvent(
        string eventName, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        provider.TrackTagEvent(eventName, tag, eventParam1, eventParam2, eventParam3, eventParam4);

    /// <summary>
    /// TrackLevelStarted(3) and TrackLevelStarted(3, "a") both come here, the first with an empty
    /// name.
    /// </summary>
    public void TrackLevelStarted(int level, string levelName = "") => provider.TrackLevelStarted(level, levelName);

    /// <summary>
    /// A third argument selects this overload, even if it is null. The completed and failed events
    /// are split the same way.
    /// </summary>
    public void TrackLevelStarted(int level, string levelName, ExtraData? extraData) =>
        provider.TrackLevelStarted(level, levelName, extraData);

    public void TrackLevelCompleted(int level, string levelName = "") => provider.TrackLevelCompleted(level, levelName);

    public void TrackLevelCompleted(int level, string levelName, ExtraData? extraData) =>
        provider.TrackLevelCompleted(level, levelName, extraData);

    public void TrackLevelFailed(int level, string levelName = "") => provider.TrackLevelFailed(level, levelName);

    public void TrackLevelFailed(int level, string levelName, ExtraData? extraData) =>
        provider.TrackLevelFailed(level, levelName, extraData);

    /// <summary>
    /// Unlike the plain level events, these identify the level by a type and a sequence number, and
    /// the short form has no level name at all.
    /// </summary>
    public void TrackLevelExtraStarted(string levelType, int sequenceNumber) =>
        provider.TrackLevelExtraStarted(levelType, sequenceNumber);

    /// <summary>
    /// The name and the extra data come as a pair: no overload takes just one of them, so a caller
    /// with only a name passes null for the data.
    /// </summary>
    public void TrackLevelExtraStarted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        provider.TrackLevelExtraStarted(levelType, sequenceNumber, levelName, extraData);

    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber) =>
        provider.TrackLevelExtraCompleted(levelType, sequenceNumber);

    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        provider.TrackLevelExtraCompleted(levelType, sequenceNumber, levelName, extraData);

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber) =>
        provider.TrackLevelExtraFailed(levelType, sequenceNumber);

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        provider.TrackLevelExtraFailed(levelType, sequenceNumber, levelName, extraData);

    /// <summary>
    /// Only the start names the chunk. The completed and failed events below carry no name or
    /// number, and nothing here remembers which chunk was started.
    /// </summary>
    public void TrackChunkStarted(string chunkName, int sequenceNumber, ExtraData? extraData = null) =>
        provider.TrackChunkStarted(chunkName, sequenceNumber, extraData);

    public void TrackChunkCompleted(ExtraData? extraData = null) => provider.TrackChunkCompleted(extraData);
    public void TrackChunkFailed(ExtraData? extraData = null) => provider.TrackChunkFailed(extraData);

    /// <summary>
    /// The step may be a number or a name, and its type picks the overload. TrackTutorialCompleted
    /// sends neither a step nor the tutorial's name.
    /// </summary>
    public void TrackTutorialStep(string tutorialName, int step) => provider.TrackTutorialStep(tutorialName, step);
    public void TrackTutorialStep(string tutorialName, string stepName) => provider.TrackTutorialStep(tutorialName, stepName);
    public void TrackTutorialCompleted() => provider.TrackTutorialCompleted();

    public void TrackItem(string itemName) => provider.TrackItem(itemName);

    /// <summary>
    /// Takes the source and the owned count as given; no count is kept here. The same holds for
    /// TrackItemLoss.
    /// </summary>
    public void TrackItem(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        provider.TrackItem(itemName, gameItemSourceType, ownedItems, extraData);

    public void TrackItemLoss(string itemName) => provider.TrackItemLoss(itemName);

    public void TrackItemLoss(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        provider.TrackItemLoss(itemName, gameItemSourceType, ownedItems, extraData);

    /// <summary>
    /// The old rarity goes before the new one. Both are int, so the compiler won't notice if they
    /// are swapped.
    /// </summary>
    public void TrackItemMerge(string itemName, int fromRarity, int toRarity, ExtraData? extraData) =>
        provider.TrackItemMerge(itemName, fromRarity, toRarity, extraData);

    public void TrackItemEquip(string itemName, int rarity, ExtraData? extraData) =>
        provider.TrackItemEquip(itemName, rarity, extraData);

    public void TrackItemUnequip(string itemName, int rarity, ExtraData? extraData) =>
        provider.TrackItemUnequip(itemName, rarity, extraData);

    /// <summary>
    /// Amount comes before total, here and in the other currency methods. The total isn't derived
    /// from earlier calls, so the caller must supply it.
    /// </summary>
    public void TrackSoftIncome(int amount, int total) => provider.TrackSoftIncome(amount, total);

    /// <summary>
    /// Both strings come first, place before currency name. This form is needed when the event must
    /// say which currency it concerns.
    /// </summary>
    public void TrackSoftIncome(string place, string currencyName, int amount, int total) =>
        provider.TrackSoftIncome(place, currencyName, amount, total);

    public void TrackSoftOutcome(int amount, int total) => provider.TrackSoftOutcome(amount, total);

    public void TrackSoftOutcome(string place, string currencyName, int amount, int total) =>
        provider.TrackSoftOutcome(place, currencyName, amount, total);

    public void TrackHardIncome(int amount, int total) => provider.TrackHardIncome(amount, total);

    public void TrackHardIncome(string place, string currencyName, int amount, int total) =>
        provider.TrackHardIncome(place, currencyName, amount, total);

    public void TrackHardOutcome(int amount, int total) => provider.TrackHardOutcome(amount, total);

    public void TrackHardOutcome(string place, string currencyName, int amount, int total) =>
        provider.TrackHardOutcome(place, currencyName, amount, total);

    /// <summary>
    /// Place comes last here, whereas the soft and hard currency overloads take it first.
    /// </summary>
    public void TrackLivesIncome(int amount, int total, string place) => provider.TrackLivesIncome(amount, total, place);
    public void TrackLivesOutcome(int amount, int total, string place) => provider.TrackLivesOutcome(amount, total, place);

    public void TrackBattlePassStarted(string battlePassName, int battlePassNumber) =>
        provider.TrackBattlePassStarted(battlePassName, battlePassNumber);

    public void TrackBattlePassUnlocked(string battlePassName) => provider.TrackBattlePassUnlocked(battlePassName);

    /// <summary>
    /// The source comes before the pass name, and both are strings. The minutes since the start are
    /// worked out by the caller, as no start time is stored by TrackBattlePassStarted.
    /// </summary>
    public void TrackBattlePassProgress(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        provider.TrackBattlePassProgress(receivedFrom, battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassRewardTaken(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        provider.TrackBattlePassRewardTaken(receivedFrom, battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassUpgrade(string newBattlePassName, int stepNumber, int timeFromStartMin) =>
        provider.TrackBattlePassUpgrade(newBattlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassScrolled(string battlePassName, int stepNumber, int timeFromStartMin) =>
        provider.TrackBattlePassScrolled(battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassFirstShow(string battlePassName, int stepNumber, int timeFromStartMin) =>
        provider.TrackBattlePassFirstShow(battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassClick(string battlePassName, int stepNumber, int timeFromStartMin) =>
        provider.TrackBattlePassClick(battlePassName, stepNumber, timeFromStartMin);

    /// <summary>
    /// Takes a step count where the neighbouring events take a step number.
    /// </summary>
    public void TrackBattlePassFinished(string battlePassName, int stepCount, int timeFromStartMin) =>
        provider.TrackBattlePassFinished(battlePassName, stepCount, timeFromStartMin);

    public void TrackBattlePassFailed(string battlePassName, int stepNumber) =>
        provider.TrackBattlePassFailed(battlePassName, stepNumber);

    public void TrackApplicationLoaded() => provider.TrackApplicationLoaded();
    public void TrackScreen(string screen) => provider.TrackScreen(screen);
    public void TrackClick(string screen, string element) => provider.TrackClick(screen, element);
    public void TrackRewardedOffer(string place) => provider.TrackRewardedOffer(place);
    /// <summary>
    /// The product is typed as object, so a wrong type passes the compiler here and matters only to
    /// the provider.
    /// </summary>
    public void TrackPurchase(object product, string placement = "") => provider.TrackPurchase(product, placement);

    /// <summary>
    /// The sequence isn't enumerated here, so a lazy query runs only when the provider reads it.
    /// </summary>
    public void TrackOfferList(IEnumerable<string> offerNameList) => provider.TrackOfferList(offerNameList);

    /// <summary>
    /// The remaining time is a plain int that is neither converted nor checked here, so all offer
    /// events must be given the same unit.
    /// </summary>
    public void TrackOfferAvailable(string offerName, int remainingTime) =>
        provider.TrackOfferAvailable(offerName, remainingTime);

    public void TrackOfferUnavailable(string offerName) => provider.TrackOfferUnavailable(offerName);

    public void TrackOfferShown(string offerName, string place, int remainingTime) =>
        provider.TrackOfferShown(offerName, place, remainingTime);

    public void TrackOfferClosed(string offerName, string place, int remainingTime) =>
        provider.TrackOfferClosed(offerName, place, remainingTime);

    public void TrackOfferPurchaseAttempt(string offerName, string place, int remainingTime) =>
        provider.TrackOfferPurchaseAttempt(offerName, place, remainingTime);

    public void TrackOfferPurchaseSuccess(string offerName, string place, int remainingTime) =>
        provider.TrackOfferPurchaseSuccess(offerName, place, remainingTime);

    public void TrackOfferPurchaseFailed(string offerName, string place, int remainingTime) =>
        provider.TrackOfferPurchaseFailed(offerName, place, remainingTime);

    /// <summary>
    /// Concerns the platform log-in, not the cloud one, so it neither reads nor changes UserId.
    /// </summary>
    public void TrackPlatformAuth(CloudPlatformType platformType, string? error) =>
        provider.TrackPlatformAuth(platformType, error);

    public void TrackCloudAuth(CloudPlatformType platformType, string userId, string? error)
    {
        // Stored before forwarding, so the id is kept even if the provider throws. It is replaced
        // whatever error holds.
        UserId = userId;
        provider.TrackCloudAuth(platformType, userId, error);
    }

    /// <summary>
    /// UserId goes between the platform and the error, matching the order in TrackCloudAuth.
    /// </summary>
    public void TrackCloudPlatformLink(CloudPlatformType platformType, string? error) =>
        provider.TrackCloudPlatformLink(platformType, UserId, error);

    /// <summary>
    /// Here the id comes last, after the reason. Both are strings, so a changed order would still
    /// compile.
    /// </summary>
    public void TrackCloudShowProgressSelection(string reason) => provider.TrackCloudShowProgressSelection(reason, UserId);

    public void TrackCloudSelectProgress(CloudResult result, string? error) =>
        provider.TrackCloudSelectProgress(result, UserId, error);

    /// <summary>
    /// The id goes first and the error second. Both may be null, for instance if storage fails
    /// before any log-in.
    /// </summary>
    public void TrackCloudStorageReadError(string? error) => provider.TrackCloudStorageReadError(UserId, error);
    public void TrackCloudStorageWriteError(string? error) => provider.TrackCloudStorageWriteError(UserId, error);

    /// <summary>
    /// The migration events are sent without UserId, so they don't depend on a log-in.
    /// </summary>
    public void TrackMigrationToLocalStorageStarted(ExtraData? extraData) =>
        provider.TrackMigrationToLocalStorageStarted(extraData);

    public void TrackMigrationToLocalStorageCompleted() => provider.TrackMigrationToLocalStorageCompleted();
    public void TrackMigrationToLocalStorageFailed(string? error) => provider.TrackMigrationToLocalStorageFailed(error);

    public void TrackInGameEventAvailable(string inGameEventName) => provider.TrackInGameEventAvailable(inGameEventName);

    public void TrackInGameEventScreenOpen(string inGameEventName, string screenName) =>
        provider.TrackInGameEventScreenOpen(inGameEventName, screenName);

    public void TrackInGameEventStarted(string inGameEventName) => provider.TrackInGameEventStarted(inGameEventName);

    /// <summary>
    /// The time spent is measured by the caller. The progress state may be null but must be passed
    /// explicitly.
    /// </summary>
    public void TrackInGameEventMilestone(
        string inGameEventName, int inGameEventSpendTime, string milestoneName, ExtraData? progressState) =>
        provider.TrackInGameEventMilestone(inGameEventName, inGameEventSpendTime, milestoneName, progressState);

    /// <summary>
    /// Completion type and progress state may both be null, while the milestone name may not.
    /// </summary>
    public void TrackInGameEventResult(
        string inGameEventName, int inGameEventDurationTime, string milestoneName, string? completionType,
        ExtraData? progressState) =>
        provider.TrackInGameEventResult(inGameEventName, inGameEventDurationTime, milestoneName, completionType, progressState);
}
