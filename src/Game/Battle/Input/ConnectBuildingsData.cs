using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Battle.Input;

/// <summary>A swipe started on one of the player's buildings.</summary>
public readonly record struct StartConnectBuildingsData(IReachableObstacle Building, Vector3 CurrentPosition);

/// <summary>
/// The swipe moved. The list has a path for each source that can reach the target, then an entry without a path whose <c>From</c>
/// is the target.
/// </summary>
public readonly record struct UpdateConnectBuildingsData(IReadOnlyList<AttackPath> BuildingsAndPaths, Vector3 CurrentPosition);

/// <summary>The swipe ended or was cancelled. <c>CountAttack</c> is the number of squads sent.</summary>
public readonly record struct FinishConnectBuildingsData(IReadOnlyList<AttackPath> BuildingsAndPaths, int CountAttack);
