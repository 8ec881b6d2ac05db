/*
 * Reports the life of a supplies event to analytics as JSON. Each call loads the small record kept
 * per event id, which holds the run number, the start time and the last milestone time, and builds
 * the common fields from it with Describe. TrackAvailable, TrackStarted and the milestones also
 * write the record back, so later reports depend on earlier calls. Milestones and results add
 * progress counts taken from the quest grid.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Events.Quests;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Supplies;

public enum FrontLineSuppliesCompletion { Timeout, Complete }

public interface IFrontLineSuppliesAnalyticsWrapper
{
    void TrackAvailable(string eventId);
    void TrackStarted(string eventId);
    void TrackScreenOpen(string eventId, string screenName);
    void TrackQuestCompleted(string eventId, Quest[,] grid, string questId);
    void TrackQuestClaimed(string eventId, Quest[,] grid, string questId);
    void TrackResult(string eventId, FrontLineSuppliesCompletion completion, Quest[,] grid);
}

public sealed class FrontLineSuppliesAnalyticsWrapper(
    IFrontLineSuppliesAnalytics analytics, IFrontLineSuppliesAnalyticsRepository repository, IDatetimeService datetimeService)
    : IFrontLineSuppliesAnalyticsWrapper
{
    private const string EventType = "frontlinesupplying";

    /// <summary>
    /// Read anew on each access, so two uses within one method can differ slightly.
    /// </summary>
    private long Now => datetimeService.Now.ToTimestamp();

    public void TrackAvailable(string eventId)
    {
        var data = repository.LoadData(eventId);
        // The number is raised and saved before the report, so the first run is sent as
        // frontlinesupplying_1 and later reports of that run carry the same name.
        repository.SaveData(eventId, data = data with { LifeTimeNumber = data.LifeTimeNumber + 1 });
        analytics.TrackAvailable(Describe(data).ToString(Formatting.None));
    }

    public void TrackStarted(string eventId)
    {
        // Only the start time is replaced; the run number set by TrackAvailable stays.
        var data = repository.LoadData(eventId) with { StartedTime = Now };
        repository.SaveData(eventId, data);
        analytics.TrackStarted(Describe(data).ToString(Formatting.None));
    }

    public void TrackScreenOpen(string eventId, string screenName) =>
        analytics.TrackScreenOpened(screenName, Describe(repository.LoadData(eventId)).ToString(Formatting.None));

    /// <summary>
    /// The quest id ends the milestone name, and the prefix tells chests from plain quests: for id
    /// "a1" it is chest_available_a1 or quest_completed_a1.
    /// </summary>
    public void TrackQuestCompleted(string eventId, Quest[,] grid, string questId) =>
        TrackMilestone(eventId, (IsChest(questId, grid) ? "chest_available_" : "quest_completed_") + questId, grid);

    public void TrackQuestClaimed(string eventId, Quest[,] grid, string questId) =>
        TrackMilestone(eventId, (IsChest(questId, grid) ? "chest_claimed_" : "quest_claimed_") + questId, grid);

    public void TrackResult(string eventId, FrontLineSuppliesCompletion completion, Quest[,] grid)
    {
        var data = repository.LoadData(eventId);
        var json = Describe(data);
        // A new completion value needs its own case here; without one it throws before anything is
        // sent.
        json["completion_type"] = completion switch
        {
            FrontLineSuppliesCompletion.Timeout => "timeout",
            FrontLineSuppliesCompletion.Complete => "complete",
            _ => throw new ArgumentOutOfRangeException(nameof(completion), completion, null),
        };
        AddProgress(json, data, grid);
        // Lists the ids of plain quests whose reward can still be claimed at the end; chests are
        // left out.
        json["quests"] = new JArray(grid.GetQuestCells().Where(quest => quest.CanClaim).Select(quest => quest.Id));
        analytics.TrackResult(json.ToString(Formatting.None));
    }

    private void TrackMilestone(string eventId, string name, Quest[,] grid)
    {
        var data = repository.LoadData(eventId);
        // Measures from the last milestone, else from the start, else from now, which gives 0.
        // With a start at 1000 and no milestone yet, one at 1060 reports 60, and the next at 1100
        // reports 40.
        var since = data.LastMilestoneTime > 0 ? data.LastMilestoneTime : data.StartedTime > 0 ? data.StartedTime : Now;
        var json = Describe(data);
        AddProgress(json, data, grid);
        analytics.TrackMilestone(name, (int)(Now - since), json.ToString(Formatting.None));
        // Saved after the report, so the duration above is taken from the previous milestone and
        // not from this one.
        repository.SaveData(eventId, data with { LastMilestoneTime = Now });
    }

    private void AddProgress(JObject json, FrontLineSuppliesAnalyticsData data, Quest[,] grid)
    {
        // Plain quests and chests are counted separately. A quest counts by IsCompleted, whereas a
        // chest counts as available by CanClaim.
        var (quests, chests) = (grid.GetQuestCells(), grid.GetChestCells());
        json["q_completed"] = quests.Count(quest => quest.IsCompleted);
        json["q_claimed"] = quests.Count(quest => quest.IsRewardClaimed);
        json["c_available"] = chests.Count(chest => chest.CanClaim);
        json["c_claimed"] = chests.Count(chest => chest.IsRewardClaimed);
        json["active_time"] = Now - data.StartedTime;
    }

    /// <summary>
    /// Builds a new object each time, so callers can add their own fields without affecting other
    /// reports.
    /// </summary>
    private static JObject Describe(FrontLineSuppliesAnalyticsData data) =>
        new() { ["event_name"] = $"{EventType}_{data.LifeTimeNumber}", ["event_type"] = EventType };

    /// <summary>
    /// Takes the first grid cell with this id and checks whether it is among the chest cells.
    /// </summary>
    private static bool IsChest(string questId, Quest[,] grid) =>
        grid.GetChestCells().Contains(grid.ToRowArray().FirstOrDefault(quest => quest.Id == questId));
}
