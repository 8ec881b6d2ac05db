using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Views.Systems;

namespace Skirmish.AutoBattle.Views;

/// <summary>A view effect of an ability that a unit uses on another one.</summary>
public sealed record AbilityViewArgs(UnitBehaviour Source, UnitBehaviour Target, InternalAbility Ability, ViewEffect Effect);

/// <summary>Shows the views that accompany abilities.</summary>
public sealed class AbilityViewPool(UnitsContainer units) : BattleViewSystem(units, BattleEventType.AbilityView)
{
    /// <summary>Shows what a unit's abilities display for as long as it is on the field.</summary>
    public void ApplyConstantViewEffect(UnitBehaviour unit)
    {
        foreach (var part in unit.Unit.Abilities.SelectMany(ability => ability.Ability.Abilities))
            foreach (var effect in part.ConstantEffects)
                if (effect.ApplyType == ApplyViewEffectType.Once)
                    Show(new AbilityViewArgs(unit, unit, part, effect), isConstant: true);
    }

    protected override void Show(in BattleEvent change, UnitBehaviour target) => Show(
        new AbilityViewArgs(Units.Units[change.Source ?? change.Target], target, change.Ability!, change.ViewEffect!),
        isConstant: false);

    /// <param name="isConstant">Whether the view lasts as long as its target.</param>
    private void Show(AbilityViewArgs args, bool isConstant)
    {
        var key = args.Effect.Reference.ToString();
        if (Host.Current.Assets.TryGet<BaseAbilityView>(key, out var template))
            Units.Rent(template)?.Render(args, isConstant);
        else
            Host.Current.Log.Error($"An ability of {args.Source.Id} has the unknown view {key}.");
    }
}
