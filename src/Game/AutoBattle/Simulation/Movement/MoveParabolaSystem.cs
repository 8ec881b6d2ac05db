/*
 * Steers a projectile along an arc by aiming it at a point that travels from start to target in
 * the time the ground distance takes at its speed. It only sets the direction; MoveSystem does the
 * moving. MovementInstaller adds it after MoveTargetPositionDirectionSystem, whose straight
 * direction it overwrites.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Directs projectiles to a point that moves along their arc.</summary>
internal sealed class MoveParabolaSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<MovementDirectionComponent>().With<TargetPositionComponent>()
        .With<TransformComponent>().With<AttributesComponent>().With<StartPositionComponent>().With<ParabolaMovementComponent>()
        .ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TargetPositionComponent> targetPositions = world.GetPool<TargetPositionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<StartPositionComponent> startPositions = world.GetPool<StartPositionComponent>();
    private readonly ComponentPool<ParabolaMovementComponent> parabolas = world.GetPool<ParabolaMovementComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            ref var parabola = ref parabolas.Get(entity);
            parabola.MoveTime += EcsSharedData.StepDuration;
            var (start, target) = (startPositions.Get(entity).Value, targetPositions.Get(entity).Position);
            var speed = attributes.Get(entity).GetAttribute(AttributeType.MovementSpeed);
            // Zero distance and zero speed together give NaN, which the negated comparison below
            // also catches. The straight direction then stays.
            var flightTime = new Vector2(target.X - start.X, target.Z - start.Z).Length() / speed;
            // A shot straight up has no arc.
            if (!(flightTime > 0)) continue;
            // The arc is longer than the ground distance, so the projectile may still be flying at
            // 1. It then heads straight for the target.
            var progress = Math.Min(parabola.MoveTime / flightTime, 1);
            // The rise above the straight line at half way. With heights 1 and 3 and a peak of 2,
            // it is 3 + 2 - 2 = 3, so the top lies at 2 + 3 = 5.
            var height = Math.Max(start.Y, target.Y) + parabola.PeakHeight - (start.Y + target.Y) / 2;
            var point = Vector3.Lerp(start, target, progress);
            // The factor is 0 at both ends, 0.75 at a quarter of the way and 1 in the middle.
            point.Y += 4 * height * progress * (1 - progress);
            directions.Get(entity).Value = (point - transforms.Get(entity).Position).NormalizeOrZero();
        }
    }
}
