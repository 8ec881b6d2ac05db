using Newtonsoft.Json;
using Skirmish.Data.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

/// <summary>The last rewarded place, and the place rewards of all cycles since the player took some.</summary>
public interface IArenaCycleRewardRepository
{
    bool IsRewardsTaken { get; set; }

    /// <summary>How many place rewards have been taken.</summary>
    int RewardNumber { get; set; }

    int PreviousRank { get; set; }
    int PreviousArenaPoints { get; set; }

    /// <summary>The rewards that have not been granted yet.</summary>
    IReadOnlyList<IClientReward> PreviousRewards { get; set; }
}

public sealed class ArenaCycleRewardsRepository(string key, IRepositoryService repository) : IArenaCycleRewardRepository
{
    private CycleRewards data = repository.Load<CycleRewards>(key) ?? new();

    public bool IsRewardsTaken { get => data.IsRewardsTaken; set => Save(data with { IsRewardsTaken = value }); }
    public int RewardNumber { get => data.RewardNumber; set => Save(data with { RewardNumber = value }); }
    public int PreviousRank { get => data.PreviousRank; set => Save(data with { PreviousRank = value }); }
    public int PreviousArenaPoints { get => data.PreviousArenaPoints; set => Save(data with { PreviousArenaPoints = value }); }

    public IReadOnlyList<IClientReward> PreviousRewards
    {
        get => data.PreviousRewards;
        set => Save(data with { PreviousRewards = [.. value] });
    }

    private void Save(CycleRewards changed) => repository.Save(key, data = changed);

    private sealed record CycleRewards
    {
        [JsonProperty("is_rewards_taken")] public bool IsRewardsTaken { get; init; } = true;
        [JsonProperty("reward_number")] public int RewardNumber { get; init; }

        // A reward whose type the game no longer has is read as null.
        [JsonProperty("previous_rewards")]
        public IClientReward[] PreviousRewards { get; init => field = [.. (value ?? []).OfType<IClientReward>()]; } = [];

        [JsonProperty("previous_rank")] public int PreviousRank { get; init; }
        [JsonProperty("previous_arena_points")] public int PreviousArenaPoints { get; init; }
    }
}
