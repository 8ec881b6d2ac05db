using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;

namespace Skirmish.Playtest.Duels;

public static class SquadExtensions
{
    /// <summary>Places the units of one side in order: three in front, then two behind.</summary>
    public static void PlaceSquad(this EcsManager battle, int group, params IEnumerable<UpgradedUnitData> units)
    {
        foreach (var (place, unit) in units.Index()) battle.CreateUnit(unit, group, SpawnPoints.Get(group)[place]);
    }
}
