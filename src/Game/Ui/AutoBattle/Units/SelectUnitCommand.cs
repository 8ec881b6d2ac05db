using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Views;
using Skirmish.Data.Units;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>Puts a unit on the field or takes it off. Emits the id of each unit whose selection has changed.</summary>
public interface ISelectCommand : IReactiveCommand<string>
{
    /// <summary>The ids of the units on the field, in the order in which they were placed.</summary>
    IReadOnlyList<string> Selected { get; }

    bool IsSelected(string id);
}

/// <summary>The squad of one side while it is chosen.</summary>
/// <param name="group">0 for the player, 1 for the enemy.</param>
public sealed class SelectUnitCommand(AutoBattlerManager manager, IUnitsViewServiceFacade viewService, int group) : ISelectCommand
{
    private readonly Subject<string> select = new();
    private readonly List<string> selected = [];

    public IReadOnlyList<UnitBehaviour?> Units => manager.Units[group];
    public IReadOnlyList<string> Selected => selected;
    public IReadOnlyReactiveProperty<bool> CanExecute { get; } = new ReactiveProperty<bool>(true);

    private IReadOnlyList<SpawnPointBehaviour> SpawnPoints => manager.SpawnPoints[group];

    public bool IsSelected(string id) => FindPlace(unit => unit?.Id == id) >= 0;

    /// <summary>Places the unit on the first free place, or removes it. Returns whether the unit was placed.</summary>
    public bool Execute(string id)
    {
        var isPlaced = IsSelected(id);
        var place = FindPlace(unit => unit?.Id == (isPlaced ? id : null));
        var unit = isPlaced ? null : viewService.GetUnit(id)?.UnitData.Value;
        if (place < 0 || !isPlaced && unit == null) return false;
        ForceExecute(unit, place);
        select.OnNext(id);
        return !isPlaced;
    }

    /// <summary>Replaces whatever is on the place, without emitting. Null clears the place.</summary>
    public void ForceExecute(UpgradedUnitData? unit, int place)
    {
        if (Units[place] is { } previous) selected.Remove(previous.Id);
        manager.Units.Place(group, place, unit);
        if (unit != null) selected.Add(unit.Id);
    }

    /// <summary>An empty id changes nothing.</summary>
    public void ForceExecute(string? id, int place)
    {
        if (string.IsNullOrEmpty(id) || viewService.GetUnit(id) is not { } unit) return;
        ForceExecute(unit.UnitData.Value, place);
        select.OnNext(id);
    }

    /// <summary>Exchanges the units of two places. Either may be free.</summary>
    public void Swap(SpawnPointBehaviour point1, SpawnPointBehaviour point2) =>
        manager.Units.Swap(group, IndexOf(point1), IndexOf(point2));

    /// <summary>Returns null for a free place, and for one of the other side.</summary>
    public UnitBehaviour? GetUnitAtPoint(SpawnPointBehaviour point) => IndexOf(point) is >= 0 and var place ? Units[place] : null;

    public SpawnPointBehaviour? GetPointAtUnit(UnitBehaviour unit) =>
        FindPlace(other => other == unit) is >= 0 and var place ? SpawnPoints[place] : null;

    public IDisposable Subscribe(IObserver<string> observer) => select.Subscribe(observer);

    private int FindPlace(Predicate<UnitBehaviour?> predicate) => Array.FindIndex([.. Units], predicate);

    private int IndexOf(SpawnPointBehaviour point) => Array.IndexOf([.. SpawnPoints], point);
}
