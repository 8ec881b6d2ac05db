/*
 * Copies each unit's position into its collider with the height set to zero. ObstacleReader builds
 * its obstacles from this copy, so MovementInstaller adds this system ahead of the path systems
 * that use the reader.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Keeps the area of each unit at its place.</summary>
internal sealed class ColliderPositionSystem(World world) : ISystem
{
    private readonly Filter units = world.With<ColliderComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    public void Run()
    {
        foreach (var entity in units) colliders.Get(entity).Position = transforms.Get(entity).Position with { Y = 0 };
    }
}
