/*
 * Passes the events of a drone's base on to the drone: collection makes it escort the squad,
 * arrival makes it guard the destination, each with its own range.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Map.Bonuses;

public sealed class BuildingDefenderProcessor : ICollectableBonusProcessor<BuildingDefenderCollectableBonus>
{
    public void TryCollect(BuildingDefenderCollectableBonus bonus, Unit unit) =>
        bonus.defenderDrone.Escort(unit, bonus.Settings.ShootingRangeOnUnit);

    public void TryReachDestination(BuildingDefenderCollectableBonus bonus, IOccupied occupied) =>
        bonus.defenderDrone.Guard(occupied, bonus.Settings.ShootingRange);
}
