using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Leaderboard;

/// <summary>The places and points of the player and the computer opponents. A season start resets them.</summary>
public interface ILeaderboardManager : IArenaCycleStartListener
{
    /// <summary>Returns the members from the first place to the last.</summary>
    LeaderboardData GetLeaderboard();

    /// <summary>Returns the 1-based place.</summary>
    int GetRank(string id);

    int GetMyRank();
    ArenaMember GetArenaMember(string id);

    /// <summary>Points never fall below 0.</summary>
    void AddPoints(string id, int points);

    /// <summary>Changes several members at once. Unlike in the other overload, a change of 0 renews the update time.</summary>
    void AddPoints(IReadOnlyDictionary<string, int> points);
}

public sealed class LeaderboardManager : ILeaderboardManager
{
    private const int BotIdLength = 5;

    private readonly string playerId;
    private readonly LeaderboardConfig config;
    private readonly IDatetimeService clock;
    private readonly ILeaderboardRepository repository;

    // The places of members with equal points and times follow the order of this dictionary.
    private Dictionary<string, ArenaMember> members = [];
    private ArenaMember[] sortedMembers = [];

    public LeaderboardManager(
        string playerId, LeaderboardConfig config, IDatetimeService clock, ILeaderboardRepository repository)
    {
        this.playerId = playerId;
        this.config = config;
        this.clock = clock;
        this.repository = repository;
        if (repository.Leaderboard is { } stored) SetMembers(stored.Members);
    }

    public LeaderboardData GetLeaderboard() => sortedMembers.Length > 0
        ? new(sortedMembers)
        : throw new InvalidOperationException("Call Reset before getting leaderboard");

    public int GetRank(string id) => Array.IndexOf(sortedMembers, GetArenaMember(id)) + 1;
    public int GetMyRank() => GetRank(playerId);
    public ArenaMember GetArenaMember(string id) => members[id];

    public void AddPoints(string id, int points)
    {
        if (points != 0) AddPoints(new Dictionary<string, int> { [id] = points });
    }

    public void AddPoints(IReadOnlyDictionary<string, int> points)
    {
        var now = clock.Now.ToTimestamp();
        var changed = points.ToDictionary(
            change => change.Key,
            change => new ArenaMember(change.Key, Math.Max(0, members[change.Key].ArenaPoints + change.Value), now));
        foreach (var (id, member) in changed) members[id] = member;
        repository.UpdateMembers(changed);
        sortedMembers = Sort(members.Values);
    }

    public void CycleStart()
    {
        Host.Current.Log.Info("[Arena] Reset leaderboard");
        var ids = new HashSet<string>();
        while (ids.Count < config.CountEnemies) ids.Add(Guid.NewGuid().ToString()[..BotIdLength]);
        var now = clock.Now.ToTimestamp();
        LeaderboardData data = new([.. ids.Append(playerId).Select(id => new ArenaMember(id, config.StartPoints, now))]);
        repository.Leaderboard = data;
        SetMembers(data.Members);
    }

    private void SetMembers(IEnumerable<ArenaMember> all)
    {
        members = [];
        foreach (var member in Sort(all)) members[member.Id] = member;
        sortedMembers = [.. members.Values];
    }

    private static ArenaMember[] Sort(IEnumerable<ArenaMember> all) =>
        [.. all.OrderByDescending(member => member.ArenaPoints).ThenBy(member => member.LastUpdateTimestamp)];
}
