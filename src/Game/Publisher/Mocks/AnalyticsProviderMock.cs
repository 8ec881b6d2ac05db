/*
 * Implements each tracking call with an empty body, so the game can report levels, items,
 * currencies, battle passes, offers and in-game events while nothing is sent, stored or checked.
 * The methods share no state, so their order does not matter, and null arguments do no harm
 * because no argument is read. The overloads differ in the number, types and order of their
 * arguments, which is what a caller has to watch.
 */
using Skirmish.Publisher.Analytics;
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Mocks;

/// <summary>Ignores all events.</summary>
public sealed class AnalyticsProviderMock : IAnalyticsProvider
{
    public void TrackCloudPlatformLink(CloudPlatformType platformType, string? userId, string? error) { }
    public void TrackCloudShowProgressSelection(string reason, string? userId) { }
    public void TrackCloudSelectProgress(CloudResult result, string? userId, string? error) { }
    public void TrackCloudStorageReadError(string? userId, string? error) { }
    public void TrackCloudStorageWriteError(string? userId, string? error) { }
    /// <summary>
    /// The argument types pick the overload: one or two strings after the event name come here, two
    /// integers lead to the next two, and a string followed by two integers leads to the one with
    /// extra data.
    /// </summary>
    public void TrackEvent(string eventName, string eventParam, string eventParam2 = "") { }
    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam) { }
    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4) { }
    public void TrackEvent(string eventName, string name, int metric, int metric2, ExtraData? extraData) { }
    public void TrackTagEvent(
        string eventName, string tag, int eventParam1, int eventParam2, string eventParam3, string eventParam4)
    { }
    /// <summary>
    /// The default name lets a call with the level alone, such as TrackLevelStarted(5), come here.
    /// Passing a third argument, even null, picks the overload with extra data.
    /// </summary>
    public void TrackLevelStarted(int level, string levelName = "") { }
    public void TrackLevelStarted(int level, string levelName, ExtraData? extraData) { }
    public void TrackLevelCompleted(int level, string levelName = "") { }
    public void TrackLevelCompleted(int level, string levelName, ExtraData? extraData) { }
    public void TrackLevelFailed(int level, string levelName = "") { }
    public void TrackLevelFailed(int level, string levelName, ExtraData? extraData) { }
    /// <summary>
    /// Unlike for normal levels, the short form takes no level name. A caller that has a name must
    /// use the long form and pass all four arguments, with null where there is no extra data.
    /// </summary>
    public void TrackLevelExtraStarted(string levelType, int sequenceNumber) { }
    public void TrackLevelExtraStarted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) { }
    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber) { }
    public void TrackLevelExtraCompleted(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) { }
    public void TrackLevelExtraFailed(string levelType, int sequenceNumber) { }
    public void TrackLevelExtraFailed(string levelType, int sequenceNumber, string levelName, ExtraData? extraData) { }
    /// <summary>
    /// Only the start carries the chunk's name and number. The two calls that end a chunk take
    /// nothing but optional extra data.
    /// </summary>
    public void TrackChunkStarted(string chunkName, int sequenceNumber, ExtraData? extraData = null) { }
    public void TrackChunkCompleted(ExtraData? extraData = null) { }
    public void TrackChunkFailed(ExtraData? extraData = null) { }
    /// <summary>
    /// The type of the second argument decides whether a step is given by number or by name.
    /// </summary>
    public void TrackTutorialStep(string tutorialName, int step) { }
    public void TrackTutorialStep(string tutorialName, string stepName) { }
    public void TrackTutorialCompleted() { }
    public void TrackItem(string itemName) { }
    public void TrackItem(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) { }
    public void TrackItemLoss(string itemName) { }
    public void TrackItemLoss(string itemName, GameItemSourceType gameItemSourceType, int ownedItems, ExtraData? extraData) { }
    /// <summary>
    /// The two rarities are neighbouring integers, the old one first, so swapping them still
    /// compiles.
    /// </summary>
    public void TrackItemMerge(string itemName, int fromRarity, int toRarity, ExtraData? extraData) { }
    public void TrackItemEquip(string itemName, int rarity, ExtraData? extraData) { }
    public void TrackItemUnequip(string itemName, int rarity, ExtraData? extraData) { }
    /// <summary>
    /// The short forms of the currency methods take only the amount and the total. In the long
    /// forms the place and the currency's name come first, which moves the numbers to third and
    /// fourth position.
    /// </summary>
    public void TrackSoftIncome(int amount, int total) { }
    public void TrackSoftIncome(string place, string currencyName, int amount, int total) { }
    public void TrackSoftOutcome(int amount, int total) { }
    public void TrackSoftOutcome(string place, string currencyName, int amount, int total) { }
    public void TrackHardIncome(int amount, int total) { }
    public void TrackHardIncome(string place, string currencyName, int amount, int total) { }
    public void TrackHardOutcome(int amount, int total) { }
    public void TrackHardOutcome(string place, string currencyName, int amount, int total) { }
    /// <summary>
    /// The place comes last here, after the numbers, unlike in the currency methods above.
    /// </summary>
    public void TrackLivesIncome(int amount, int total, string place) { }
    public void TrackLivesOutcome(int amount, int total, string place) { }
    public void TrackBattlePassStarted(string battlePassName, int battlePassNumber) { }
    public void TrackBattlePassUnlocked(string battlePassName) { }
    /// <summary>
    /// The step comes before the minutes since the start. Both are integers, so the compiler does
    /// not notice a swap.
    /// </summary>
    public void TrackBattlePassProgress(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) { }
    public void TrackBattlePassRewardTaken(string receivedFrom, string battlePassName, int stepNumber, int timeFromStartMin) { }
    public void TrackBattlePassUpgrade(string newBattlePassName, int stepNumber, int timeFromStartMin) { }
    public void TrackBattlePassScrolled(string battlePassName, int stepNumber, int timeFromStartMin) { }
    public void TrackBattlePassFirstShow(string battlePassName, int stepNumber, int timeFromStartMin) { }
    public void TrackBattlePassClick(string battlePassName, int stepNumber, int timeFromStartMin) { }
    public void TrackBattlePassFinished(string battlePassName, int stepCount, int timeFromStartMin) { }
    public void TrackBattlePassFailed(string battlePassName, int stepNumber) { }
    public void TrackApplicationLoaded() { }
    public void TrackScreen(string screen) { }
    public void TrackClick(string screen, string element) { }
    public void TrackRewardedOffer(string place) { }
    /// <summary>
    /// The product is a plain object, so this signature depends on no store's product type.
    /// </summary>
    public void TrackPurchase(object product, string placement = "") { }
    /// <summary>
    /// The sequence is not enumerated, so a lazy query passed here never runs.
    /// </summary>
    public void TrackOfferList(IEnumerable<string> offerNameList) { }
    public void TrackOfferAvailable(string offerName, int remainingTime) { }
    public void TrackOfferUnavailable(string offerName) { }
    public void TrackOfferShown(string offerName, string place, int remainingTime) { }
    public void TrackOfferClosed(string offerName, string place, int remainingTime) { }
    public void TrackOfferPurchaseAttempt(string offerName, string place, int remainingTime) { }
    public void TrackOfferPurchaseSuccess(string offerName, string place, int remainingTime) { }
    public void TrackOfferPurchaseFailed(string offerName, string place, int remainingTime) { }
    public void TrackPlatformAuth(CloudPlatformType platformType, string? error) { }
    /// <summary>
    /// The user id must not be null here, while the cloud methods at the top of the class allow
    /// null.
    /// </summary>
    public void TrackCloudAuth(CloudPlatformType platformType, string userId, string? error) { }
    public void TrackMigrationToLocalStorageStarted(ExtraData? extraData) { }
    public void TrackMigrationToLocalStorageCompleted() { }
    public void TrackMigrationToLocalStorageFailed(string? error) { }
    public void TrackInGameEventAvailable(string inGameEventName) { }
    public void TrackInGameEventScreenOpen(string inGameEventName, string screenName) { }
    public void TrackInGameEventStarted(string inGameEventName) { }
    /// <summary>
    /// The dictionary is neither read nor kept, so the caller may go on changing it after the call.
    /// </summary>
    public void TrackInGameEventMilestone(
        string inGameEventName, int inGameEventSpendTime, string milestoneName, ExtraData? progressState)
    { }
    public void TrackInGameEventResult(
        string inGameEventName, int inGameEventDurationTime, string milestoneName, string? completionType, ExtraData? progressState)
    { }
}
