using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Events.Passes.Repositories;

/// <param name="Points">Collected towards the next level.</param>
public sealed record BattlePassProgress(
    [property: JsonProperty("level")] int Level = 0,
    [property: JsonProperty("points"), JsonConverter(typeof(SavedNumberConverter), 0L, SavedNumberConverter.MaxAmount)]
    int Points = 0);

/// <param name="LifeTimeNumber">The value of the common counter when this record was created.</param>
public sealed record BattlePassAnalyticsData(
    [property: JsonProperty("is_unlocked")] bool IsUnlocked, [property: JsonProperty("life_time_number")] int LifeTimeNumber);

/// <param name="BattlePassLifeCycleNumber">Starts at 1 and grows with every unlocked pass.</param>
public sealed record BattlePassCommonAnalyticsData(
    [property: JsonProperty("battle_pass_life_cycle_number")] int BattlePassLifeCycleNumber);

public sealed class BattlePassColumnRewardsStatus
{
    // The claimed reward indexes by column id and level. In a damaged save, the inner parts can be null.
    [JsonProperty("level_reward_states")]
    private readonly Dictionary<string, Dictionary<int, List<int>>> levelRewardStates = [];

    public void SetIsClaimed(string columnId, int level, int rewardIndex)
    {
        var levels = levelRewardStates.GetValueOrDefault(columnId) ?? (levelRewardStates[columnId] = []);
        var indexes = levels.GetValueOrDefault(level) ?? (levels[level] = []);
        indexes.Add(rewardIndex);
    }

    public bool GetIsClaimed(string columnId, int level, int rewardIndex) =>
        levelRewardStates.GetValueOrDefault(columnId)?.GetValueOrDefault(level)?.Contains(rewardIndex) ?? false;

    /// <summary>The number of levels with at least one claim.</summary>
    public int GetStatusLevelCount(string columnId) => levelRewardStates.GetValueOrDefault(columnId)?.Count ?? 0;
}
