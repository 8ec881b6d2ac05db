/*
 * Passes shop, click and screen events on to the analytics manager and keeps no state of its own.
 */
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Features;

/// <summary>Screen and click events. Popup events are in <see cref="Common.IUiAnalytics"/>.</summary>
public interface IUiAnalytics
{
    void TrackShop(string placement, bool isForceOpen);
    void TrackClick(string screenName, string uiElementName);
    void TrackScreen(string screenName);
}

public sealed class UiAnalytics(IAnalyticsManager analyticsManager) : IUiAnalytics
{
    /// <summary>
    /// Sent as a general event: the number is 1 for a forced opening and 0 otherwise, and the
    /// placement goes in as text.
    /// </summary>
    public void TrackShop(string placement, bool isForceOpen) =>
        analyticsManager.TrackEvent("shop", isForceOpen ? 1 : 0, 0, placement, "");

    public void TrackClick(string screenName, string uiElementName) => analyticsManager.TrackClick(screenName, uiElementName);

    public void TrackScreen(string screenName) => analyticsManager.TrackScreen(screenName);
}
