/*
 * Turns the game's analytics calls into named records for HvManager. Short overloads pass defaults
 * to wider ones, general events meet in TrackEvent and level events in TrackLevel, and every path
 * ends in Track. HvManager.Track then drops the record or appends it to the log as a JSON line,
 * depending on the tracking setting, the player's consent and the user folder. There is no queue:
 * the line is written before the call returns.
 */
using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Kit;

// Each call fills in the values that its overload lacks, so that all events of a kind have the same members.
public static partial class Halvor
{
    /// <summary>
    /// The two zeros select the overload with two numbers. For example, trackEvent("shop", "gems")
    /// is recorded with param1 = 0, param2 = 0, extra1 = "gems" and extra2 = "".
    /// </summary>
    public static void trackEvent(string eventName, string eventExtra1 = "", string eventExtra2 = "") =>
        trackEvent(eventName, 0, 0, eventExtra1, eventExtra2);

    /// <summary>
    /// With four arguments, the type of the third decides the overload: a string lands here, a
    /// number in the next one.
    /// </summary>
    public static void trackEvent(string eventName, long eventParam1, string eventExtra1, string eventExtra2) =>
        trackEvent(eventName, eventParam1, 0, eventExtra1, eventExtra2);

    public static void trackEvent(
        string eventName, long eventParam1, long eventParam2, string eventExtra1, string eventExtra2 = "") =>
        TrackEvent(eventName, "", eventParam1, eventParam2, eventExtra1, eventExtra2);

    /// <summary>
    /// The only public way to record an event with a tag; the trackEvent overloads leave it empty.
    /// </summary>
    public static void trackTagEvent(
        string eventName, string tag, long eventParam1, long eventParam2, string eventExtra1, string eventExtra2) =>
        TrackEvent(eventName, tag, eventParam1, eventParam2, eventExtra1, eventExtra2);

    public static void trackLevelStarted(long level) => trackLevelStarted("", level);

    /// <summary>
    /// The method's own name is recorded as the call, so renaming the method changes the logged
    /// data. trackLevelStarted(3) arrives here with tag "" and is logged with level 3 and score 0.
    /// </summary>
    public static void trackLevelStarted(string tag, long level, long score = 0, string extra1 = "") =>
        TrackLevel(nameof(trackLevelStarted), tag, level, score, extra1);

    public static void trackLevelCompleted(long level, long score = 0) => trackLevelCompleted("", level, score);

    public static void trackLevelCompleted(string tag, long level, long score, string extra1 = "") =>
        TrackLevel(nameof(trackLevelCompleted), tag, level, score, extra1);

    public static void trackLevelFailed(long level, long score = 0) => trackLevelFailed("", level, score);

    public static void trackLevelFailed(string tag, long level, long score, string extra1 = "") =>
        TrackLevel(nameof(trackLevelFailed), tag, level, score, extra1);

    /// <summary>
    /// Bypasses TrackLevel because these events have a number and a second extra text but no level.
    /// A start has no score either, unlike the two outcomes below.
    /// </summary>
    public static void trackLevelExtraStarted(string tag, long number, string extra1, string extra2) =>
        Track(nameof(trackLevelExtraStarted), new { tag, number, extra1, extra2 });

    public static void trackLevelExtraCompleted(string tag, long score, long number, string extra1, string extra2) =>
        Track(nameof(trackLevelExtraCompleted), new { tag, score, number, extra1, extra2 });

    public static void trackLevelExtraFailed(string tag, long score, long number, string extra1, string extra2) =>
        Track(nameof(trackLevelExtraFailed), new { tag, score, number, extra1, extra2 });

    /// <summary>
    /// Only the start carries the name and sequence number. Completion and failure record neither,
    /// so a reader of the log must match them to a start by order.
    /// </summary>
    public static void trackChunkStarted(string name, long sequenceNumber, ExtraData? customData = null) =>
        Track(nameof(trackChunkStarted), new { name, sequenceNumber, customData, tag = "" });

    public static void trackChunkCompleted(ExtraData? customData = null) =>
        Track(nameof(trackChunkCompleted), new { customData, tag = "" });

    public static void trackChunkFailed(ExtraData? customData = null) =>
        Track(nameof(trackChunkFailed), new { customData, tag = "" });

    /// <summary>
    /// Passes no values, so the record's values member is null.
    /// </summary>
    public static void trackTutorialCompleted() => Track(nameof(trackTutorialCompleted));

    public static void trackTutorialStep(string tutorialName, string stepName) =>
        Track(nameof(trackTutorialStep), new { tutorialName, stepName });

    /// <summary>
    /// Recorded under a literal that differs from the method's name in its capital letter, so
    /// nameof would change the logged call.
    /// </summary>
    public static void trackItem(string item) => Track("TrackItem", new { item });

    public static void trackItemLoss(string item, long ownedItems, SourceType sourceId, ExtraData? customData) =>
        Track(nameof(trackItemLoss), new { item, ownedItems, sourceId, customData });

    public static void trackScreen(string screen) => Track(nameof(trackScreen), new { screen });
    public static void trackClick(string screen, string element) => Track(nameof(trackClick), new { screen, element });

    public static void trackSoftIncome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackSoftIncome), new { amount, total, place, extra });

    public static void trackSoftOutcome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackSoftOutcome), new { amount, total, place, extra });

    public static void trackHardIncome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackHardIncome), new { amount, total, place, extra });

    public static void trackHardOutcome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackHardOutcome), new { amount, total, place, extra });

    public static void trackApplicationLoaded() => Track(nameof(trackApplicationLoaded));

    public static void trackRewardedOffer(string place, string extra) => Track(nameof(trackRewardedOffer), new { place, extra });

    /// <summary>
    /// The product is serialized by its runtime type, outside the error handling in
    /// HvManager.Track, so it must be an object that Json.NET can write.
    /// </summary>
    public static void trackPurchase(object purchasedProduct, string? placement = null) =>
        Track("TrackPurchase", new { purchase = purchasedProduct, placement });

    /// <summary>
    /// The anonymous type's member names become the JSON keys, so renaming a parameter here renames
    /// a logged field. No overload supplies param3, hence the constant 0.
    /// </summary>
    private static void TrackEvent(string eventName, string tag, long param1, long param2, string extra1, string extra2) =>
        Track(nameof(TrackEvent), new { eventName, tag, param1, param2, param3 = 0, extra1, extra2 });

    /// <summary>
    /// The caller passes its own name as the call, which keeps started, completed and failed apart
    /// although their members are the same.
    /// </summary>
    private static void TrackLevel(string call, string tag, long level, long score, string extra1) =>
        Track(call, new { tag, level, score, extra1, number = 0, extra2 = "" });

    private static void Track(string call, object? values = null) => HvManager.Instance.Track(call, values);
}
