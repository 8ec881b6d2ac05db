using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Keeps the places of the last step, so that views can blend between two steps.</summary>
internal sealed class TransformSynchronizationSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<TransformComponent>().ToFilter();
    private readonly Filter turrets = world.With<GunRotateComponent>().ToFilter();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            ref var transform = ref transforms.Get(entity);
            (transform.PreviousPosition, transform.PreviousRotation) = (transform.Position, transform.Rotation);
        }
        foreach (var entity in turrets)
        {
            ref var gun = ref guns.Get(entity);
            gun.PreviousRotation = gun.Rotation;
        }
    }
}
