/*
 * Turns kills, building captures and arena fights into progress steps. The kill and capture
 * counters follow the level started last through LevelEventObservable and emit 1 for each event
 * that passes Counts. The arena counters read finished fights directly and use only the wins: one
 * emits the points gained, the other emits 1.
 */
using Skirmish.Battle.Map.Flow;
using Skirmish.Data.Battles;
using Skirmish.Data.Events;

namespace Skirmish.Events.Progress;

public sealed class KillEnemyObservable(KillEnemyProgressConfig config, IObservable<ILevelManager> levels, string playerCoreId)
    : LevelEventObservable<KillData>("Progress.KillEnemy", config, levels)
{
    // A boss can die without an attacker id.
    protected override bool Counts(KillData item) =>
        (item.AttackerId == playerCoreId || config.UnitType == "boss" && string.IsNullOrEmpty(item.AttackerId))
        && ProgressConfig.MatchesIgnoringCase(config.EnemyId, item.KilledId)
        && ProgressConfig.MatchesIgnoringCase(config.UnitType, item.KilledUnitType);

    protected override string DescribeEvent(KillData item) => $"Kill: {item}";

    /// <summary>
    /// Shows the kill next to the filters it met, where the base text has only the config's hash
    /// and the filters.
    /// </summary>
    protected override string DescribeMatch(KillData item) => $"\n{DescribeEvent(item)}\n{Requirements}";
}

public sealed class CaptureBuildingObservable(
    CaptureBuildingProgressConfig config, IObservable<ILevelManager> levels, string playerCoreId)
    : LevelEventObservable<IOwnerChangedEventData>("Progress.CaptureBuilding", config, levels)
{
    /// <summary>
    /// The new owner must be the player, and both filters must match. For example, BuildingType
    /// "any" with a set UnitType still rejects captures by other unit types.
    /// </summary>
    protected override bool Counts(IOwnerChangedEventData item) =>
        item is BuildingOwnerChangedEventData capture && capture.NewOwnerId == playerCoreId
        && ProgressConfig.MatchesIgnoringCase(config.BuildingType, capture.BuildingType)
        && ProgressConfig.MatchesIgnoringCase(config.UnitType, capture.BuildingUnitType);

    protected override string DescribeEvent(IOwnerChangedEventData item) => $"Event: {item.PreviousOwnerId}:{item.NewOwnerId}";
}

public sealed class ArenaPointsObservable(IObservable<CompleteArenaFightEvent> fights)
    : ProgressObservable("Progress.ArenaPoints")
{
    /// <summary>
    /// The step is the difference between the two totals: going from 120 to 135 emits 15. A win
    /// that brings no points is dropped, so the owner's counter never goes down.
    /// </summary>
    protected override IObservable<int> CreateSteps() => fights
        .Where(fight => fight.IsWin)
        .Select(fight => fight.CurrentPlayerArenaPoints - fight.PreviousPlayerArenaPoints)
        .Where(points => points > 0);
}

public sealed class WinArenaChallengeObservable(IObservable<CompleteArenaFightEvent> fights)
    : ProgressObservable("Progress.WinArena")
{
    protected override IObservable<int> CreateSteps() => fights.Where(fight => fight.IsWin).Select(_ => 1);
}
