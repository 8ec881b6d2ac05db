/*
 * Carries a fight from start to result and runs the cycles that are due. Initialize comes first:
 * it updates the cycles, loads the opponents and settles a stored fight. StartFight then spends an
 * attempt and stores the fight, and Win or Lose moves points between both sides and clears it.
 * While a fight is stored, StartFight refuses another.
 */
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;

namespace Skirmish.Arena.Fights;

/// <summary>The rules of fights and cycles, without rewards and analytics.</summary>
public interface IArenaManager
{
    IArenaPointsManager PointsManager { get; }
    IChallengeListManager ChallengeListManager { get; }
    IAttemptsManager AttemptsManager { get; }
    ILeaderboardManager LeaderboardManager { get; }

    /// <summary>Starts the cycles that are due and settles a fight that the last run left open.</summary>
    void Initialize();

    void TryStartNewCycles(bool isCalledOnStart);
    void StartFight(string id, string opponentId);
    void Win(string id, string opponentId);
    void Lose(string id, string opponentId);
}

/// <param name="startOrder">The season first, because it resets the leaderboard.</param>
/// <param name="endOrder">The day first, so that both results come from the old leaderboard.</param>
public sealed class ArenaManager(
    IChallengeListManager challengeListManager, IAttemptsManager attemptsManager, ILeaderboardManager leaderboardManager,
    IArenaPointsManager pointsManager, IFightRepository fightRepository, IArenaCycle[] startOrder, IArenaCycle[] endOrder)
    : IArenaManager
{
    private FightListData currentFightList = new();

    public IArenaPointsManager PointsManager => pointsManager;
    public IChallengeListManager ChallengeListManager => challengeListManager;
    public IAttemptsManager AttemptsManager => attemptsManager;
    public ILeaderboardManager LeaderboardManager => leaderboardManager;

    public void Initialize()
    {
        // Cycles run before the stored fight is looked at: a new season replaces the opponents'
        // ids, so the old opponent is then no longer a member and the fight is dropped without a
        // loss.
        TryStartNewCycles(isCalledOnStart: true);
        currentFightList = challengeListManager.GetFightList();
        if (fightRepository.Data is not { } fight) return;

        var members = leaderboardManager.GetLeaderboard().Members;
        if (members.Contains(new(fight.AttackerId)) && members.Contains(new(fight.OpponentId)))
            Lose(fight.AttackerId, fight.OpponentId);
        else fightRepository.Data = null;
    }

    public void TryStartNewCycles(bool isCalledOnStart)
    {
        foreach (var cycle in endOrder)
            if (cycle.IsCycleEnd) cycle.EndCycle(isCalledOnStart);
        // Asks IsCycleEnd a second time, so a cycle whose EndCycle already turned it false would
        // not be started here.
        foreach (var cycle in startOrder)
            if (cycle.IsCycleEnd) cycle.StartCycle();
    }

    public void StartFight(string id, string opponentId)
    {
        if (fightRepository.Data != null) throw new InvalidOperationException("Fight already started");
        // A screen can still show the opponents of the last season.
        if (!leaderboardManager.GetLeaderboard().Members.Contains(new(opponentId)))
            throw new InvalidOperationException($"Opponent {opponentId} isn't on the leaderboard");
        // Throws when no attempt is left, so it runs before the fight is stored. The checks above
        // run before it, so a refused fight costs nothing.
        attemptsManager.SpendAttempt();
        currentFightList = challengeListManager.GetFightList();
        fightRepository.Data = new(id, opponentId);
    }

    public void Win(string id, string opponentId)
    {
        // The points depend on the opponent's place, so they are worked out before any points
        // move. The new list is drawn afterwards, from the new places.
        MovePoints(pointsManager.GetWinPoints(opponentId, currentFightList), id, opponentId);
        challengeListManager.UseRefresh(isForce: true);
        fightRepository.Data = null;
    }

    public void Lose(string id, string opponentId)
    {
        MovePoints(pointsManager.GetLosePoints(opponentId, currentFightList), id, opponentId);
        fightRepository.Data = null;
    }

    private void MovePoints(int points, string id, string opponentId)
    {
        // The two changes need not cancel out, because points stop at 0: a player with 3 points
        // who loses 10 drops to 0, while the opponent still gains 10.
        leaderboardManager.AddPoints(id, points);
        leaderboardManager.AddPoints(opponentId, -points);
    }
}
