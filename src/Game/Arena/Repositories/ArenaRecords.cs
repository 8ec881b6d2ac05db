using Newtonsoft.Json;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Cycles;

namespace Skirmish.Arena.Repositories;

/// <summary>A stored place on the leaderboard. Members are equal if their ids are.</summary>
/// <param name="LastUpdateTimestamp">When the points last changed. Of two members with equal points the earlier one
/// leads.</param>
public readonly record struct ArenaMember(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("arena_points")] int ArenaPoints = 0,
    [property: JsonProperty("last_update_timestamp")] long LastUpdateTimestamp = 0)
{
    public bool Equals(ArenaMember other) => Id == other.Id;
    public override int GetHashCode() => Id.GetHashCode();

    /// <summary>A damaged save can lack the list or an id.</summary>
    internal static ArenaMember[] SkipInvalid(IEnumerable<ArenaMember>? members) =>
        [.. (members ?? []).Where(member => member.Id != null)];
}

public sealed record LeaderboardData(IReadOnlyList<ArenaMember> Members)
{
    [JsonProperty("members")] public IReadOnlyList<ArenaMember> Members { get; } = ArenaMember.SkipInvalid(Members);
}

/// <summary>The opponents to choose from, the lowest placed first.</summary>
public sealed record FightListData
{
    [JsonProperty("fight_list")]
    public ArenaMember[] FightList { get; init => field = ArenaMember.SkipInvalid(value); } = [];
}

/// <summary>The running fight.</summary>
public sealed record CurrentFightData(
    [property: JsonProperty("attacker_id")] string AttackerId, [property: JsonProperty("opponent_id")] string OpponentId);

/// <summary>A running cycle. Both values are in seconds.</summary>
public sealed record ArenaCycleData(
    [property: JsonProperty("start_timestamp")] long StartTimestamp,
    [property: JsonProperty("duration"), JsonConverter(typeof(SavedNumberConverter), 0L, CycleData.MaxDuration)]
    long Duration)
{
    [JsonIgnore] public long EndTimestamp => StartTimestamp + Duration;
}

/// <summary>The player's result of a cycle.</summary>
public sealed record CompleteArenaCycleData(
    [property: JsonProperty("rank")] int Rank, [property: JsonProperty("arena_points")] int ArenaPoints);

/// <summary>What the player did on one day of the season.</summary>
public readonly record struct ArenaDayArgs(
    [property: JsonProperty("countFights"), JsonConverter(typeof(SavedCountConverter))] int CountFights,
    [property: JsonProperty("countWins"), JsonConverter(typeof(SavedCountConverter))] int CountWins,
    [property: JsonProperty("countPaidAttempts"), JsonConverter(typeof(SavedCountConverter))] int CountPaidAttempts,
    [property: JsonProperty("countRefreshes"), JsonConverter(typeof(SavedCountConverter))] int CountRefreshes);
