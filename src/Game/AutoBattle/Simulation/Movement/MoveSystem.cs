/*
 * Moves entities along their direction by speed times step duration. It relies on the direction
 * being normalized, as a longer one would raise the speed. MovementInstaller adds it after the
 * systems that set directions and before CollisionSystem, which corrects the new positions.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

internal sealed class MoveSystem(World world) : ISystem
{
    private readonly Filter entities =
        world.With<AttributesComponent>().With<MovementDirectionComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var (direction, values) = (directions.Get(entity).Value, attributes.Get(entity));
            // A stunned entity stays in place but keeps its direction.
            if (direction == Vector3.Zero || values.IsStunned()) continue;
            transforms.Get(entity).Position +=
                direction * values.GetAttribute(AttributeType.MovementSpeed) * EcsSharedData.StepDuration;
        }
    }
}
