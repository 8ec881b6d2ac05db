/*
 * Reports the life of a progressive offer, with a run number kept per offer id. SendAvailable
 * opens a run, SendStart reports its start, and SendEnd closes it so that the next SendAvailable
 * can open another. The repository flags enforce this order across calls.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Features;

/// <summary>
/// Reports each run of a progressive offer as an in-game event. Availability, start and end are sent once per run.
/// </summary>
public interface IProgressiveOfferAnalytics
{
    void SendAvailable(string id);
    void SendStart(string id);
    void SendOpenLayout(string id, string layoutName);
    void SendMilestone(string id, int offerIndex);
    void SendEnd(string id, int boughtOffersCount, bool isFullBought);
}

public sealed class ProgressiveOfferAnalytics(
    IAnalyticsManager analyticsManager, IProgressiveOffersAnalyticsRepository repository) : IProgressiveOfferAnalytics
{
    public void SendAvailable(string id)
    {
        if (repository.IsAvailableSent(id)) return;
        // Must come before Describe, which reads the count: on the first run it goes from 0 to 1
        // and the event is named id_1.
        repository.IncrementStartedCount(id);
        Send(InGameEventNames.Available, Describe(id));
        repository.SetIsAvailableSent(id, true);
        // Cleared here rather than in SendEnd, so a late SendStart after a started run has ended
        // sends nothing.
        repository.SetIsStartedSent(id, false);
    }

    public void SendStart(string id)
    {
        if (repository.IsStartedSent(id)) return;
        Send(InGameEventNames.Started, Describe(id));
        repository.SetIsStartedSent(id, true);
    }

    public void SendOpenLayout(string id, string layoutName) => Send(InGameEventNames.ScreenOpen, Describe(id), layoutName);

    /// <summary>
    /// The index counts from 0 but is reported from 1, so index 0 gives offer_1.
    /// </summary>
    public void SendMilestone(string id, int offerIndex) =>
        Send(InGameEventNames.Milestone, Describe(id), $"offer_{offerIndex + 1}");

    public void SendEnd(string id, int boughtOffersCount, bool isFullBought)
    {
        // Without an open run there is nothing to end, which also makes a second call harmless.
        if (!repository.IsAvailableSent(id)) return;
        var json = Describe(id);
        json["offers_taken"] = boughtOffersCount;
        json["completion_type"] = isFullBought ? "all_offers_taken" : "timer";
        Send(InGameEventNames.Result, json);
        repository.SetIsAvailableSent(id, false);
    }

    private JObject Describe(string id) =>
        new() { ["event_name"] = $"{id}_{repository.StartedCount(id)}", ["event_type"] = "progressive_offer" };

    private void Send(string eventName, JObject json, string detail = "") =>
        analyticsManager.TrackEvent(eventName, 0, 0, json.ToCompactJson(), detail);
}
