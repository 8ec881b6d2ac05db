using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.RelicSummon;

public sealed record RelicSummonConfig
{
    [JsonProperty("activity_id_queue")] public string[] ActivityIdQueue { get; init => field = value ?? []; } = [];

    /// <summary>The progress maximum that is shown. The draw uses <see cref="GuaranteedIndexes"/>.</summary>
    [JsonProperty("guaranteedCount")] public int GuaranteedCount { get; init; }

    /// <summary>The number of summons up to and including each guaranteed one. The list is looped.</summary>
    [JsonProperty("guaranteedIndexes")] public int[] GuaranteedIndexes { get; init => field = value ?? []; } = [];

    /// <summary>The rewards of ordinary summons. The list is looped and restarts after a guaranteed summon.</summary>
    [JsonProperty("rewardsSequence")]
    public RelicSummonRewardSequenceItem[] RewardsSequence { get; init => field = value ?? []; } = [];

    [JsonProperty("activities")] public RelicSummonActivity[] Activities { get; init => field = value ?? []; } = [];

    internal bool CanDraw =>
        GuaranteedIndexes.Length > 0 && RewardsSequence.Length > 0
        && RewardsSequence.All(item => item?.Rewards?.Contains(null) == false);

    internal static RelicSummonConfig Read(IConfigDataService configs) =>
        configs.GetOrDefault<RelicSummonConfig>(Constants.ConfigConstants.RELIC_SUMMON_CONFIG) ?? new();
}

public sealed record RelicSummonRewardSequenceItem([property: JsonProperty("rewards")] IReadOnlyList<IReward> Rewards);
