using ExtraData = System.Collections.Generic.Dictionary<string, object?>;

namespace Skirmish.Publisher.Kit;

public static partial class Halvor
{
    public static void trackEvent(
        string eventName, long eventParam1 = 0, long eventParam2 = 0, string eventExtra1 = "", string eventExtra2 = "") =>
        Track(nameof(trackEvent), new { eventName, eventParam1, eventParam2, eventExtra1, eventExtra2 });

    public static void trackTagEvent(
        string eventName, string tag, long eventParam1, long eventParam2 = 0, string eventExtra1 = "", string eventExtra2 = "") =>
        Track(nameof(trackTagEvent), new { eventName, tag, eventParam1, eventParam2, eventExtra1, eventExtra2 });

    public static void trackLevelStarted(long level, string tag = "", string extra1 = "") =>
        TrackLevel(nameof(trackLevelStarted), level, tag, extra1);

    public static void trackLevelCompleted(long level, string tag = "", string extra1 = "") =>
        TrackLevel(nameof(trackLevelCompleted), level, tag, extra1);

    public static void trackLevelFailed(long level, string tag = "", string extra1 = "") =>
        TrackLevel(nameof(trackLevelFailed), level, tag, extra1);

    public static void trackLevelExtraStarted(string tag, long number, string extra1 = "") =>
        TrackLevelExtra(nameof(trackLevelExtraStarted), tag, number, extra1);

    public static void trackLevelExtraCompleted(string tag, long number, string extra1 = "") =>
        TrackLevelExtra(nameof(trackLevelExtraCompleted), tag, number, extra1);

    public static void trackLevelExtraFailed(string tag, long number, string extra1 = "") =>
        TrackLevelExtra(nameof(trackLevelExtraFailed), tag, number, extra1);

    public static void trackChunkStarted(string name, long sequenceNumber, ExtraData? customData) =>
        Track(nameof(trackChunkStarted), new { name, sequenceNumber, customData });

    public static void trackChunkCompleted(ExtraData? customData) => Track(nameof(trackChunkCompleted), new { customData });
    public static void trackChunkFailed(ExtraData? customData) => Track(nameof(trackChunkFailed), new { customData });

    public static void trackTutorialStep(string tutorialName, string stepName) =>
        Track(nameof(trackTutorialStep), new { tutorialName, stepName });

    public static void trackTutorialCompleted() => Track(nameof(trackTutorialCompleted));

    public static void trackItem(string item) => Track(nameof(trackItem), new { item });

    public static void trackItemLoss(string item, long ownedItems, SourceType sourceId) =>
        Track(nameof(trackItemLoss), new { item, ownedItems, sourceId });

    public static void trackSoftIncome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackSoftIncome), new { amount, total, place, extra });

    public static void trackSoftOutcome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackSoftOutcome), new { amount, total, place, extra });

    public static void trackHardIncome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackHardIncome), new { amount, total, place, extra });

    public static void trackHardOutcome(long amount, long total, string place = "", string extra = "") =>
        Track(nameof(trackHardOutcome), new { amount, total, place, extra });

    public static void trackApplicationLoaded() => Track(nameof(trackApplicationLoaded));
    public static void trackScreen(string screen) => Track(nameof(trackScreen), new { screen });
    public static void trackClick(string screen, string element) => Track(nameof(trackClick), new { screen, element });

    public static void trackRewardedOffer(string place, string extra = "") =>
        Track(nameof(trackRewardedOffer), new { place, extra });

    public static void trackPurchase(object product, string placement) =>
        Track(nameof(trackPurchase), new { product, placement });

    private static void TrackLevel(string call, long level, string tag, string extra1) =>
        Track(call, new { tag, level, score = 0, extra1, number = 0, extra2 = "" });

    private static void TrackLevelExtra(string call, string tag, long number, string extra1) =>
        Track(call, new { tag, score = 0, number, extra1, extra2 = "" });

    private static void Track(string call, object? values = null) => HvManager.Instance.Track(call, values);
}
