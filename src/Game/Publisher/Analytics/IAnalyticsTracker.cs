/*
 * Declares the analytics events that IAnalyticsManager and IAnalyticsProvider have in common, so
 * both offer the same signatures for them. Calls return nothing, so a caller gets no result to
 * check. Many events come as a short overload and a detailed one with an ExtraData dictionary; the
 * arguments given decide which runs, and the two may send differently shaped data. Five cloud
 * events are absent here because the two derived interfaces declare them with different
 * parameters.
 */
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Analytics;

/// <summary>Sends analytics events. All calls are fire-and-forget.</summary>
public interface IAnalyticsTracker
{
    /// <summary>
    /// At least one text is required; this interface has no overload for an event name alone.
    /// </summary>
    void TrackEvent(string eventName, string eventParam, string eventParam2 = "");
    void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam);
    void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4);
    /// <summary>
    /// The text comes before the numbers here, and that is what separates this overload from the
    /// one above: a string as second argument selects this one, an int the other.
    /// </summary>
    void TrackEvent(string eventName, string name, int metric, int metric2, ExtraData? extraData);
    void TrackTagEvent(string eventName, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4);

    void TrackLevelStarted(int level, string levelName = "");
    /// <summary>
    /// A third argument selects this overload even if it is null, so passing null is not the same
    /// as leaving it out: AnalyticsProviderHalvor then sends additional arguments. This holds for
    /// the completed and failed events too.
    /// </summary>
    void TrackLevelStarted(int level, string levelName, ExtraData? extraData);
    void TrackLevelCompleted(int level, string levelName = "");
    void TrackLevelCompleted(int level, string levelName, ExtraData? extraData);
    void TrackLevelFailed(int level, string levelName = "");
    void TrackLevelFailed(int level, string levelName, ExtraData? extraData);
    void TrackLevelExtraStarted(string levelType, int sequenceNumber);
    /// <summary>
    /// AnalyticsProviderHalvor merges levelType and levelName into one text, so events from this
    /// overload do not share a name with those from the shorter one.
    /// </summary>
    void TrackLevelExtraStarted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData);
    void TrackLevelExtraCompleted(string levelType, int sequenceNumber);
    void TrackLevelExtraCompleted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData);
    void TrackLevelExtraFailed(string levelType, int sequenceNumber);
    void TrackLevelExtraFailed(string levelType, int sequenceNumber, string levelName, ExtraData? extraData);
    void TrackChunkStarted(string chunkName, int sequenceNumber, ExtraData? extraData = null);
    /// <summary>
    /// Neither this nor TrackChunkFailed names the chunk; just TrackChunkStarted takes a name and a
    /// number.
    /// </summary>
    void TrackChunkCompleted(ExtraData? extraData = null);
    void TrackChunkFailed(ExtraData? extraData = null);

    /// <summary>
    /// Equivalent to passing the number as text to the overload below.
    /// </summary>
    void TrackTutorialStep(string tutorialName, int step);
    void TrackTutorialStep(string tutorialName, string stepName);
    void TrackTutorialCompleted();

    void TrackItem(string itemName);
    /// <summary>
    /// ownedItems is a count, while the source is sent as the enum's number by
    /// AnalyticsProviderHalvor, so an undefined enum value would go out unnoticed.
    /// </summary>
    void TrackItem(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData);
    void TrackItemLoss(string itemName);
    void TrackItemLoss(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData);
    void TrackItemMerge(string itemName, int fromRarity, int toRarity, ExtraData? extraData);
    void TrackItemEquip(string itemName, int rarity, ExtraData? extraData);
    void TrackItemUnequip(string itemName, int rarity, ExtraData? extraData);

    void TrackSoftIncome(int amount, int total);
    /// <summary>
    /// The texts come first in this overload, the numbers first in TrackLivesIncome. Amount
    /// precedes total in both, and as both are int, the compiler does not notice if they are
    /// swapped.
    /// </summary>
    void TrackSoftIncome(string place, string currencyName, int amount, int total);
    void TrackSoftOutcome(int amount, int total);
    void TrackSoftOutcome(string place, string currencyName, int amount, int total);
    void TrackHardIncome(int amount, int total);
    void TrackHardIncome(string place, string currencyName, int amount, int total);
    void TrackHardOutcome(int amount, int total);
    void TrackHardOutcome(string place, string currencyName, int amount, int total);
    void TrackLivesIncome(int amount, int total, string place);
    /// <summary>
    /// May produce two events: AnalyticsProviderHalvor adds a loss event when total minus amount is
    /// below 1.
    /// </summary>
    void TrackLivesOutcome(int amount, int total, string place);

    void TrackBattlePassStarted(string battlePassName, int battlePassNumber);
    void TrackBattlePassUnlocked(string battlePassName);
    /// <summary>
    /// receivedFrom and battlePassName are both strings and easily swapped; the source comes first.
    /// The time is in minutes since the start, as the parameter name says.
    /// </summary>
    void TrackBattlePassProgress(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin);
    void TrackBattlePassRewardTaken(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin);
    void TrackBattlePassUpgrade(string newBattlePassName, int stepNumber, int timeFromStartMin);
    void TrackBattlePassScrolled(string battlePassName, int stepNumber, int timeFromStartMin);
    void TrackBattlePassFirstShow(string battlePassName, int stepNumber, int timeFromStartMin);
    void TrackBattlePassClick(string battlePassName, int stepNumber, int timeFromStartMin);
    void TrackBattlePassFinished(string battlePassName, int stepCount, int timeFromStartMin);
    void TrackBattlePassFailed(string battlePassName, int stepNumber);

    void TrackApplicationLoaded();
    void TrackScreen(string screen);
    void TrackClick(string screen, string element);

    void TrackRewardedOffer(string place);
    void TrackPurchase(object product, string placement = "");
    /// <summary>
    /// The names are sent together in one event, not as one event for each offer.
    /// </summary>
    void TrackOfferList(IEnumerable<string> offerNameList);
    void TrackOfferAvailable(string offerName, int remainingTime);
    void TrackOfferUnavailable(string offerName);
    void TrackOfferShown(string offerName, string place, int remainingTime);
    void TrackOfferClosed(string offerName, string place, int remainingTime);
    void TrackOfferPurchaseAttempt(string offerName, string place, int remainingTime);
    void TrackOfferPurchaseSuccess(string offerName, string place, int remainingTime);
    void TrackOfferPurchaseFailed(string offerName, string place, int remainingTime);

    /// <summary>
    /// Takes no user id, unlike TrackCloudAuth. A null or empty error is left out of the data by
    /// AnalyticsProviderHalvor.
    /// </summary>
    void TrackPlatformAuth(CloudPlatformType platformType, string? error);
    /// <summary>
    /// The user id is a required argument even here, where IAnalyticsManager has a UserId property.
    /// </summary>
    void TrackCloudAuth(CloudPlatformType platformType, string userId, string? error);
    void TrackMigrationToLocalStorageStarted(ExtraData? extraData);
    void TrackMigrationToLocalStorageCompleted();
    void TrackMigrationToLocalStorageFailed(string? error);

    void TrackInGameEventAvailable(string inGameEventName);
    void TrackInGameEventScreenOpen(string inGameEventName, string screenName);
    void TrackInGameEventStarted(string inGameEventName);

    /// <summary>
    /// progressState may be null, and AnalyticsProviderHalvor copies it before adding keys, so a
    /// caller can go on using its dictionary.
    /// </summary>
    void TrackInGameEventMilestone(
        string inGameEventName, int inGameEventSpendTime, string milestoneName, ExtraData? progressState);

    /// <summary>
    /// A null or empty completionType is left out of the data. The keys event_name, event_time and
    /// completion_type take precedence over equal keys in progressState.
    /// </summary>
    void TrackInGameEventResult(
        string inGameEventName, int inGameEventDurationTime, string milestoneName, string? completionType,
        ExtraData? progressState);
}
