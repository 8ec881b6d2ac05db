/*
 * Ties a list of units to their views when the battle starts. Initialize starts each view, waits
 * for the destroy event of its entity and redraws the health every frame. Dispose ends all these
 * subscriptions together.
 */
using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the health of the fighting units above them, and their deaths.</summary>
public sealed class CoreUnitsPresenter(EcsListener ecsListener) : IDisposable
{
    private readonly CompositeDisposable disposable = [];

    public void Initialize(IReadOnlyList<UnitWrapper> units)
    {
        // The pairs are fixed here, so a unit added later gets neither health nor death.
        var views = units.Select(unit => (Unit: unit, View: unit.GetView())).ToArray();
        foreach (var (unit, view) in views)
        {
            view.StartBattle();
            ecsListener.Where((EcsListener.Destroy destroyed) => destroyed.Entity == unit.Entity.Id).Take(1)
                .Subscribe(_ => view.Die()).AddTo(disposable);
        }
        Frames.Every.Subscribe(_ =>
        {
            foreach (var (unit, view) in views) view.header.RenderHealth(unit.IsAlive ? unit.Health / unit.MaxHealth : 0);
        }).AddTo(disposable);
    }

    public void Dispose() => disposable.Dispose();
}
