using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Removes the projectiles that are still flying when the battle ends.</summary>
internal sealed class ProjectileDestroySystem(World world) : ISystem
{
    private readonly Filter projectiles = world.With<ProjectileComponent>().ToFilter();

    public void Destroy()
    {
        foreach (var entity in projectiles) world.DestroyEntity(entity);
    }
}
