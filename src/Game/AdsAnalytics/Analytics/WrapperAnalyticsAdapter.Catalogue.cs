/*
 * Exposes further SDK events through one-line methods that use the analyticsManager captured by
 * the primary constructor in the class's other part. These methods are not members of
 * IAnalyticsAdapter, so a caller needs the concrete class and AnalyticsService does not log them.
 * No state is kept between calls: matching a start with its completion or failure, and supplying
 * totals, is up to the caller. Many neighbouring parameters share a type, so swapped arguments
 * still compile.
 */
using Skirmish.Data.Purchase;
using Skirmish.Publisher.Analytics;
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.AdsAnalytics.Analytics;

// The remaining events that the publisher SDK can record, forwarded unchanged.
public sealed partial class WrapperAnalyticsAdapter
{
    /// <summary>
    /// Chosen when two strings follow the event name; the overloads with numbers or a dictionary
    /// are told apart by argument type alone.
    /// </summary>
    public void TrackEvent(string eventName, string eventParam, string eventParam2) =>
        analyticsManager.TrackEvent(eventName, eventParam, eventParam2);

    /// <summary>
    /// The dictionary overload in the other part ends in this same SDK call, with an empty name and
    /// two zeros. Here the string comes before the numbers, while the overload with eventParam1 to
    /// eventParam4 puts the numbers first.
    /// </summary>
    public void TrackEvent(string eventName, string name, int metric, int metric2, ExtraData? extraData) =>
        analyticsManager.TrackEvent(eventName, name, metric, metric2, extraData);

    /// <summary>
    /// extraData has no default value in this group, so a caller without any must pass null, and
    /// the SDK then receives null.
    /// </summary>
    public void TrackLevelStarted(int level, string levelName, ExtraData? extraData) =>
        analyticsManager.TrackLevelStarted(level, levelName, extraData);

    public void TrackLevelCompleted(int level, string levelName, ExtraData? extraData) =>
        analyticsManager.TrackLevelCompleted(level, levelName, extraData);

    public void TrackLevelFailed(int level, string levelName, ExtraData? extraData) =>
        analyticsManager.TrackLevelFailed(level, levelName, extraData);

    /// <summary>
    /// Extra levels are identified by a type and a sequence number, where the plain level events
    /// take a single level number.
    /// </summary>
    public void TrackLevelExtraStarted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        analyticsManager.TrackLevelExtraStarted(levelType, sequenceNumber, levelName, extraData);

    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        analyticsManager.TrackLevelExtraCompleted(levelType, sequenceNumber, levelName, extraData);

    public void TrackLevelExtraFailed(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) =>
        analyticsManager.TrackLevelExtraFailed(levelType, sequenceNumber, levelName, extraData);

    /// <summary>
    /// The chunk's name and number are given only at the start. This class does not remember them
    /// for the two calls below.
    /// </summary>
    public void TrackChunkStarted(string chunkName, int sequenceNumber, ExtraData? extraData) =>
        analyticsManager.TrackChunkStarted(chunkName, sequenceNumber, extraData);

    /// <summary>
    /// Takes no chunk name, so the caller must have reported the right chunk as started beforehand.
    /// </summary>
    public void TrackChunkCompleted(ExtraData? extraData) => analyticsManager.TrackChunkCompleted(extraData);

    public void TrackChunkFailed(ExtraData? extraData) => analyticsManager.TrackChunkFailed(extraData);

    /// <summary>
    /// The type of the second argument picks the overload: 3 reports a step number, "3" a step
    /// name.
    /// </summary>
    public void TrackTutorialStep(string tutorialName, int step) => analyticsManager.TrackTutorialStep(tutorialName, step);

    public void TrackTutorialStep(string tutorialName, string stepName) =>
        analyticsManager.TrackTutorialStep(tutorialName, stepName);

    /// <summary>
    /// Unlike the step events, this one does not say which tutorial was completed.
    /// </summary>
    public void TrackTutorialCompleted() => analyticsManager.TrackTutorialCompleted();

    public void TrackItem(string itemName) => analyticsManager.TrackItem(itemName);

