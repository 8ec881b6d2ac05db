using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Views.Systems;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the units of a battle and what happens to them.</summary>
public sealed class BattleViews : Component
{
    /// <summary>Creates the vehicle of a unit and its views.</summary>
    public Func<UnitWrapper, UnitBehaviour> createUnit = null!;

    public ViewInstaller installer = null!;

    private AbilityViewPool abilityViews = null!;
    private CoreUnitsPresenter coreUnits = null!;
    private bool isPlacing;

    /// <summary>The units of the current battle.</summary>
    public UnitsContainer UnitsContainer { get; private set; } = null!;

    /// <summary>Follows a battle until the result is disposed, which removes all its views.</summary>
    public IDisposable Show(EcsManager battle, EcsListener listener)
    {
        UnitsContainer = new UnitsContainer(battle, Object, createUnit);
        (abilityViews, coreUnits, isPlacing) = (new(UnitsContainer), new(listener), true);
        BattleViewSystem[] systems = [abilityViews, .. installer.Install(UnitsContainer)];
        var events = battle.Events.Subscribe(change =>
        {
            foreach (var system in systems) system.Run(change);
        });
        return new CompositeDisposable(events, coreUnits, Disposable.Create(Clear));
    }

    /// <summary>No unit may be added from now on.</summary>
    public void StartBattle()
    {
        UpdateUnits();
        isPlacing = false;
        coreUnits.Initialize(UnitsContainer.Units);
    }

    protected override void OnUpdate()
    {
        if (isPlacing) UpdateUnits();
    }

    private void UpdateUnits()
    {
        foreach (var unit in UnitsContainer.Refresh()) abilityViews.ApplyConstantViewEffect(unit);
    }

    private void Clear()
    {
        isPlacing = false;
        UnitsContainer.UnloadUnits();
    }
}
