/*
 * Destroys the entities marked with AimTargetComponent, so systems that react to an arrival must
 * read the mark before this runs.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Removes the projectiles that have arrived.</summary>
internal sealed class DestroyAimTargetSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<AimTargetComponent>().ToFilter();

    public void Run()
    {
        foreach (var entity in entities) world.DestroyEntity(entity);
    }
}
