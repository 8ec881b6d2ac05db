using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the views that accompany abilities.</summary>
public sealed class AbilityViewPool(UnitsContainer container)
{
    /// <param name="isConstant">Whether the view lasts as long as its target.</param>
    public void Show(ViewEffect effect, InternalAbility ability, UnitBehaviour source, UnitBehaviour target, bool isConstant = false)
    {
        var key = effect.Reference.ToString();
        if (Host.Current.Assets.TryGet<BaseAbilityView>(key, out var template))
            container.Rent(template)?.Render(source, target, ability, isConstant);
        else
            Host.Current.Log.Error($"An ability of {source.Id} has the unknown view {key}.");
    }

    /// <summary>Shows what a unit's abilities display for as long as it is on the field.</summary>
    public void ApplyConstantViewEffect(UnitBehaviour unit)
    {
        foreach (var part in unit.Unit.Abilities.SelectMany(ability => ability.Ability.Abilities))
            foreach (var effect in part.ConstantEffects)
                if (effect.ApplyType == ApplyViewEffectType.Once) Show(effect, part, unit, unit, isConstant: true);
    }
}
