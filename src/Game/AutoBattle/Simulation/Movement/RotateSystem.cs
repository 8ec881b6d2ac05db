/*
 * Turns each entity toward its look rotation by a fraction of the remaining angle in every step.
 * Entities that are stunned or flagged with IsCompleteRotate keep the rotation they have.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

internal sealed class RotateSystem(World world) : ISystem
{
    private readonly Filter entities =
        world.With<AttributesComponent>().With<LookRotationComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var (look, values) = (lookRotations.Get(entity), attributes.Get(entity));
            if (look.IsCompleteRotate || values.IsStunned()) continue;
            ref var rotation = ref transforms.Get(entity).Rotation;
            // The share applies to the angle that is left, so the turn slows down near its goal. A
            // speed of 5 and a step of 0.02 seconds would give 0.1. The clamp keeps a high speed
            // from turning past the goal.
            var share = Math.Clamp(values.GetAttribute(AttributeType.RotationSpeed) * EcsSharedData.StepDuration, 0, 1);
            rotation = Quaternion.Slerp(rotation, look.Value, share);
        }
    }
}
