/*
 * Packs a popup's type, header and body into one compact JSON string and passes it to the
 * analytics manager, with the event type as a separate last argument.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Common;

/// <summary>Popup events. Screen and click events are in <see cref="Features.IUiAnalytics"/>.</summary>
public interface IUiAnalytics
{
    void TrackPopupInfo(string? type, string? header, string? body, string eventType);
}

public sealed class UiAnalytics(IAnalyticsManager analyticsManager) : IUiAnalytics
{
    public void TrackPopupInfo(string? type, string? header, string? body, string eventType)
    {
        // A null argument still adds its key to the object.
        var popup = new JObject { ["type"] = type, ["header"] = header, ["body"] = body };
        analyticsManager.TrackEvent("popup_info", 0, 0, popup.ToCompactJson(), eventType);
    }
}
