using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the health of the fighting units above them, and their deaths.</summary>
public sealed class CoreUnitsPresenter(EcsListener ecsListener) : IDisposable
{
    private readonly CompositeDisposable disposable = [];

    public void Initialize(IReadOnlyDictionary<UnitWrapper, UnitBehaviour> units)
    {
        foreach (var (unit, view) in units)
        {
            view.StartBattle();
            ecsListener.Where((EcsListener.Destroy destroyed) => destroyed.Entity == unit.Entity.Id).Take(1)
                .Subscribe(_ => view.Die()).AddTo(disposable);
        }
        Frames.Every.Subscribe(_ =>
        {
            foreach (var (unit, view) in units) view.header.RenderHealth(unit.IsAlive ? unit.Health / unit.MaxHealth : 0);
        }).AddTo(disposable);
    }

    public void Dispose() => disposable.Dispose();
}
