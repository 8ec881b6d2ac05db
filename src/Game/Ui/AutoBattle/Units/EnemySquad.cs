using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Squads;
using Skirmish.Data.Units;
using Skirmish.Framework.Pools;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Garage;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>The enemy squad on the field. A developer can change it with the cards of all units.</summary>
public sealed class EnemySquad : IDisposable
{
    private const int Group = 1;

    private readonly CompositeDisposable disposable = [];
    private readonly LevelChangeCommand levelUpCommand, levelDownCommand;
    private readonly DebugUnitsViewServiceFacade units;

    public EnemySquad(
        EcsManager battle, IRepositoryService repository, IUnitsViewService viewService, IUnitUpgradeService unitUpgradeService)
    {
        var levels = new UnitsRepository(repository);
        levelUpCommand = new LevelChangeCommand(delta: 1, min: 1, int.MaxValue, levels);
        levelDownCommand = new LevelChangeCommand(delta: -1, min: 1, int.MaxValue, levels);
        units = new DebugUnitsViewServiceFacade(
            levels, viewService, unitUpgradeService, levelUpCommand.Merge(levelDownCommand)).AddTo(disposable);
        SelectCommand = new SelectUnitCommand(battle, Group, id => units.GetUnit(id).UnitData.Value);
    }

    public SelectUnitCommand SelectCommand { get; }

    /// <summary>Emits the combat power after each change by a developer.</summary>
    public IObservable<int> CombatPower =>
        SelectCommand.Select(_ => SelectCommand.Selected.Sum(id => units.GetUnit(id).CombatPower.Value));

    /// <summary>Fills the list when it is needed for the first time, because it has a card for every unit of the game.</summary>
    public void ShowCards(IUnitsView view, IObjectPoolsService poolsService, IObservable<bool> isDebug) =>
        isDebug.Where(isOn => isOn).Take(1).Subscribe(_ =>
        {
            var cards = new SelectableUnitViewFactory(new UnitViewFactory(units, view.Prefab, poolsService), SelectCommand);
            new ListUnitsPresenter(new LevelChangeUnitViewFactory(cards, levelUpCommand, levelDownCommand), units.Units,
                new UnitsCombatPowerSorting(units)).AddTo(disposable).Initialize(view);
        }).AddTo(disposable);

    public void Dispose() => disposable.Dispose();
}
