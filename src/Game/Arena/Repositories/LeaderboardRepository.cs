/*
 * Stores the leaderboard as one object, so changing members means loading it, building a new list
 * and saving that. UpdateMember is the case of a single member and goes through UpdateMembers.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface ILeaderboardRepository
{
    /// <summary>Null before the first season.</summary>
    LeaderboardData? Leaderboard { get; set; }

    void UpdateMember(ArenaMember member);
    void UpdateMembers(IReadOnlyDictionary<string, ArenaMember> members);
}

public sealed class LeaderboardRepository(IRepositoryService repository) : ILeaderboardRepository
{
    private const string LEADERBOARD = "leaderboard";

    public LeaderboardData? Leaderboard
    {
        get => repository.Load<LeaderboardData>(LEADERBOARD);
        set => repository.Save(LEADERBOARD, value);
    }

    public void UpdateMember(ArenaMember member) =>
        UpdateMembers(new Dictionary<string, ArenaMember> { [member.Id] = member });

    /// <summary>
    /// Needs a stored leaderboard. Order and length stay the same: with the members A and B, an
    /// update for B and C replaces B and ignores C. Nothing is sorted again.
    /// </summary>
    public void UpdateMembers(IReadOnlyDictionary<string, ArenaMember> members) =>
        Leaderboard = new([.. Leaderboard!.Members.Select(member => members.GetValueOrDefault(member.Id, member))]);
}
