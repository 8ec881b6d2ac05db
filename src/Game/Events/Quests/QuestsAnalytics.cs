/*
 * Turns the events of a quests list into analytics calls of one common shape. Each public method
 * picks an event name and fills the slots for points, chest position and id, using 0 or an empty
 * text where a slot does not apply. Track then adds a JSON payload that identifies the cycle and
 * the set of quests.
 */
using Newtonsoft.Json;
using Skirmish.Publisher.Analytics;

namespace Skirmish.Events.Quests;

public interface IQuestsAnalytics
{
    void QuestAvailable(string questId, int cycleNumber, int points);
    void QuestComplete(string questId, int cycleNumber, int points);
    void QuestTakeRewards(string questId, int cycleNumber, int points);

    /// <param name="chestPosition">Counted from 1.</param>
    void ProgressChestAvailable(string chestId, int cycleNumber, int currentPoints, int chestPosition);

    void ProgressChestClaimed(string chestId, int cycleNumber, int chestPosition);
    void AllQuestsCompleted(int currentPoints, int cycleNumber);
}

public sealed class QuestsAnalytics(QuestsConfig config, IAnalyticsManager analyticsManager) : IQuestsAnalytics
{
    public void QuestAvailable(string questId, int cycleNumber, int points) =>
        Track("quest_available", points, 0, questId, cycleNumber);

    public void QuestComplete(string questId, int cycleNumber, int points) =>
        Track("quest_completed", points, 0, questId, cycleNumber);

    public void QuestTakeRewards(string questId, int cycleNumber, int points) =>
        Track("quest_reward_taken", points, 0, questId, cycleNumber);

    /// <summary>
    /// The points slot carries the list's current total here, not the value of a single quest.
    /// </summary>
    public void ProgressChestAvailable(string chestId, int cycleNumber, int currentPoints, int chestPosition) =>
        Track("quest_chest", currentPoints, chestPosition, chestId, cycleNumber);

    public void ProgressChestClaimed(string chestId, int cycleNumber, int chestPosition) =>
        Track("quest_chest_claimed", 0, chestPosition, chestId, cycleNumber);

    public void AllQuestsCompleted(int currentPoints, int cycleNumber) =>
        Track("all_quests_completed", currentPoints, 0, "", cycleNumber);

    /// <summary>
    /// Callers pass the cycle number as counted from 0, and both values are shifted to count from
    /// 1. For a list "daily" with three sets, cycle 4 gives the type "daily_5" and the list
    /// "daily_2". The property names become the JSON keys, so renaming them changes the payload.
    /// </summary>
    private void Track(string eventName, int points, int chestPosition, string id, int cycleNumber) =>
        analyticsManager.TrackEvent(eventName, points, chestPosition, id, JsonConvert.SerializeObject(new
        {
            type = $"{config.Id}_{cycleNumber + 1}",
            list = $"{config.Id}_{cycleNumber % config.Quests.Length + 1}",
        }));
}
