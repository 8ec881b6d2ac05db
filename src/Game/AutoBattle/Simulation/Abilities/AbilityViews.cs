using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>
/// Reports the views that accompany an ability. The three status views change the look of the unit itself, so the simulation
/// keeps their time.
/// </summary>
internal sealed class AbilityViews(BattleContext battle)
{
    private readonly ComponentPool<ViewEffectsComponent> statuses = battle.World.GetPool<ViewEffectsComponent>();

    public void Play(InternalAbility ability, ApplyViewEffectType type, int acting, int target)
    {
        foreach (var effect in ability.ViewEffects)
        {
            if (effect.ApplyType != type) continue;
            var anchor = effect.Target == ViewEffectTarget.Self ? acting : target;
            if (ViewEffectsComponent.GetStatus(effect.Reference) is { } status)
                statuses.Get(anchor).Extend(status, ability.ApplyInterval > 0 ? ability.ApplyInterval : ability.Duration);
            else
                battle.Events.Publish(new BattleEvent(BattleEventType.AbilityView, battle.GetUnit(acting), battle.GetUnit(anchor))
                {
                    Ability = ability,
                    ViewEffect = effect,
                });
        }
    }
}
