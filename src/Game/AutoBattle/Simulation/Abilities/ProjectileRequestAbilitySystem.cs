/*
 * Turns each aimed projectile that carries an ability part into an application, which
 * AbilitySystem then carries out. The application takes over the source, the target and the
 * attributes stored at launch.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Applies an ability to its target when the projectile that carries it arrives.</summary>
internal sealed class ProjectileRequestAbilitySystem(World world) : ISystem
{
    private readonly Filter entities =
        world.With<ProjectileComponent>().With<AimTargetComponent>().With<InternalAbility>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = world.GetPool<ProjectileComponent>();
    private readonly ComponentPool<InternalAbility> parts = world.GetPool<InternalAbility>();
    private readonly ComponentPool<UseAbility> uses = world.GetPool<UseAbility>();
    private readonly ComponentPool<AbilityTarget> targets = world.GetPool<AbilityTarget>();
    private readonly ComponentPool<AbilitySourceEntityComponent> sources = world.GetPool<AbilitySourceEntityComponent>();

    public void Run()
    {
        foreach (var projectile in entities)
        {
            var (source, target) = projectiles.Get(projectile);
            var application = world.CreateEntity();
            // With the use type Projectile, AbilitySystem would launch another projectile instead
            // of applying the effects.
            parts.Add(application, parts.Get(projectile) with { UseType = UseType.None });
            uses.Add(application, new UseAbility(source));
            // A fixed target replaces the search. If the unit no longer exists, the finder returns
            // -1 and no effect is applied.
            targets.Add(application, new AbilityTarget([target]));
            sources.Add(application, sources.Get(projectile).Copy());
        }
    }
}
