using System.Reactive.Disposables;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.Garage;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>The units that one side can choose from.</summary>
public interface IUnitsViewServiceFacade
{
    IReadOnlyList<string> Units { get; }

    /// <summary>Returns null for a unit that the side does not have.</summary>
    UiUnitData? GetUnit(string id);
}

/// <summary>The units that the player owns, with their real levels. An update can have removed some from the content.</summary>
public sealed class UnitsViewServiceFacade(IUnitsViewService baseService, IUserService userService) : IUnitsViewServiceFacade
{
    public IReadOnlyList<string> Units => [.. userService.Me().UserUnits.Keys.Where(baseService.Units.ContainsKey)];

    public UiUnitData? GetUnit(string id) =>
        userService.Me().UserUnits.ContainsKey(id) ? baseService.Units.GetValueOrDefault(id) : null;
}

/// <summary>All units of the game, at the levels that the developer has chosen for them.</summary>
public sealed class DebugUnitsViewServiceFacade : IUnitsViewServiceFacade, IDisposable
{
    // Has no subscribers: the cards' own buttons do nothing.
    private readonly ReactiveCommand<string> useCommand = new();
    private readonly IUnitsRepository repository;
    private readonly IUnitsViewService baseViewService;
    private readonly IUnitUpgradeService unitUpgradeService;
    private readonly Dictionary<string, (UiUnitData Data, ReactiveProperty<UpgradedUnitData> Unit, ReactiveProperty<int> Power)>
        units = [];
    private readonly IDisposable disposable;

    /// <param name="levelChanges">Emits the id of each unit whose level has changed.</param>
    public DebugUnitsViewServiceFacade(
        IUnitsRepository repository, IUnitsViewService baseViewService, IUnitUpgradeService unitUpgradeService,
        IObservable<string> levelChanges)
    {
        this.repository = repository;
        this.baseViewService = baseViewService;
        this.unitUpgradeService = unitUpgradeService;
        disposable = levelChanges.Subscribe(Refresh);
    }

    public IReadOnlyList<string> Units => [.. baseViewService.Units.Keys];

    public UiUnitData GetUnit(string id)
    {
        if (units.TryGetValue(id, out var known)) return known.Data;
        var level = repository.Get(id).Level;
        var card = baseViewService.GetUnit(id, level, hasUserProgress: false);
        var unit = new ReactiveProperty<UpgradedUnitData>(unitUpgradeService.GetUpgradedUnit(id, level));
        var power = new ReactiveProperty<int>(card.CombatPower.Value);
        var data = card with { UnitData = unit, CombatPower = power, UseCommand = useCommand, UpgradeCommand = useCommand };
        units.Add(id, (data, unit, power));
        return data;
    }

    public void Dispose() => disposable.Dispose();

    private void Refresh(string id)
    {
        if (!units.TryGetValue(id, out var known)) return;
        var card = baseViewService.GetUnit(id, repository.Get(id).Level, hasUserProgress: false);
        (known.Power.Value, known.Unit.Value) = (card.CombatPower.Value, card.UnitData.Value);
    }
}
