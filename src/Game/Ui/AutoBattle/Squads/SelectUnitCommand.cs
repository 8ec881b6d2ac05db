using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;
using Skirmish.Ui.AutoBattle.Units;

namespace Skirmish.Ui.AutoBattle.Squads;

/// <summary>Places the units of one side before the battle, moves them and takes them off.</summary>
public sealed class SelectUnitCommand(
    SpawnPointBehaviour[] spawnPoints, IUnitsViewServiceFacade viewService, int group, EcsManager ecsManager) : ISelectCommand
{
    private readonly UnitWrapper?[] units = new UnitWrapper?[spawnPoints.Length];
    private readonly List<string> selected = [];
    private readonly Subject<string> select = new();
    private readonly Subject<SpawnPointBehaviour> pointChanged = new();
    private readonly ReactiveProperty<bool> canExecute = new(true);

    public IReadOnlyReactiveProperty<bool> CanExecute => canExecute;
    public IReadOnlyList<string> Selected => selected;

    /// <summary>The unit on each of the spawn points, or null.</summary>
    public IReadOnlyList<UnitWrapper?> Units => units;

    /// <summary>Emits each spawn point whose unit has changed.</summary>
    public IObservable<SpawnPointBehaviour> PointChanged => pointChanged;

    public bool IsSelected(string id) => GetUnit(id) != null;

    /// <summary>Returns null for a unit that is not on the field.</summary>
    public UnitWrapper? GetUnit(string id) => Array.Find(units, unit => unit?.Id == id);

    /// <summary>Returns null for a free point, and for one of the other side.</summary>
    public UnitWrapper? GetUnitAtPoint(SpawnPointBehaviour? point) => units.ElementAtOrDefault(Array.IndexOf(spawnPoints, point));

    /// <summary>Returns null for a unit that is not on the field.</summary>
    public SpawnPointBehaviour? GetPointAtUnit(UnitWrapper? unit) =>
        unit == null ? null : spawnPoints.ElementAtOrDefault(Array.IndexOf(units, unit));

    /// <summary>Places the unit on the first free point, or takes it off. Returns whether it is now placed.</summary>
    public bool Execute(string id)
    {
        if (!canExecute.Value) return false;
        if (GetUnit(id) is { } placed)
        {
            ForceExecute((UpgradedUnitData?)null, Array.IndexOf(units, placed));
            select.OnNext(id);
            return false;
        }
        var index = Array.IndexOf(units, null);
        if (index < 0 || viewService.GetUnit(id) is not { } unit) return false;
        ForceExecute(unit.UnitData.Value, index);
        select.OnNext(id);
        return true;
    }

    /// <summary>Replaces the unit on a point. Null only takes it off.</summary>
    public void ForceExecute(UpgradedUnitData? unit, int index)
    {
        if (units[index] is { } previous)
        {
            ecsManager.DeleteUnit(previous);
            selected.Remove(previous.Id);
        }
        units[index] = unit == null ? null : ecsManager.CreateUnit(unit, group, spawnPoints[index].Transform.Position);
        if (unit != null) selected.Add(unit.Id);
        pointChanged.OnNext(spawnPoints[index]);
    }

    /// <summary>Replaces the unit on a point by one of the side's own. Does nothing without an id.</summary>
    public void ForceExecute(string? id, int index)
    {
        if (string.IsNullOrEmpty(id)) return;
        ForceExecute(viewService.GetUnit(id)?.UnitData.Value, index);
        select.OnNext(id);
    }

    /// <summary>Exchanges the units on two of the side's points, which may be free.</summary>
    public void Swap(SpawnPointBehaviour point1, SpawnPointBehaviour point2)
    {
        var (first, second) = (Array.IndexOf(spawnPoints, point1), Array.IndexOf(spawnPoints, point2));
        (units[first], units[second]) = (units[second], units[first]);
        foreach (var index in (int[])[first, second])
        {
            if (units[index] is { } unit) ecsManager.UpdateUnit(unit, spawnPoints[index].Transform.Position);
            pointChanged.OnNext(spawnPoints[index]);
        }
    }

    public IDisposable Subscribe(IObserver<string> observer) => select.Subscribe(observer);
}
