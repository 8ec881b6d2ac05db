using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Battle.Input;

/// A swipe begins at a building of the player.
public readonly record struct StartConnectBuildingsData(IReachableObstacle Building, Vector3 CurrentPosition);

/// It goes on. There is a way from each building that could send a squad; the last entry has none and begins at the target.
public readonly record struct UpdateConnectBuildingsData(IReadOnlyList<AttackPath> BuildingsAndPaths, Vector3 CurrentPosition);

/// It is over, and that many squads were sent.
public readonly record struct FinishConnectBuildingsData(IReadOnlyList<AttackPath> BuildingsAndPaths, int CountAttack);
