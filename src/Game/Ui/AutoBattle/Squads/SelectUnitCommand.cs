using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Squads;

/// <summary>Places the units of one side before the battle, moves them and takes them off.</summary>
/// <param name="getUnit">Returns a unit at its level, or null if the side does not have it.</param>
public sealed class SelectUnitCommand(EcsManager battle, int group, Func<string, UpgradedUnitData?> getUnit) : ISelectCommand
{
    private readonly IReadOnlyList<Vector3> points = SpawnPoints.Get(group);
    private readonly UnitWrapper?[] units = new UnitWrapper?[SpawnPoints.Get(group).Count];
    private readonly List<string> selected = [];
    private readonly Subject<string> select = new();
    private readonly Subject<int> placeChanged = new();

    public IReadOnlyReactiveProperty<bool> CanExecute { get; } = new ReactiveProperty<bool>(true);
    public IReadOnlyList<string> Selected => selected;

    /// <summary>The unit on each of the side's places, or null.</summary>
    public IReadOnlyList<UnitWrapper?> Units => units;

    /// <summary>Emits the index of each place whose unit has changed.</summary>
    public IObservable<int> PlaceChanged => placeChanged;

    public bool IsSelected(string id) => GetPointAtUnit(id) >= 0;

    /// <summary>Returns null for a free place, and for -1.</summary>
    public UnitWrapper? GetUnitAtPoint(int place) => place < 0 ? null : units[place];

    /// <summary>Returns the index of the unit's place, or -1 if it is not on the field.</summary>
    public int GetPointAtUnit(string id) => Array.FindIndex(units, unit => unit?.Id == id);

    /// <summary>Places the unit on the first free place, or takes it off. Returns whether it is now placed.</summary>
    public bool Execute(string id)
    {
        var place = GetPointAtUnit(id);
        if (place >= 0)
        {
            ForceExecute((UpgradedUnitData?)null, place);
            select.OnNext(id);
            return false;
        }
        place = Array.IndexOf(units, null);
        if (place < 0 || getUnit(id) is not { } unit) return false;
        ForceExecute(unit, place);
        select.OnNext(id);
        return true;
    }

    /// <summary>Replaces the unit on a place. Null only takes it off.</summary>
    public void ForceExecute(UpgradedUnitData? unit, int place)
    {
        if (units[place] is { } previous)
        {
            battle.DeleteUnit(previous);
            selected.Remove(previous.Id);
        }
        units[place] = unit == null ? null : battle.CreateUnit(unit, group, points[place]);
        if (unit != null) selected.Add(unit.Id);
        placeChanged.OnNext(place);
    }

    /// <summary>Replaces the unit on a place by one of the side's own. Does nothing without an id.</summary>
    public void ForceExecute(string? id, int place)
    {
        if (string.IsNullOrEmpty(id)) return;
        ForceExecute(getUnit(id), place);
        select.OnNext(id);
    }

    /// <summary>Exchanges the units on two places, which may be free.</summary>
    public void Swap(int first, int second)
    {
        (units[first], units[second]) = (units[second], units[first]);
        foreach (var place in (int[])[first, second])
        {
            if (units[place] is { } unit) battle.UpdateUnit(unit, points[place]);
            placeChanged.OnNext(place);
        }
    }

    public IDisposable Subscribe(IObserver<string> observer) => select.Subscribe(observer);
}
