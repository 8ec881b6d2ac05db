using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the health of the fighting units above them, and their deaths.</summary>
public sealed class CoreUnitsPresenter(IObservable<BattleEvent> events) : IDisposable
{
    private readonly CompositeDisposable disposable = [];

    public void Initialize(IReadOnlyDictionary<UnitWrapper, UnitBehaviour> units)
    {
        foreach (var unit in units.Values) unit.StartBattle();
        events.Where(change => change.Type == BattleEventType.Death).Subscribe(change => units[change.Target].Die())
            .AddTo(disposable);
        Frames.Every.Subscribe(_ =>
        {
            foreach (var (unit, view) in units) view.header.RenderHealth(unit.IsAlive ? unit.Health / unit.MaxHealth : 0);
        }).AddTo(disposable);
    }

    public void Dispose() => disposable.Dispose();
}
