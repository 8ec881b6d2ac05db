using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Views.Systems;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the views that accompany abilities.</summary>
public sealed class AbilityViewPool(UnitsContainer units) : BattleViewSystem(units, BattleEventType.AbilityView)
{
    /// <summary>Shows what a unit's abilities display for as long as it is on the field.</summary>
    public void ApplyConstantViewEffect(UnitBehaviour unit)
    {
        foreach (var part in unit.Unit.Abilities.SelectMany(ability => ability.Ability.Abilities))
            foreach (var effect in part.ConstantEffects)
                if (effect.ApplyType == ApplyViewEffectType.Once)
                    Show(new AbilityViewArgs(unit, unit, part, effect, IsConstant: true));
    }

    protected override void Show(in BattleEvent change, UnitBehaviour target) => Show(
        new AbilityViewArgs(Units.Units[change.Source ?? change.Target], target, change.Ability!, change.ViewEffect!));

    private static async Task UnloadAsync(BaseAbilityView view)
    {
        if (view is IReturnable returnable)
        {
            returnable.Return();
            await returnable.BeforeUnloadTask(view.DisableToken);
        }
        view.Object.SetActive(false);
    }

    private void Show(AbilityViewArgs args)
    {
        var key = args.Effect.Reference.ToString();
        if (!Host.Current.Assets.TryGet<BaseAbilityView>(key, out var template))
        {
            Host.Current.Log.Error($"An ability of {args.Source.Id} has the unknown view {key}.");
            return;
        }
        if (Units.Rent(template) is not { } view) return;
        view.Take(1).Subscribe(_ => UnloadAsync(view).Forget());
        view.Render(args);
    }
}
