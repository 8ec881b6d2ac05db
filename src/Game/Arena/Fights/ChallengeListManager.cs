using Skirmish.Arena.Cycles;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;

namespace Skirmish.Arena.Fights;

/// <summary>The five opponents to choose from, and how often the player can still replace them today.</summary>
public interface IChallengeListManager : IArenaCycleStartListener
{
    /// <summary>Draws a list if there is none.</summary>
    FightListData GetFightList();

    int CountRefreshes();
    void AddRefresh(int count);

    /// <param name="isForce">Draws a new list without spending a refresh.</param>
    void UseRefresh(bool isForce);
}

public sealed class ChallengeListManager(
    string playerId, int startCountRefreshes, IListEnemiesRepository repository, ILeaderboardManager leaderboardManager)
    : IChallengeListManager
{
    /// <summary>The third of the leaderboard from which each opponent is drawn.</summary>
    private static readonly int[] thirds = [0, 1, 1, 2, 2];

    public FightListData GetFightList()
    {
        if (repository.FightList?.FightList.Length != thirds.Length) UseRefresh(isForce: true);
        return repository.FightList!;
    }

    public int CountRefreshes() => repository.RefreshesCount;
    public void AddRefresh(int count) => repository.RefreshesCount += count;

    public void UseRefresh(bool isForce)
    {
        var members = leaderboardManager.GetLeaderboard().Members;
        if (!isForce)
        {
            if (repository.RefreshesCount < 1) throw new InvalidOperationException("Refreshes count is 0");
            repository.RefreshesCount--;
        }
        var others = members.Where(member => member.Id != playerId).ToArray();
        var size = members.Count / 3;
        var drawn = new List<ArenaMember>();
        foreach (var third in thirds) drawn.Add(Draw(third));
        repository.FightList = new FightListData
        {
            FightList = [.. drawn.OrderByDescending(member => leaderboardManager.GetRank(member.Id))],
        };

        // A tiny leaderboard has too few opponents for five different ones.
        ArenaMember Draw(int third)
        {
            var candidates = others.Skip(third * size).Take(size).Except(drawn).ToArray();
            return Host.Current.Random.Pick(candidates.Length > 0 ? candidates : others);
        }
    }

    public void CycleStart()
    {
        repository.RefreshesCount = startCountRefreshes;
        repository.FightList = null;
    }
}
