/*
 * Wraps another factory and binds the battle cards it creates to live units. The card gets
 * functions that read the unit, not copies of its values, so health, state and cooldown follow the
 * simulation.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.Ui.AutoBattle.Units;
using static Skirmish.Ui.AutoBattle.Units.IAutoBattlerCoreUnitView;

namespace Skirmish.Ui.AutoBattle;

/// <summary>Lets the cards of the battle follow their units.</summary>
/// <param name="isAutoUse">Whether the units use their abilities by themselves.</param>
/// <param name="units">The player's units in the battle, by id.</param>
public sealed class AutoBattlerUnitViewFactory(
    IUnitViewFactory baseFactory, IUnitsViewServiceFacade service, IReadOnlyReactiveProperty<bool> isAutoUse,
    IReadOnlyDictionary<string, UnitWrapper> units) : IUnitViewFactory
{
    public IUnitView Create(string id, Transform parent)
    {
        var view = baseFactory.Create(id, parent);
        // Views of other types pass through unbound. For a card the id must be a key of units, or
        // the lookup below throws.
        if (view is not IAutoBattlerCoreUnitView card) return view;
        var unit = units[id];
        card.SetCoreUnit(new UnitData(id, Frames.Watch(() => unit.Health), Frames.Watch(() => unit.MaxHealth),
            Frames.Watch(() => unit.IsAlive ? UnitState.Idle : UnitState.Dead)));
        // A unit whose ability is missing or dead at this moment gets a card without one.
        if (unit.ActiveAbility is { IsAlive: true } ability) card.SetAbility(CreateAbilityData(unit, ability));
        return view;
    }

    public void Return(IUnitView view) => baseFactory.Return(view);

    private ReactiveProperty<bool> CreateCanExecute()
    {
        var canExecute = new ReactiveProperty<bool>();
        // The property emits its current value on subscription, so the command has the right state
        // from the start: it can run only while auto use is off.
        isAutoUse.Subscribe(isOn => canExecute.Value = !isOn);
        return canExecute;
    }

    private AbilityData CreateAbilityData(UnitWrapper unit, UnitAbility ability)
    {
        var look = service.GetUnit(unit.Id)!.AutoBattlerUnitViewAbilityData.Value[unit.AbilityIndex];
        return new AbilityData(new UseAbilityCommand(ability, CreateCanExecute()), Frames.Watch(GetState),
            Frames.Watch(() => ability.IsAlive ? (ability.Cooldown, ability.MaxCooldown) : (1, 1)),
            look.Icon, look.FrameColor, look.DescriptionKey);

        // Death is checked first, so a dead ability is Disabled even if it still counts as ready.
        AbilityState GetState() => !ability.IsAlive ? AbilityState.Disabled
            : ability.IsReady ? AbilityState.ReadyToUse : AbilityState.Cooldown;
    }
}
