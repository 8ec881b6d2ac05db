/*
 * Checks the order and storage of the arena leaderboard and the repair of repeated ids, on
 * repositories held in memory. Members are given as id, points and the time of their last change,
 * and each LeaderboardManager works on the shared repository, so a new one shows what was stored.
 */
using Skirmish.Arena.Enemies;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Game.Tests.LiveOps;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Arena;

public sealed class ArenaLeaderboardTests
{
    private readonly FixedClock clock = new(new DateTime(2025, 6, 2));
    private readonly LeaderboardRepository repository = new(new MemoryRepositoryService());

    [Fact]
    public void Earlier_points_lead_and_points_never_fall_below_zero()
    {
        // More points lead, and equal points are ordered by the earlier time: c (4) comes before a
        // (5). The full tie of b and d keeps the order of the list.
        repository.Leaderboard = new([new("a", 10, 5), new("b", 30, 9), new("c", 10, 4), new("d", 30, 9)]);
        var leaderboard = new LeaderboardManager("a", new(), clock, repository);
        Assert.Equal("bdca", Order(leaderboard));

        leaderboard.AddPoints("a", 20);
        leaderboard.AddPoints("c", 0);
        Assert.Equal("bdac", Order(leaderboard));
        clock.SetOffset(TimeSpan.FromSeconds(1));
        // Adding 0 still renews the time, so b falls behind d and a although all three have 30
        // points. For c, 10 - 50 stops at 0.
        leaderboard.AddPoints(new Dictionary<string, int> { ["b"] = 0, ["c"] = -50 });
        Assert.Equal("dabc", Order(leaderboard));
        Assert.Equal((0, 4), (leaderboard.GetArenaMember("c").ArenaPoints, leaderboard.GetRank("c")));
        Assert.Throws<KeyNotFoundException>(() => leaderboard.AddPoints("x", 1));
        // A new manager on the same repository gives the same order, so the changes were stored.
        Assert.Equal("dabc", Order(new LeaderboardManager("a", new(), clock, repository)));
    }

    [Fact]
    public void Repeated_id_is_split_together_with_its_opponent()
    {
        var enemies = new EnemiesRepository(new MemoryRepositoryService())
        {
            ArenaEnemiesData = new([new ArenaEnemyData("a") with { Nickname = "Ann" }, new ArenaEnemyData("b")]),
        };
        // The first a keeps its id. The later one gets a new id of 36 characters, the length of a
        // GUID in text form, and a copy of the opponent's data under it.
        repository.Leaderboard = new([new("a", 1), new("b", 2), new("a", 3)]);
        ArenaMembersDuplicatesUtil.FixDuplicates(repository, enemies);

        var members = repository.Leaderboard!.Members;
        Assert.Equal([("a", 1), ("b", 2)], members.Take(2).Select(member => (member.Id, member.ArenaPoints)));
        Assert.Equal((36, 3), (members[2].Id.Length, members[2].ArenaPoints));
        Assert.Equal("Ann", enemies.ArenaEnemiesData.Enemies.Single(enemy => enemy.Id == members[2].Id).Nickname);
    }

    private static string Order(LeaderboardManager leaderboard) =>
        string.Concat(leaderboard.GetLeaderboard().Members.Select(member => member.Id));
}