    /// <summary>
    /// ownedItems is passed as given; nothing here counts items or compares the number with earlier
    /// calls.
    /// </summary>
    public void TrackItem(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        analyticsManager.TrackItem(itemName, gameItemSourceType, ownedItems, extraData);

    public void TrackItemLoss(string itemName) => analyticsManager.TrackItemLoss(itemName);

    public void TrackItemLoss(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) =>
        analyticsManager.TrackItemLoss(itemName, gameItemSourceType, ownedItems, extraData);

    /// <summary>
    /// Both rarities are plain ints, old one first: a merge from 2 to 3 is passed as 2, 3. The
    /// order is not checked.
    /// </summary>
    public void TrackItemMerge(string itemName, int fromRarity, int toRarity, ExtraData? extraData) =>
        analyticsManager.TrackItemMerge(itemName, fromRarity, toRarity, extraData);

    public void TrackItemEquip(string itemName, int rarity, ExtraData? extraData) =>
        analyticsManager.TrackItemEquip(itemName, rarity, extraData);

    public void TrackItemUnequip(string itemName, int rarity, ExtraData? extraData) =>
        analyticsManager.TrackItemUnequip(itemName, rarity, extraData);

    /// <summary>
    /// The method name carries the direction and the sign of the amount is not checked.
    /// CurrencyAnalytics calls the SDK directly and passes sizes without a sign, so a change of -50
    /// goes out there as an outcome of 50.
    /// </summary>
    public void TrackSoftIncome(int amount, int total) => analyticsManager.TrackSoftIncome(amount, total);

    /// <summary>
    /// The place comes before the currency name, and both are strings.
    /// </summary>
    public void TrackSoftIncome(string place, string currencyName, int amount, int total) =>
        analyticsManager.TrackSoftIncome(place, currencyName, amount, total);

    public void TrackSoftOutcome(int amount, int total) => analyticsManager.TrackSoftOutcome(amount, total);

    public void TrackSoftOutcome(string place, string currencyName, int amount, int total) =>
        analyticsManager.TrackSoftOutcome(place, currencyName, amount, total);

    public void TrackHardIncome(int amount, int total) => analyticsManager.TrackHardIncome(amount, total);

    public void TrackHardIncome(string place, string currencyName, int amount, int total) =>
        analyticsManager.TrackHardIncome(place, currencyName, amount, total);

    public void TrackHardOutcome(int amount, int total) => analyticsManager.TrackHardOutcome(amount, total);

    public void TrackHardOutcome(string place, string currencyName, int amount, int total) =>
        analyticsManager.TrackHardOutcome(place, currencyName, amount, total);

    /// <summary>
    /// The place comes last here, while the soft and hard currency overloads take it first.
    /// </summary>
    public void TrackLivesIncome(int amount, int total, string place) => analyticsManager.TrackLivesIncome(amount, total, place);

    public void TrackLivesOutcome(int amount, int total, string place) =>
        analyticsManager.TrackLivesOutcome(amount, total, place);

    /// <summary>
    /// Only this battle pass event carries the pass number; the later ones identify the pass by
    /// name, so the name must stay the same between calls.
    /// </summary>
    public void TrackBattlePassStarted(string battlePassName, int battlePassNumber) =>
        analyticsManager.TrackBattlePassStarted(battlePassName, battlePassNumber);

    public void TrackBattlePassUnlocked(string battlePassName) => analyticsManager.TrackBattlePassUnlocked(battlePassName);

    /// <summary>
    /// Two strings and then two ints: the source precedes the pass name, and the step precedes the
    /// minutes since the start. The caller works out the minutes, as no start time is stored here.
    /// </summary>
    public void TrackBattlePassProgress(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassProgress(receivedFrom, battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassRewardTaken(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassRewardTaken(receivedFrom, battlePassName, stepNumber, timeFromStartMin);

    /// <summary>
    /// Takes the name of the new pass; the old one is not reported.
    /// </summary>
    public void TrackBattlePassUpgrade(string newBattlePassName, int stepNumber, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassUpgrade(newBattlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassScrolled(string battlePassName, int stepNumber, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassScrolled(battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassFirstShow(string battlePassName, int stepNumber, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassFirstShow(battlePassName, stepNumber, timeFromStartMin);

    public void TrackBattlePassClick(string battlePassName, int stepNumber, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassClick(battlePassName, stepNumber, timeFromStartMin);

    /// <summary>
    /// Expects a count of steps where the neighbouring events expect the number of one step.
    /// </summary>
    public void TrackBattlePassFinished(string battlePassName, int stepCount, int timeFromStartMin) =>
        analyticsManager.TrackBattlePassFinished(battlePassName, stepCount, timeFromStartMin);

    /// <summary>
    /// Carries no time since the start, unlike TrackBattlePassFinished.
    /// </summary>
    public void TrackBattlePassFailed(string battlePassName, int stepNumber) =>
        analyticsManager.TrackBattlePassFailed(battlePassName, stepNumber);

    public void TrackApplicationLoaded() => analyticsManager.TrackApplicationLoaded();

    public void TrackClick(string screen, string element) => analyticsManager.TrackClick(screen, element);

    /// <summary>
    /// Takes the store's purchase arguments, whereas the IAnalyticsAdapter method of the same name
    /// takes a BillingProduct. The type of the first argument decides which one runs.
    /// </summary>
    public void TrackPurchase(PurchaseEventArgs purchaseEvent, string placement = "") =>
        analyticsManager.TrackPurchase(purchaseEvent, placement);

    /// <summary>
    /// The sequence is handed over without being enumerated, so a lazy query runs only when the SDK
    /// reads it.
    /// </summary>
    public void TrackOfferList(IEnumerable<string> offerNameList) => analyticsManager.TrackOfferList(offerNameList);

    /// <summary>
    /// remainingTime has no range check, so the -1 that stands for an offer without a limit in the
    /// analytics repository would reach the SDK as it is.
    /// </summary>
    public void TrackOfferAvailable(string offerName, int remainingTime) =>
        analyticsManager.TrackOfferAvailable(offerName, remainingTime);

    public void TrackOfferUnavailable(string offerName) => analyticsManager.TrackOfferUnavailable(offerName);

    /// <summary>
    /// The shown, closed and purchase events add the place after the offer name; the availability
    /// events have no place.
    /// </summary>
    public void TrackOfferShown(string offerName, string place, int remainingTime) =>
        analyticsManager.TrackOfferShown(offerName, place, remainingTime);

    public void TrackOfferClosed(string offerName, string place, int remainingTime) =>
        analyticsManager.TrackOfferClosed(offerName, place, remainingTime);

    public void TrackOfferPurchaseAttempt(string offerName, string place, int remainingTime) =>
        analyticsManager.TrackOfferPurchaseAttempt(offerName, place, remainingTime);

    public void TrackOfferPurchaseSuccess(string offerName, string place, int remainingTime) =>
        analyticsManager.TrackOfferPurchaseSuccess(offerName, place, remainingTime);

    public void TrackOfferPurchaseFailed(string offerName, string place, int remainingTime) =>
        analyticsManager.TrackOfferPurchaseFailed(offerName, place, remainingTime);

    /// <summary>
    /// A null error and an error text take the same path; nothing here branches on the outcome.
    /// </summary>
    public void TrackPlatformAuth(CloudPlatformType platformType, string? error) =>
        analyticsManager.TrackPlatformAuth(platformType, error);

    public void TrackCloudAuth(CloudPlatformType platformType, string userId, string? error) =>
        analyticsManager.TrackCloudAuth(platformType, userId, error);

    public void TrackCloudPlatformLink(CloudPlatformType platformType, string? error) =>
        analyticsManager.TrackCloudPlatformLink(platformType, error);

    public void TrackInGameEventAvailable(string inGameEventName) => analyticsManager.TrackInGameEventAvailable(inGameEventName);

    public void TrackInGameEventScreenOpen(string inGameEventName, string screenName) =>
        analyticsManager.TrackInGameEventScreenOpen(inGameEventName, screenName);

    public void TrackInGameEventStarted(string inGameEventName) => analyticsManager.TrackInGameEventStarted(inGameEventName);

    /// <summary>
    /// The time spent is supplied by the caller, since no event start is recorded here.
    /// progressState may be null.
    /// </summary>
    public void TrackInGameEventMilestone(
        string inGameEventName, int inGameEventSpendTime, string milestoneName, ExtraData? progressState) =>
        analyticsManager.TrackInGameEventMilestone(inGameEventName, inGameEventSpendTime, milestoneName, progressState);

    /// <summary>
    /// completionType and progressState may both be null, but a milestone name is required.
    /// </summary>
    public void TrackInGameEventResult(
        string inGameEventName, int inGameEventDurationTime, string milestoneName, string? completionType,
            ExtraData? progressState) =>
        analyticsManager.TrackInGameEventResult(inGameEventName, inGameEventDurationTime, milestoneName, completionType,
            progressState);
}
