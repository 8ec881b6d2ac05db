using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.AutoBattle.Simulation.Attacks;

internal sealed class ReadyToAttackSystem(World world) : ISystem
{
    private readonly Filter units = world.With<TargetComponent>().ToFilter();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var target = ref targets.Get(entity);
            target.IsReadyToAttack = directions.Get(entity).Value == Vector3.Zero
                && lookRotations.Get(entity).IsCompleteRotate
                && world.TryUnpack(target.Entity, out var enemy)
                && Vector3.Distance(transforms.Get(entity).Position, transforms.Get(enemy).Position)
                <= attributes.Get(entity).GetAttribute(AttributeType.AttackRange);
        }
    }
}
