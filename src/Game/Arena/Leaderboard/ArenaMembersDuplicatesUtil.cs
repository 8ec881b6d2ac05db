using Skirmish.Arena.Enemies;
using Skirmish.Arena.Repositories;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Leaderboard;

public static class ArenaMembersDuplicatesUtil
{
    /// <summary>
    /// Repairs a stored leaderboard with repeated ids: each later member gets a new id together with one opponent of the old id.
    /// Without stored opponents, the whole arena starts anew.
    /// </summary>
    public static void FixDuplicates(
        ILeaderboardRepository leaderboardRepository, IEnemiesRepository enemiesRepository,
        params IEnumerable<IClearableRepositoryService> allRepositories)
    {
        if (leaderboardRepository.Leaderboard is not { } leaderboard) return;
        if (leaderboard.Members.Distinct().Count() == leaderboard.Members.Count) return;
        if (enemiesRepository.ArenaEnemiesData is not { } enemiesData)
        {
            foreach (var repository in allRepositories) repository.Clear();
            return;
        }

        var members = leaderboard.Members.ToArray();
        var enemies = enemiesData.Enemies.ToList();
        var knownIds = new HashSet<string>();
        for (var i = 0; i < members.Length; i++)
        {
            if (knownIds.Add(members[i].Id)) continue;
            var enemyIndex = enemies.FindIndex(enemy => enemy.Id == members[i].Id);
            if (enemyIndex < 0) continue;
            members[i] = members[i] with { Id = Guid.NewGuid().ToString() };
            enemies[enemyIndex] = enemies[enemyIndex] with { Id = members[i].Id };
        }
        leaderboardRepository.Leaderboard = new(members);
        enemiesRepository.ArenaEnemiesData = new(enemies);
    }
}
