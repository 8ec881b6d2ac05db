/*
 * Adds AimTargetComponent to entities that are close enough to their target position, which is the
 * signal for delivering their effect and then destroying them. It compares the remaining straight
 * distance with the distance covered in two steps at the entity's movement speed.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Marks the projectiles that would arrive within two steps.</summary>
internal sealed class AimTargetSystem(World world) : ISystem
{
    private readonly Filter entities =
        world.With<TargetPositionComponent>().With<TransformComponent>().With<DestroyableComponent>().ToFilter();
    private readonly ComponentPool<TargetPositionComponent> targetPositions = world.GetPool<TargetPositionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<AimTargetComponent> arrivals = world.GetPool<AimTargetComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var distance = Vector3.Distance(transforms.Get(entity).Position, targetPositions.Get(entity).Position);
            var speed = attributes.Get(entity).GetAttribute(AttributeType.MovementSpeed);
            // If a step lasted 0.05 seconds, a speed of 10 would give a threshold of 1. An entity
            // can still be in range on a later run, hence AddIfNotExists.
            if (distance <= EcsSharedData.StepDuration * speed * 2) arrivals.AddIfNotExists(entity);
        }
    }
}
