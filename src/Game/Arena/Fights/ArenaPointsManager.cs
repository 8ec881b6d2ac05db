/*
 * Turns an opponent's current place into the points for a win or a loss, so callers must ask
 * before they move any points.
 */
using Skirmish.Arena.Configs;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;

namespace Skirmish.Arena.Fights;

/// <summary>The points at stake, which depend on the opponent's place.</summary>
public interface IArenaPointsManager
{
    int GetWinPoints(string enemyId, FightListData fightList);

    /// <summary>Returns 0 or a negative number.</summary>
    int GetLosePoints(string enemyId, FightListData fightList);
}

public sealed class ArenaPointsManager(ArenaPointsConfig config, ILeaderboardManager leaderboardManager) : IArenaPointsManager
{
    public int GetWinPoints(string enemyId, FightListData fightList) => GetPoints(enemyId, config.WinCoefficient);
    public int GetLosePoints(string enemyId, FightListData fightList) => -GetPoints(enemyId, config.LoseCoefficient);

    /// <summary>
    /// With a base of 20 and a coefficient of 2, place 5 gives (20 - 5 + 100) / 2 = 57.5, floored
    /// to 57. A loss flips the sign only afterwards, which gives -57 and not -58.
    /// </summary>
    private int GetPoints(string enemyId, float coefficient) =>
        (int)MathF.Floor((config.BaseRewardPoints - leaderboardManager.GetRank(enemyId) + 100) / coefficient);
}
