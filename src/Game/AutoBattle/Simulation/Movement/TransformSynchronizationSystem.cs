using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Keeps the places of the last step. The views copy them in every frame, blended with the new ones, because a frame has another
/// length than a step.
/// </summary>
internal sealed class TransformSynchronizationSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<TransformComponent>().ToFilter();
    private readonly Filter units = world.With<GunRotateComponent>().ToFilter();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            ref var transform = ref transforms.Get(entity);
            (transform.PreviousPosition, transform.PreviousRotation) = (transform.Position, transform.Rotation);
        }
        foreach (var entity in units)
            foreach (ref var gun in guns.Get(entity).RotationDataArray.AsSpan())
                gun.PreviousRotation = gun.Rotation;
    }
}
