/*
 * Connects streams supplied by the container to the two reporting services. Nothing is reported
 * until Initialize subscribes, and both subscriptions go into the shared disposables collection,
 * whose owner decides when reporting ends.
 */
using Skirmish.Framework.Meta;
using Skirmish.Framework.Startup;

namespace Skirmish.AdsAnalytics.Common;

/// <summary>Reports the rewarded-offer and popup streams that screens register in the container.</summary>
public sealed class CommonAnalyticsInitializable(
    ICollection<IDisposable> disposables,
    IAdvertisingAnalytics analytics,
    IUiAnalytics uiAnalytics,
    IEnumerable<IObservable<RewardedOfferData>> observables,
    IEnumerable<IObservable<PopupInfoAnalyticsData>> popupInfoObservable) : IInitializable
{
    // Keyed by class name, because this folder cannot reference screens.
    private static readonly Dictionary<string, string> eventTypesMap = new()
    {
        ["ArenaLayout"] = "arena",
        ["ArenaRewardInfoLayout"] = "arena",
        ["ArenaMemberProfile"] = "arena",
        ["ChallengeListLayout"] = "arena",
        ["AutoBattlerPreviewLayout"] = "auto_battler",
        ["IdleIncomeLayout"] = "auto_battler",
    };

    public void Initialize()
    {
        disposables.Add(new RewardedOfferObservable(observables).Subscribe(analytics.TrackRewardedOffer));
        // Merge turns the popup streams into one, so a single subscription covers them all.
        disposables.Add(popupInfoObservable.Merge().Subscribe(popup =>
            uiAnalytics.TrackPopupInfo(popup.Type, popup.Header, popup.Body, GetEventTypeForLayout(popup.LayoutType))));
    }

    /// <summary>
    /// Matches the exact class name without its namespace: ArenaLayout gives "arena". A null type
    /// or an unlisted name gives "none", so renaming a listed class without updating the map
    /// changes its reports silently.
    /// </summary>
    private static string GetEventTypeForLayout(Type? layoutType) =>
        eventTypesMap.GetValueOrDefault(layoutType?.Name ?? "", "none");
}
