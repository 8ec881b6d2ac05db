using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Applies an ability to its target when the projectile that carries it arrives.</summary>
internal sealed class ProjectileRequestAbilitySystem(World world) : ISystem
{
    private readonly Filter entities = world.With<AimTargetComponent>().With<AbilitySourceEntityComponent>().ToFilter();
    private readonly ComponentPool<ProjectileComponent> projectiles = world.GetPool<ProjectileComponent>();
    private readonly ComponentPool<AbilitySourceEntityComponent> abilities = world.GetPool<AbilitySourceEntityComponent>();
    private readonly ComponentPool<AbilityApplication> applications = world.GetPool<AbilityApplication>();

    public void Run()
    {
        foreach (var entity in entities)
            applications.Add(world.CreateEntity(), new AbilityApplication(abilities.Get(entity))
            {
                CountUse = 1,
                IsDelivered = true,
                AbilityTarget = projectiles.Get(entity).Target,
            });
    }
}
