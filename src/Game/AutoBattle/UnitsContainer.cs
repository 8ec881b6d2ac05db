using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Views;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle;

/// <summary>The units of both squads by place. Change it only before the battle.</summary>
public sealed class UnitsContainer(
    EcsManager battle, BattleViews views, IReadOnlyList<IReadOnlyList<SpawnPointBehaviour>> spawnPoints)
{
    private readonly UnitBehaviour?[][] units = [.. spawnPoints.Select(points => new UnitBehaviour?[points.Count])];

    public IEnumerable<UnitBehaviour> All => units.SelectMany(squad => squad).OfType<UnitBehaviour>();

    /// <summary>One entry for each place of a squad; null if it is free.</summary>
    /// <param name="group">0 for the player, 1 for the enemy.</param>
    public IReadOnlyList<UnitBehaviour?> this[int group] => units[group];

    /// <summary>Replaces the unit on a place. Null clears the place.</summary>
    public void Place(int group, int place, UpgradedUnitData? unit)
    {
        if (units[group][place] is { } previous)
        {
            battle.DeleteUnit(previous.Unit);
            views.RemoveUnit(previous);
        }
        var position = spawnPoints[group][place].Transform.Position;
        units[group][place] = unit == null ? null : views.CreateUnit(battle.CreateUnit(unit, group, position));
        Update(group, place);
    }

    /// <summary>Exchanges the contents of two places.</summary>
    public void Swap(int group, int first, int second)
    {
        var squad = units[group];
        (squad[first], squad[second]) = (squad[second], squad[first]);
        Update(group, first);
        Update(group, second);
    }

    private void Update(int group, int place)
    {
        var (unit, point) = (units[group][place], spawnPoints[group][place]);
        if (unit != null) battle.UpdateUnit(unit.Unit, point.Transform.Position);
        point.SetActiveView(unit == null);
    }
}
