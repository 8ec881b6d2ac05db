using Newtonsoft.Json;
using Skirmish.Events.Race.Members;
using Skirmish.Framework.Serialization;
using Skirmish.Storage;

namespace Skirmish.Events.Race.Stages;

/// <summary>The saved state of the current stage.</summary>
public sealed class RaceEventStageStorageData() : StorageData<RaceEventStageStorageData>("race_event_stage_storage_data")
{
    [JsonProperty] public int PlayerProgress { get; set; }

    /// <summary>The player's progress at the last refresh of the members.</summary>
    [JsonProperty] public int OldPlayerProgress { get; set; }

    /// <summary>The timed boost units that the bots have received.</summary>
    [JsonProperty] public int LastBotBoostCount { get; set; }

    [JsonProperty, JsonConverter(typeof(SavedNumberConverter), 0L, long.MaxValue)]
    public long StartStageTimeTick { get; set; }

    [JsonProperty] public bool IsStageCompleted { get; set; }
    [JsonProperty] public bool IsWonStage { get; set; }
    [JsonProperty] public bool IsFirstBoostNeeded { get; set; } = true;
    [JsonProperty] public bool IsStageRewardCollected { get; set; } = true;
    [JsonProperty] public bool IsStageStarted { get; set; }

    /// <summary>In the same order as the bots of the members container.</summary>
    [JsonProperty] public List<BotStorageData>? BotStorageDatas { get; set; }

    /// <summary>The progress thresholds whose boost has been given.</summary>
    [JsonProperty] public List<int>? SpecificLevelForBoostBot { get; set; }

    /// <summary>The indexes of the rewards granted so far, so that a claim that failed in part can be repeated.</summary>
    [JsonProperty] public List<int> GrantedRewardIndexes { get; set; } = [];

    public TimeSpan GetElapsed(DateTime now) => TimeSpan.FromTicks(now.Ticks - StartStageTimeTick);

    public void Clear()
    {
        Load(new RaceEventStageStorageData { IsFirstBoostNeeded = false, IsStageRewardCollected = false });
        Save(force: true);
    }

    /// <summary>Prepares a stage that has not started.</summary>
    public void Reset(List<BotStorageData> bots)
    {
        Load(new RaceEventStageStorageData
        {
            LastBotBoostCount = LastBotBoostCount,
            IsStageRewardCollected = false,
            BotStorageDatas = bots,
            SpecificLevelForBoostBot = [],
        });
        Save(force: true);
    }

    protected override void Load(RaceEventStageStorageData data)
    {
        (PlayerProgress, OldPlayerProgress) = (data.PlayerProgress, data.OldPlayerProgress);
        (LastBotBoostCount, StartStageTimeTick) = (data.LastBotBoostCount, data.StartStageTimeTick);
        (IsStageStarted, IsStageCompleted, IsWonStage) = (data.IsStageStarted, data.IsStageCompleted, data.IsWonStage);
        (IsFirstBoostNeeded, IsStageRewardCollected) = (data.IsFirstBoostNeeded, data.IsStageRewardCollected);
        (BotStorageDatas, SpecificLevelForBoostBot) = (data.BotStorageDatas, data.SpecificLevelForBoostBot);
        GrantedRewardIndexes = data.GrantedRewardIndexes;
    }
}
