using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.Data;
using static Skirmish.AutoBattle.Simulation.Effects.ViewEffectComponent;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>
/// Reports the views that accompany an ability. Three of them change the look of the unit itself, so the simulation keeps their
/// time.
/// </summary>
internal sealed class AbilityViews(EcsSharedData battle)
{
    private readonly EffectRequestHandler<ViewEffectComponent> viewEffects = new(battle.World);

    public void Play(InternalAbility ability, ApplyViewEffectType type, int acting, int target)
    {
        foreach (var effect in ability.ViewEffects)
        {
            if (effect.ApplyType != type) continue;
            var anchor = effect.Target == ViewEffectTarget.Self ? acting : target;
            if (GetEffectType(effect.Reference) is { } shown)
                viewEffects.Create(battle.World.Pack(acting), battle.World.Pack(anchor),
                    new ViewEffectComponent(shown, ability.ApplyInterval > 0 ? ability.ApplyInterval : ability.Duration));
            else
                battle.Events.Publish(new BattleEvent(BattleEventType.AbilityView, battle.GetUnit(acting), battle.GetUnit(anchor))
                {
                    Ability = ability,
                    ViewEffect = effect,
                });
        }
    }

    /// <summary>Returns null for a view of its own.</summary>
    private static EffectType? GetEffectType(AssetGuid view) => view switch
    {
        { High: 0, Low: 1 } => EffectType.Freezing,
        { High: 0, Low: 2 } => EffectType.Burning,
        { High: 0, Low: 3 } => EffectType.ProtectionShield,
        _ => null,
    };
}
