using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Removes the projectiles that are still flying when the battle is decided.</summary>
internal sealed class ProjectileDestroySystem(World world) : ISystem
{
    private readonly Filter projectiles = world.With<ProjectileComponent>().ToFilter();

    public void Destroy()
    {
        foreach (var entity in projectiles) world.DeleteEntity(entity);
    }
}
