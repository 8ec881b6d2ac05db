using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class ReadyToAttackSystem(World world) : ISystem
{
    private readonly Filter units = world.With<TargetComponent>().ToFilter();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly TargetReader reader = new(world);

    public void Run()
    {
        foreach (var entity in units)
            targets.Get(entity).IsReadyToAttack = directions.Get(entity).Value == Vector3.Zero
                && lookRotations.Get(entity).IsCompleteRotate && reader.TryGetWayInRange(entity, out _);
    }
}
